/*
 * Shows a "Learn More" link, kept on one line, to the article whose address the settings hold; the
 * address is read once, when the component is created.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OutsideLinks } from '../../core/links/outside-links';
import { injectSettings } from '../../core/settings/settings';

@Component({
  selector: 'qz-spare-assistant-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OutsideLinks],
  template: `<a qzOutsideLinks [href]="address">Learn More</a>`,
  styles: `
    a {
      white-space: nowrap;
    }
  `,
})
export class SpareAssistantLink {
  protected readonly address = injectSettings().spareAssistantArticleURL;
}

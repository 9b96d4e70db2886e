import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { OutsideLinks } from './outside-links';
import { plainMarkup } from './plain-markup';

/**
 * Shows markup from the content service, without anything that could run. It can't leave its own box, and its links
 * open outside the application.
 */
@Component({
  selector: 'qz-markup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [OutsideLinks],
  template: `<div class="scrolls" [innerHTML]="plain()"></div>`,
  styles: `
    :host {
      display: block;
      contain: content;
    }

    :host ::ng-deep :is(img, video) {
      max-width: 100%;
      height: auto;
    }

    /* A wide one scrolls, rather than break its words. */
    :host ::ng-deep table {
      overflow-wrap: break-word;
    }
  `,
})
export class Markup {
  readonly markup = input.required<string | null | undefined>();

  protected readonly plain = computed(() => plainMarkup(this.markup() ?? ''));
}

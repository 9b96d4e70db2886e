import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { OutsideLinks } from './outside-links';

/** Shows markup that the content service wrote, without whatever could act in it. Its links open outside. */
@Component({
  selector: 'qz-markup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [OutsideLinks],
  template: `<div [innerHTML]="markup()"></div>`,
})
export class Markup {
  readonly markup = input.required<string | null | undefined>();
}

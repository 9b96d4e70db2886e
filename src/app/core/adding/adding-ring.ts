import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Busy } from '../loading/busy';
import { Additions } from './additions';

/** Turns after the word "Add" while entries are being sent. The button can be pressed again, and stays as wide. */
@Component({
  selector: 'qz-adding-ring',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy],
  host: { 'aria-hidden': 'true' },
  template: `
    @if (of().running()) {
      <qz-busy />
    }
  `,
  styles: `
    :host {
      --busy-size: 12px;
      position: absolute;
      inset-block: 0;
      inset-inline-start: calc(100% + 4px);
      display: flex;
      align-items: center;
    }
  `,
})
export class AddingRing<E> {
  readonly of = input.required<Additions<E>>();
}

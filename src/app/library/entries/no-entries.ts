/*
 * Tells that there is nothing to show, with a sentence about videos for media items and one about
 * practice plans for any other kind.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ItemKind } from '../library-item';

@Component({
  selector: 'qz-no-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (kind() === 'mediaItem') {
      <div>There are currently no videos currently available.</div>
    } @else {
      <div>There are currently no practice plans currently available.</div>
    }
    <div>Please check back later!</div>
  `,
})
export class NoEntries {
  readonly kind = input.required<ItemKind>();
}

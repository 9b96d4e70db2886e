import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Busy } from './busy';
import { LoadFailed } from './load-failed';
import { Progress } from './read';

/**
 * Stands beside the content that a read fills. While there is none, it says why: it is loading, couldn't be loaded, or
 * is empty. The words for the last case stand between its tags.
 *
 *     <qz-loading [of]="players" what="The players" [isEmpty]="players.value().length === 0">No players.</qz-loading>
 */
@Component({
  selector: 'qz-loading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, LoadFailed],
  host: { '[class.silent]': '!says()' },
  template: `
    @switch (says()) {
      @case ('failed') {
        <qz-load-failed [what]="what()" (again)="of().reload()" />
      }
      @case ('loading') {
        <qz-busy label="Loading">Loading...</qz-busy>
      }
      @default {
        <div role="status">
          @if (says()) {
            <ng-content />
          }
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding-block: 12px;
      color: var(--mat-sys-on-surface-variant);
    }

    /* Not hidden: screen readers read new words only if the element was there before. */
    :host(.silent),
    [role='status'] {
      display: contents;
    }
  `,
})
export class Loading {
  readonly of = input.required<Progress & { isKnown?: () => boolean }>();
  readonly what = input.required<string>();
  readonly isEmpty = input(false);

  protected readonly says = computed(() => {
    const read = this.of();
    if (read.failure()) return 'failed';
    if (read.isLoading() && (this.isEmpty() || !read.isKnown?.())) return 'loading';
    return this.isEmpty() ? 'empty' : undefined;
  });
}

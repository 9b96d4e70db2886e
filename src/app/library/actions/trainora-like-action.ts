/*
 * Shows how many like an item, with a button for the person's own like. The own record and the
 * count are read side by side, and the button waits for both. A press flips the like on the screen
 * at once and then saves it; the answer replaces the flipped like, and an error brings back the
 * earlier one. The count isn't read again after a save, but worked out from the first answers and
 * the present like.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import liked from 'icons/thumb_up-fill.svg';
import notLiked from 'icons/thumb_up.svg';
import { tap } from 'rxjs';
import { Icon } from '../../core/icons/icon';
import { read } from '../../core/loading/read';
import { task } from '../../core/tasks/task';
import { SrcId } from '../library-item';
import { TrainoraLike, UserTrainoraRepository } from '../user-trainora-repository';

/** How many like an item, and the signed-in person's own like. */
@Component({
  selector: 'qz-trainora-like-action',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatIconButton],
  host: { '[class.liked]': 'isLiked()' },
  template: `
    {{ totalLikes() }}
    <button
      matIconButton
      type="button"
      aria-label="Like"
      disabledInteractive
      [attr.aria-pressed]="isLiked()"
      [disabled]="isWaiting()"
      (click)="updateLike()"
    >
      <mat-icon [svg]="isLiked() ? icons.liked : icons.notLiked" />
    </button>
  `,
  styles: `
    :host {
      --mat-icon-button-icon-color: currentColor;
      display: inline-flex;
      align-items: center;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-large);
    }

    :host(.liked) {
      --mat-icon-button-disabled-icon-color: currentColor;
      color: var(--mat-sys-tertiary);
    }
  `,
})
export class TrainoraLikeAction {
  readonly activity = input.required<string>();
  readonly srcId = input.required<SrcId>();

  private readonly repository = inject(UserTrainoraRepository);
  /**
   * Computed, so that reading and saving use the same record until the activity or the item
   * changes.
   */
  private readonly record = computed(() => this.repository.like(this.activity(), this.srcId()));
  private readonly atFirst = read({ stream: () => this.record().get(), defaultValue: {} });
  private readonly count = read({ stream: () => this.repository.likeCount(this.activity(), this.srcId()) });
  /**
   * Can be written like a signal, but starts over when the first answer changes, so a like from an
   * earlier item isn't kept for the next.
   */
  private readonly like = linkedSignal<TrainoraLike>(this.atFirst.value);
  /**
   * The like from before the press comes in as the argument, which is what an error restores. It
   * has to be flipped before the save, because the save reads it from the signal. The stored
   * answer then takes its place, so the next save sends what the service returned, such as its id.
   */
  private readonly saving = task('Your like', 'saved', (before: TrainoraLike) => {
    this.like.set({ ...before, is_liked: !before.is_liked });
    return this.record()
      .save(this.like())
      .pipe(tap({ next: (stored) => this.like.set(stored), error: () => this.like.set(before) }));
  });

  protected readonly icons = { liked, notLiked };
  protected readonly isLiked = computed(() => Boolean(this.like().is_liked));
  protected readonly isWaiting = computed(
    () => this.atFirst.isLoading() || this.count.isLoading() || this.saving.running(),
  );
  protected readonly totalLikes = computed(() => {
    // The count may arrive as text, such as '12'. A missing one turns into 'undefined', which
    // parses to NaN and leaves the total blank.
    const total = parseInt(String(this.count.value()?.like_count));
    // The first count already includes the person's first like, so only the difference is added:
    // 1, 0 or -1. With 12 and an own like, taking it back gives 0 - 1 and shows 11; liking it
    // again gives 0 and shows 12.
    const since = Number(this.isLiked()) - Number(Boolean(this.atFirst.value().is_liked));
    return Number.isNaN(total) ? undefined : Math.max(0, total + since);
  });

  protected updateLike(): void {
    // With disabledInteractive the button keeps its focus and can still receive clicks, so the
    // waiting is checked here as well. Otherwise a second press would start from a like that isn't
    // confirmed yet.
    if (!this.isWaiting()) this.saving.run(this.like());
  }
}

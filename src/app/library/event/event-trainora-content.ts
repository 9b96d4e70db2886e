/*
 * Shows the media and plans attached to an event, and leads to the panel that attaches more and to
 * the playlist. Both lists are read separately, and the flags for failure, loading and emptiness
 * are computed across them. The sports are read too: until one matches the team's, the card is
 * hidden and failures aren't told.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { StateService } from '@uirouter/angular';
import attach from 'icons/attach_file.svg';
import more from 'icons/more_vert.svg';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { readList } from '../../core/loading/read';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { findTrainoraActivityFromString } from '../../core/sports/trainora-activity';
import { TrainoraActivityRepository } from '../../core/sports/trainora-activity-repository';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamEvent } from '../../team/events/event';
import { TeamStore } from '../../team/team-store';
import { Entries } from '../entries/entries';
import { ItemKind, LibraryItem } from '../library-item';
import { attachedList } from './attached-list';
import { UnattachButton } from './unattach-button';

/** The media and plans of an event. It shows only if the library has the team's sport. */
@Component({
  selector: 'qz-event-trainora-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    Entries,
    Icon,
    LoadFailed,
    MatButton,
    MatIconButton,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    UnattachButton,
  ],
  host: { class: 'card flush not-printed', '[hidden]': '!trainoraActivity()' },
  templateUrl: './event-trainora-content.html',
  styleUrl: './event-trainora-content.scss',
})
export class EventTrainoraContent {
  readonly event = input.required<Pick<TeamEvent, 'id' | 'title'>>();

  private readonly store = inject(TeamStore);
  private readonly repository = inject(TrainoraActivityRepository);
  private readonly states = inject(StateService);
  /**
   * Announcements carry the id as a string and are compared strictly, so an id of 5 has to become
   * '5'.
   */
  private readonly eventId = computed(() => String(this.event().id));
  private readonly sports = readList(() => this.repository.getActivities());
  /**
   * Both lists take the eventId signal from above and inject their own services, which a field
   * initializer allows.
   */
  private readonly media = attachedList('mediaItem', this.eventId);
  private readonly plans = attachedList('practicePlan', this.eventId);

  protected readonly icons = { attach, more };
  protected readonly backgroundURL = injectThemePicture('vx-header-bw.jpg');
  protected readonly logoURL = injectThemePicture('vx-logo-dark.png');
  protected readonly isManager = this.store.isManager;
  /**
   * The flags and loadAgain go through this array, whereas play names its two lists itself.
   */
  protected readonly lists = [this.media, this.plans];
  protected readonly trainoraActivity = computed(() =>
    findTrainoraActivityFromString(this.sports.value(), this.store.team().activity),
  );
  protected readonly hasFailed = computed(() => this.lists.some(({ items }) => items.failure()));
  /**
   * A failure outweighs loading: if the media failed while the plans are still on their way, this
   * is false.
   */
  protected readonly isLoading = computed(() => !this.hasFailed() && this.lists.some(({ items }) => items.isLoading()));
  /**
   * Also true before the first answer, since the lists start out empty. By itself it doesn't mean
   * that the event has no content.
   */
  protected readonly isEmpty = computed(() => this.lists.every(({ items }) => items.value().length === 0));

  constructor() {
    const toasts = inject(ToastService);
    // A second list that fails while the first still counts as failed leaves hasFailed true, so it
    // brings no second toast. A failure that came before the sports is told once the sport is
    // found.
    effect(() => {
      if (this.trainoraActivity() && this.hasFailed())
        toasts.toast('There was a problem loading attached Trainora Content.');
    });
  }

  protected loadAgain(): void {
    // A list that was read successfully keeps its rows and isn't requested again.
    for (const { items } of this.lists) if (items.failure()) items.reload();
  }

  protected openSideBar(): void {
    this.states.go('attachTrainoraContent', { trainoraActivity: this.trainoraActivity() });
  }

  protected play(kind: ItemKind, item: LibraryItem): void {
    // The playlist gets both lists as they are at this moment, so later changes don't reach it.
    // The computed key marks the item to start with: for 'mediaItem' it is mediaItem: item.
    this.states.go(`trainoraPlaylist.${kind}`, {
      eventTitle: this.event().title,
      mediaItems: this.media.items.value(),
      practicePlans: this.plans.items.value(),
      [kind]: item,
    });
  }
}

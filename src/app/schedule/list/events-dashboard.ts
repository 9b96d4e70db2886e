/*
 * Switches between a table of coming events and one of past events. `filter` says which is
 * visible, and `wantsPast` says whether the past ones are needed at all. Coming events are read
 * from the start, while past events wait until the person first turns to them. After that,
 * switching merely hides one table. When an event is gone, both lists are read again, as it may
 * have been in either.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import event from 'icons/event.svg';
import { listenTo } from '../../core/events/application-events';
import { Icon } from '../../core/icons/icon';
import { read, readList } from '../../core/loading/read';
import { injectFoundAgain } from '../../core/navigation/found-again';
import { EventFilter, EventFilters, EventRepository } from '../../team/events/event-repository';
import { MembershipStatusValues } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { TeamManagerButtons } from '../team-manager-buttons';
import { EventsTable } from './events-table';

/** A team's coming and past events. Both tables stay on the page, so each keeps its order, search and selection. */
@Component({
  selector: 'qz-events-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventsTable, Icon, MatButtonToggleModule, TeamManagerButtons],
  host: { class: 'page stack' },
  template: `
    <div class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.event" />Events</h1>
      <qz-team-manager-buttons />
    </div>
    <mat-button-toggle-group aria-label="Events to show" hideSingleSelectionIndicator [value]="filter()">
      <mat-button-toggle [value]="filters.UPCOMING" (change)="filter.set(filters.UPCOMING)">Upcoming</mat-button-toggle>
      <mat-button-toggle [value]="filters.PAST" (change)="showPastEvents()">Past</mat-button-toggle>
    </mat-button-toggle-group>
    <qz-events-table
      label="Upcoming events"
      [hidden]="filter() !== filters.UPCOMING"
      [events]="upcomingEvents"
      [shouldShowAttendanceToggles]="shouldShowAttendanceToggles()"
    />
    @if (wantsPast()) {
      <qz-events-table label="Past events" [hidden]="filter() !== filters.PAST" [events]="pastEvents" />
    }
  `,
  styles: `
    mat-button-toggle-group {
      align-self: start;
      background: var(--mat-sys-surface);
    }
  `,
})
export class EventsDashboard {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(EventRepository);

  protected readonly icons = { event };
  protected readonly filters = EventFilters;
  protected readonly filter = signal<EventFilter>(EventFilters.UPCOMING);
  /**
   * Stays true when the person goes back to the coming events, so the past table is hidden and not
   * destroyed.
   */
  protected readonly wantsPast = signal(false);
  protected readonly upcomingEvents = readList(() => this.repository.getUpcomingEvents(this.store.token));
  protected readonly pastEvents = read({
    // `undefined` means that there is nothing to read yet, whereas `false` would count as a
    // parameter and start the request.
    params: () => this.wantsPast() || undefined,
    stream: () => this.repository.getPastEvents(this.store.token),
    defaultValue: [],
  });
  /**
   * One membership other than coach is enough: a person who is both coach and player sees the
   * toggles. Without memberships there are none. `Number` lets a status given as text compare
   * correctly.
   */
  protected readonly shouldShowAttendanceToggles = computed(() =>
    this.store.memberships().some(({ status }) => Number(status) !== MembershipStatusValues.COACH),
  );

  constructor() {
    listenTo('qz.event.gone', () => {
      this.upcomingEvents.reload();
      this.pastEvents.reload();
    });
    // A filter that is found again must set `wantsPast` as well. With `filter` alone on past
    // events, the coming table would be hidden and the past one never created.
    injectFoundAgain()('filter', this.filter, (left) => {
      this.filter.set(left);
      this.wantsPast.set(left === EventFilters.PAST);
    });
  }

  protected showPastEvents(): void {
    // A list that has events is kept as it is, and an empty one is asked for again on a later
    // click. On the first click, it is the change of `wantsPast` below that lets the read begin.
    if (this.pastEvents.value().length === 0) this.pastEvents.reload();
    this.wantsPast.set(true);
    this.filter.set(EventFilters.PAST);
  }
}

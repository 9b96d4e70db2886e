/*
 * Shows one uploaded schedule with its events and offers to delete it. Data arrives in a chain:
 * the league from the store, then the schedule named in the address, then that schedule's events.
 * The schedule and the events have separate loading states, so one can fail while the other is
 * shown. Deleting needs the loaded schedule, so the button stays disabled until there is one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterGlobals, UIRouterModule } from '@uirouter/angular';
import stars from 'icons/stars.svg';
import { switchMap } from 'rxjs';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { LeagueStore } from '../league-store';
import { LeagueScheduleEventsTable } from './league-schedule-events-table';
import { LeagueScheduleRepository } from './league-schedule-repository';
import { scheduleDeletion } from './schedule-deletion';

@Component({
  selector: 'qz-league-schedule-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, LeagueScheduleEventsTable, Loading, MatButton, UIRouterModule],
  host: { class: 'page stack' },
  template: `
    @let shown = schedule.value();
    <header class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.stars" />{{ shown?.name }}</h1>
      <div class="row">
        <a matButton="filled" uiSref="league.uploadSchedule">Upload New Schedule</a>
        <button
          matButton="tonal"
          type="button"
          disabledInteractive
          [disabled]="!shown || deletion.running()"
          (click)="shown && deletion.run(shown)"
        >
          Delete Schedule
        </button>
        <a matButton="tonal" uiSref="league.dashboard">League Dashboard</a>
      </div>
    </header>
    <section class="card stack">
      <h2>Events</h2>
      <qz-loading what="The schedule" [of]="schedule" />
      <qz-loading what="The events" [of]="events" />
      @if (events.value(); as events) {
        <qz-league-schedule-events-table [events]="events" />
      }
    </section>
  `,
})
export class LeagueScheduleDashboard {
  private readonly league = inject(LeagueStore).loaded;
  private readonly repository = inject(LeagueScheduleRepository);
  private readonly leadOn = injectLeadOn();
  /**
   * Read once, when the component is created; a later change of this parameter is not picked up by
   * the same instance.
   */
  private readonly serializedName: string = inject(UIRouterGlobals).params['serialized_name'];

  protected readonly icons = { stars };
  protected readonly schedule = read({
    stream: () =>
      this.league.pipe(switchMap((league) => this.repository.getLeagueSchedule(league, this.serializedName))),
  });
  /**
   * Takes the loaded schedule as its parameter, so a new value of `schedule` leads to a new
   * request for events.
   */
  protected readonly events = read({
    params: this.schedule.value,
    // Prefers the league that came with the schedule and falls back to the open one. With
    // `schedule.league` null and an open league of id 7, the events are read from league 7.
    stream: ({ params: schedule }) =>
      this.league.pipe(
        switchMap((league) => this.repository.getLeagueScheduleEvents(schedule.league ?? league, schedule)),
      ),
  });
  /**
   * Replaces the current history entry, so that Back does not return to the page of a schedule
   * that is gone.
   */
  protected readonly deletion = scheduleDeletion(
    () => void this.leadOn('league.dashboard', {}, { location: 'replace' }),
  );
}

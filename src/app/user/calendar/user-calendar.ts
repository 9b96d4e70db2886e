/*
 * Draws a page with one month of events, a filter by team and buttons that turn the month. Month
 * and team are held in one signal, `choice`: when it changes, `events` reads again through
 * `loadCalendar`, and the grid draws the result. Analytics are recorded along with the reads, so
 * `isTurning` carries the reason for a read from `changeMonth` to `loadCalendar`.
 */
import { ChangeDetectionStrategy, Component, ElementRef, afterEveryRender, inject, signal } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { StateService, UIRouterModule } from '@uirouter/angular';
import { addMonths } from 'date-fns/addMonths';
import calendarMonth from 'icons/calendar_month.svg';
import chevronLeft from 'icons/chevron_left.svg';
import chevronRight from 'icons/chevron_right.svg';
import { finalize, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormatDateTime } from '../../core/dates/date-pipes';
import { listenTo } from '../../core/events/application-events';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { injectFoundAgain } from '../../core/navigation/found-again';
import { ToastService } from '../../core/toasts/toast-service';
import { IcsSubscribe } from '../../team/subscription/ics-subscribe';
import { TeamListItem } from '../../team/team';
import { UserTeams } from '../../team/user-teams';
import { CalendarEvent } from './calendar-event';
import { MonthGrid } from './month-grid';
import { UserCalendarRepository } from './user-calendar-repository';

/**
 * What one read is for. The month may be given by any moment in it, and without a team the events
 * of all teams are read.
 */
interface Choice {
  month: Date;
  team?: TeamListItem;
}

/** The events of all the person's teams, or of one, a month at a time. */
@Component({
  selector: 'qz-user-calendar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FormFields,
    FormatDateTime,
    Icon,
    IcsSubscribe,
    LoadFailed,
    MatButtonModule,
    MatSelectModule,
    MonthGrid,
    UIRouterModule,
  ],
  host: { class: 'page stack', '[style.min-height]': '`calc(100dvh - ${top()}px)`' },
  template: `
    <div class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.calendarMonth" />Event Calendar</h1>
      <div class="row">
        <qz-ics-subscribe [teams]="teams.value()" [defaultTeam]="choice().team" />
        <a matButton="tonal" uiSref="user.home.upcomingEvents">All Events</a>
      </div>
    </div>
    @if (teams.failure()) {
      <qz-load-failed what="Your teams" (again)="teams.reload()" />
    }
    <section class="card">
      <header>
        <mat-form-field>
          <mat-label>Filter by Team</mat-label>
          <mat-select [value]="choice().team?.id ?? 0" (valueChange)="filterBy($event)">
            <mat-option [value]="0">All Teams</mat-option>
            @for (team of teams.value(); track team.id) {
              <mat-option [value]="team.id">{{ team.name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
        <nav aria-label="Months">
          <button matIconButton type="button" aria-label="Previous month" (click)="changeMonth(-1)">
            <mat-icon [svg]="icons.chevronLeft" />
          </button>
          <h2 aria-live="polite">{{ choice().month | qzFormatDateTime: 'MMMM yyyy' }}</h2>
          <button matIconButton type="button" aria-label="Next month" (click)="changeMonth(1)">
            <mat-icon [svg]="icons.chevronRight" />
          </button>
        </nav>
      </header>
      <div class="month">
        <qz-month-grid [month]="choice().month" [events]="events.value()" (chosen)="navigateToEvent($event)" />
        @if (events.failure()) {
          <qz-load-failed class="over" what="The events" (again)="events.reload()" />
        } @else if (events.isLoading()) {
          <qz-busy class="over" label="Loading">Loading...</qz-busy>
        }
      </div>
    </section>
  `,
  styleUrl: './user-calendar.scss',
})
export class UserCalendar {
  private readonly repository = inject(UserCalendarRepository);
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);
  private readonly states = inject(StateService);
  /** The next read is for another month, which analytics are told. */
  private isTurning = false;

  protected readonly icons = { calendarMonth, chevronLeft, chevronRight };
  /**
   * `UserTeams` is provided neither in root nor by this component, so an injector above has to
   * provide it.
   */
  protected readonly teams = inject(UserTeams).list;
  protected readonly choice = signal<Choice>({ month: new Date() });
  protected readonly events = read({
    params: this.choice,
    stream: ({ params }) => this.loadCalendar(params),
    defaultValue: [],
  });

  /** How far from the window's top the page begins. It ends at the window's bottom. */
  protected readonly top = signal(0);

  constructor() {
    const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Measured after every render, as what stands above the page may have changed its height.
    // Setting a signal to the number that it has already notifies nobody, so this doesn't cause
    // renders without end.
    afterEveryRender({ read: () => this.top.set(page.offsetTop) });
    listenTo('qz.event.gone', () => this.events.reload());
    // A choice that is handed back here goes into the same signal as one made by hand, so its
    // events are read the same way. It doesn't count as turning the month.
    injectFoundAgain()('choice', this.choice, (left) => this.choice.set(left));
  }

  protected filterBy(teamId: number): void {
    // "All Teams" has the value 0. When no team has the given id, `find` returns undefined, which
    // stands for all teams.
    this.choice.update(({ month }) => ({ month, team: this.teams.value().find(({ id }) => id === teamId) }));
  }

  protected changeMonth(by: number): void {
    // Set before the choice changes, so that the read which follows finds it.
    this.isTurning = true;
    // `addMonths` stays within the month that it reaches: one month after January 31 is the last
    // day of February, not a day in March.
    this.choice.update(({ month, team }) => ({ month: addMonths(month, by), team }));
  }

  protected navigateToEvent({ id, title, teamToken }: CalendarEvent): void {
    this.analytics.record(AnalyticsEvents.userClickedOnCalendarEvent, { 'event id': id, event: title });
    void this.states.go('team.events.show', { team_token: teamToken, eventId: id });
  }

  private loadCalendar({ month, team }: Choice) {
    // Taken and reset at once, so that a retry or a reload of the same month isn't reported as
    // another turn. The constant keeps the answer for this read until `finalize` runs.
    const isTurned = this.isTurning;
    this.isTurning = false;
    // `finalize` runs on success, on failure and when the read is given up, so a turn is reported
    // even if its events don't arrive.
    return this.repository.eventsOfMonth(month, team?.token).pipe(
      tap({
        next: () => team && this.trackFilterTeams(team),
        // `tap` lets the failure through, so it still reaches `events`, and the page offers
        // another try beside the toast.
        error: () =>
          this.toasts.toast('There was an error getting your events for the selected month, please try again later.'),
      }),
      finalize(() => isTurned && this.analytics.record(AnalyticsEvents.userChangedCalendarMonth)),
    );
  }

  private trackFilterTeams({ id, name, token }: TeamListItem): void {
    const team = { 'team id': id, team: name, 'team token': token };
    this.analytics.record(AnalyticsEvents.userFilteredCalendarByTeam, team);
  }
}

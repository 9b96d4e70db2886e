/*
 * Leads from a country down to one team of a published league schedule and imports that team's
 * events. Each level takes its options from the value chosen in the level above, first within the
 * catalogue, then within the divisions, which are fetched once a league and a schedule are chosen.
 * The value of the last level is the list of events itself, which the table shows and
 * `importEvents` saves. While an import runs, the sections are hidden but not removed, so the
 * choices are still there if it fails.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, map, tap } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { Busy } from '../../../core/loading/busy';
import { Loading } from '../../../core/loading/loading';
import { read } from '../../../core/loading/read';
import { FailureList } from '../../../core/telling/failure-list';
import { EventRepository } from '../../../team/events/event-repository';
import { TeamStore } from '../../../team/team-store';
import { ImportEventsTable } from '../import-events-table';
import { importTask } from '../import-task';
import { ImportableLeagueScheduleRepository } from './importable-league-schedule-repository';
import { Level, levelOf } from './level';
import { LevelSelect } from './level-select';

/**
 * Picking another team clears the failure of the last import, which would otherwise stand below
 * events that it doesn't concern.
 */
@Component({
  selector: 'qz-league-event-importer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, ImportEventsTable, LevelSelect, Loading, MatButton],
  host: { class: 'stack' },
  template: `
    @if (importing.running()) {
      <div class="card"><qz-busy class="hint" label="Importing">Importing...</qz-busy></div>
    }
    <section class="card stack" [hidden]="importing.running()">
      <qz-loading what="The leagues' schedules" [of]="catalogue" [isEmpty]="country.options().length === 0">
        No available schedules at this time.
      </qz-loading>
      @if (country.options().length > 0) {
        <div class="levels">
          <qz-level-select label="Country" name="Select Country" [level]="country" />
          @if (country.chosen()) {
            <qz-level-select label="Province/State" name="Select State" [level]="state" />
          }
          @if (state.chosen()) {
            <qz-level-select label="City" name="Select City" [level]="city" />
          }
          @if (city.chosen()) {
            <qz-level-select label="League" name="Select League" [level]="league" />
          }
          @if (schedule.options().length > 0) {
            <qz-level-select label="Schedule" name="Select Schedule" [level]="schedule" (picked)="retry()" />
          } @else if (league.chosen()) {
            <span class="hint">There are no schedules available.</span>
          }
          @if (divisions.isLoading()) {
            <qz-busy label="Loading the divisions" />
          } @else if (divisions.isKnown()) {
            <qz-level-select label="Division" name="Select Division" [level]="division" />
          }
          @if (division.chosen()) {
            <qz-level-select label="Team" name="Select Team" [level]="team" (picked)="importing.failure.clear()" />
          }
        </div>
      }
      @if (divisions.failure()) {
        <p class="row" role="alert">
          There was an error loading your teams schedules. Please try again.
          <button matButton type="button" (click)="retry()">Try again</button>
        </p>
      }
    </section>
    @if (team.chosen()) {
      <section class="card stack" [hidden]="importing.running()">
        <h2>Events</h2>
        <qz-import-events-table [events]="team.value() ?? []" />
        <qz-failure-list [failure]="importing.failure()" />
        <div class="actions"><button matButton="filled" type="button" (click)="importing.run()">Import</button></div>
      </section>
    }
  `,
  styles: `
    .levels {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 240px), 1fr));
      align-items: center;
      gap: 16px;
    }
  `,
})
export class LeagueEventImporter {
  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(ImportableLeagueScheduleRepository);
  private readonly events = inject(EventRepository);
  private readonly analytics = inject(Analytics);

  protected readonly catalogue = read({ stream: () => this.repository.getImportableLeagueScheduleList() });
  /**
   * From here to `league`, each value is the record in which the next level looks up its names.
   * The value of `league` is an `ImportableLeague`, where the nesting ends.
   */
  protected readonly country = levelOf(this.catalogue.value);
  protected readonly state = levelOf(() => this.country.value());
  protected readonly city = levelOf(() => this.state.value());
  protected readonly league = levelOf(() => this.city.value());
  /**
   * Schedules come as a list and not as a record, hence a `Level` with options made by hand:
   * people see `name`, the request needs `serialized_name`. Where `schedules` is null or absent
   * there are no options, and the template says so.
   */
  protected readonly schedule = new Level(() =>
    (this.league.value()?.schedules ?? []).map(({ name, serialized_name }) => ({ name, value: serialized_name })),
  );
  /**
   * `params` stays undefined until both a league and a schedule are chosen, as `stream` needs the
   * two together. League 7 with the key "fall" leads to `getImportableLeagueSchedule(7, 'fall')`;
   * another choice in either level gives other params.
   */
  protected readonly divisions = read({
    params: () => {
      const [league, key] = [this.league.value(), this.schedule.value()];
      return league && key ? { league, key } : undefined;
    },
    stream: ({ params: { league, key } }) => this.repository.getImportableLeagueSchedule(league.id, key),
  });
  /**
   * The fetched schedule is nested by division and then team, so two more levels reach the events.
   */
  protected readonly division = levelOf(this.divisions.value);
  protected readonly team = levelOf(() => this.division.value());

  protected readonly importing = importTask({
    work: () => this.importEvents(),
    nextState: 'team.dashboard',
    // Without a chosen team the section with the Import button goes away, so the same events
    // aren't added by another click. The levels above aren't touched here.
    clear: () => this.team.chosen.set(undefined),
  });

  /**
   * Called by the button and also on each pick of a schedule. It asks again only after a failure,
   * so that picking the same schedule can serve as another try; otherwise the change of `params`
   * is enough.
   */
  protected retry(): void {
    if (this.divisions.failure()) this.divisions.reload();
  }

  /**
   * Emits the number of saved events, which `importTask` puts into its toast. A failed save
   * records nothing.
   */
  private importEvents(): Observable<number> {
    // Noted before the request starts, so the record names the league and schedule that were
    // imported even if the levels change before the answer comes.
    const choice = {
      'league id': this.league.value()?.id,
      schedule: this.schedule.chosen()?.name,
      'team token': this.token,
    };
    return this.events.saveBatch(this.token, this.team.value() ?? []).pipe(
      map(({ length }) => length),
      tap((length) =>
        this.analytics.record(AnalyticsEvents.userImportEventsLeague, { ...choice, 'number of events': length }),
      ),
    );
  }
}

/*
 * Edits a stored season, or enters a new one when no `teamSeason` is given. Name and days are held
 * in signals that start from the stored season, and `entered` joins them into a record once all
 * three are there. From `save`, a new season goes through `additions` and a stored one through the
 * `saving` task and `send`, which compares it with the newest stored record. Afterwards the result
 * is put into the `seasons` read shared with the page, so the other rows follow without a new
 * request, unless that read had failed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { EMPTY, Observable, map, tap } from 'rxjs';
import { AddingRing } from '../../core/adding/adding-ring';
import { Additions } from '../../core/adding/additions';
import { NotAdded } from '../../core/adding/not-added';
import { wireTime } from '../../core/dates/dates';
import { DayField } from '../../core/dates/day-field';
import { knownZone } from '../../core/dates/known-zone';
import { calendarDay, startOfDayIn } from '../../core/dates/wall-clock';
import { FormFields } from '../../core/fields/form-fields';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { Read } from '../../core/loading/read';
import { same } from '../../core/saving/differences';
import { Deletes } from '../../core/tasks/deletes';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { Season } from '../team';
import { TeamStore } from '../team-store';
import { SeasonRepository } from './season-repository';

const nameOf = ({ name }: Season) => `“${name}”`;

/** A season's row, or the row for a new one. Days are those of the team's time zone. */
@Component({
  selector: 'qz-team-season-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddingRing, DayField, Deletes, FailureList, FormFields, MatButton, NotAdded],
  host: { class: 'stack' },
  template: `
    @let stored = teamSeason();
    <form novalidate [attr.aria-label]="stored?.name ?? 'New Season'" (submit)="$event.preventDefault(); save()">
      <mat-form-field>
        <mat-label>Season Name</mat-label>
        <input
          #typed
          matInput
          required
          autocomplete="off"
          [readonly]="isBusy()"
          [value]="name()"
          (input)="name.set(typed.value)"
        />
      </mat-form-field>
      <qz-day-field
        label="Start Date"
        [inert]="isBusy()"
        [time]="start()"
        [zone]="zone()"
        (picked)="pickStart($event)"
      />
      <qz-day-field
        label="End Date"
        [inert]="isBusy()"
        [time]="end()"
        [zone]="zone()"
        [earliest]="start() ?? undefined"
        (picked)="pickEnd($event)"
      />
      <div class="actions">
        <button [matButton]="stored ? 'tonal' : 'filled'" disabledInteractive [disabled]="!entered() || isBusy()">
          {{ stored ? 'Save' : 'Add Season' }} <qz-adding-ring [of]="additions" />
        </button>
        @if (stored) {
          <button matButton type="button" [qzDeletes]="stored.name" [disabled]="isBusy()" (click)="remove(stored)">
            Delete
          </button>
        }
      </div>
    </form>
    <qz-not-added [of]="additions" />
    <qz-failure-list [failure]="saving.failure() ?? removal.failure()" />
  `,
  styles: `
    form {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 280px), 1fr));
      align-items: center;
      gap: 16px;

      @media (min-width: 1100px) {
        grid-template-columns: minmax(0, 1fr) 304px 304px 160px;
      }
    }

    .actions {
      grid-column: -2;
    }
  `,
})
export class TeamSeasonForm {
  readonly teamSeason = input<Season>();
  /** The list on the page. */
  readonly seasons = input.required<Read<Season[]>>();

  private readonly team = inject(TeamStore);
  private readonly list = inject(SeasonRepository).of(this.team.token);
  /**
   * Needed by `fill`, which writes to the input itself and not only to the signal.
   */
  private readonly nameField = viewChild.required<ElementRef<HTMLInputElement>>('typed');

  /** Compared by value, so that reading the list again doesn't replace what is being entered. */
  private readonly season = computed(this.teamSeason, { equal: same });
  protected readonly zone = computed(() => knownZone(this.team.team().time_zone));
  /**
   * Typed text stays until the stored season differs in value, and then gives way to the stored
   * name.
   */
  protected readonly name = linkedSignal({ source: this.season, computation: (season) => season?.name ?? '' });
  /**
   * `dayOf` reads the zone too, so a change of the team's time zone also sets this back to the
   * stored day.
   */
  protected readonly start = linkedSignal(() => this.dayOf(this.season()?.start_date));
  protected readonly end = linkedSignal(() => this.dayOf(this.season()?.end_date));
  /** The season to save; undefined while anything is missing. */
  protected readonly entered = computed(() => {
    // Spaces around the name don't count: ‘ Autumn ’ becomes ‘Autumn’, and a name of spaces alone
    // counts as missing.
    const [name, start, end] = [this.name().trim(), this.start(), this.end()];
    if (!name || !start || !end) return undefined;
    // The spread keeps the id and the other stored fields. For a new season it adds nothing, and
    // the result has just the three entered values.
    return { ...this.season(), name, start_date: wireTime(start), end_date: wireTime(end) };
  });

  /**
   * An entry holds the raw fields beside the finished season: `fill` can put back exactly what was
   * typed, while `send` needs the complete record.
   */
  protected readonly additions = new Additions({
    values: () => ({ name: this.name(), start: this.start(), end: this.end(), season: this.entered() }),
    fill: (entry) => this.fill(entry),
    clear: () => this.fill({ name: '', start: null, end: null }),
    nameOf: ({ name }) => name.trim(),
    // Without a complete season nothing is sent: `EMPTY` ends without a value, so `show` isn't
    // called either.
    send: ({ season }) =>
      season ? this.list.save(season, this.seasons()).pipe(tap((stored) => this.show(stored))) : EMPTY,
  });
  protected readonly saving = formTask(nameOf, 'saved', (season: Season) => this.send(season), {
    done: (stored) => this.show(stored),
  });
  /**
   * The season leaves the page's list only after the server has answered. A refusal skips the
   * `tap`, and the row stays.
   */
  protected readonly removal = formTask(nameOf, 'deleted', (season: Season) =>
    this.list.delete(season, this.seasons()).pipe(tap(() => this.seasons().update(withoutRecord(season)))),
  );
  /**
   * Adding isn't counted, so the row for a new season stays open for typing while an addition is
   * on its way.
   */
  protected readonly isBusy = computed(() => this.saving.running() || this.removal.running());

  protected pickStart(day: Date | null): void {
    if (!day) return;
    const start = startOfDayIn(this.zone(), day);
    this.start.set(start);
    // An end before the new start is dropped, and `entered` stays undefined until another is
    // picked. With an end of 1 September, a start of 2 September clears it, but a start of 1
    // September keeps it, as a season may last one day.
    this.end.update((end) => (end && end < start ? null : end));
  }

  protected pickEnd(day: Date | null): void {
    if (day) this.end.set(startOfDayIn(this.zone(), day));
  }

  protected save(): void {
    const [stored, season] = [this.season(), this.entered()];
    // With `disabledInteractive` the button isn't natively disabled, so the form can still be
    // submitted. This check is what stops an incomplete or second save.
    if (!season || this.isBusy()) return;
    if (!stored) return this.additions.add();
    // Otherwise the refusal of an earlier removal would still be shown after this save.
    this.removal.failure.clear();
    this.saving.run({ ...stored, ...season });
  }

  protected remove(season: Season): void {
    // The template prefers the failure of saving, so an old one would hide what goes wrong with
    // this removal.
    this.saving.failure.clear();
    this.removal.run(season);
  }

  private show(season: Season): void {
    const seasons = this.seasons();
    seasons.update(withRecord(season));
    // If the list could not be read, the new season would seem to be lost.
    if (seasons.failure()) seasons.reload();
  }

  private send(season: Season): Observable<Season> {
    // `season` already has the entered values, so the stored record is preferred as the starting
    // point for finding out what was edited.
    const stored = this.season() ?? season;
    // Stored times can lie within a day, while the form gives starts of days. Without this step an
    // untouched date would look edited: an end of 19:30 on 1 September in Toronto (-04:00) becomes
    // 04:00 UTC, the start of that day, and so equals what the form holds.
    const opened = this.inWholeDays(stored);
    // The newest record is brought to whole days too, so that all sides of the comparison use the
    // same form. If there is none, that is passed on as it is.
    const newest = this.list.newest(stored).pipe(map((now) => now && this.inWholeDays(now)));
    return this.list.saveEdits(
      { opened, edited: { ...opened, ...season }, form: stored, together: [['start_date', 'end_date']] },
      newest,
    );
  }

  private inWholeDays(season: Season): Season {
    // A date that `dayOf` can't read gives null, and spreading null adds nothing, so the stored
    // value stays as it was.
    const [start, end] = [season.start_date, season.end_date].map((time) => this.dayOf(time));
    return { ...season, ...(start && { start_date: wireTime(start) }), ...(end && { end_date: wireTime(end) }) };
  }

  /**
   * Serves both to put an entry back and, with an empty name and null days, to clear the row.
   */
  private fill({ name, start, end }: { name: string; start: Date | null; end: Date | null }): void {
    this.name.set(name);
    this.start.set(start);
    this.end.set(end);
    // At once, so that its text can be selected.
    this.nameField().nativeElement.value = name;
  }

  private dayOf(time: string | undefined): Date | null {
    const zone = this.zone();
    // Null comes back for a missing time, an unknown zone or text that isn't a date, for which
    // `Date.parse` gives NaN. Anything else is moved to the start of its calendar day in the
    // team's zone.
    return time && zone && Date.parse(time) ? startOfDayIn(zone, calendarDay(time, zone)) : null;
  }
}

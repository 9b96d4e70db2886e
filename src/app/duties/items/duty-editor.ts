import { DestroyRef, computed, inject, signal } from '@angular/core';
import { AbstractControl, FormControl, FormGroup, Validators } from '@angular/forms';
import { Observable, catchError, defaultIfEmpty, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Failure } from '../../core/failures/failure';
import { enteredValues } from '../../core/fields/entered-values';
import { filled } from '../../core/fields/filled';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { Draft } from '../../core/requests/record-list';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { Telling } from '../../core/telling/telling';
import { toldFailure } from '../../core/telling/told-failure';
import { Duty, DutyRepository } from '../../team/duty-repository';
import { TeamStore } from '../../team/team-store';
import { autoAssignmentOf, playerSelectionOf } from './duty-settings';

export const LONGEST = { name: 16, description: 100 };

function text(longest: number): FormControl<string> {
  const fits = ({ value }: AbstractControl<string | null>) =>
    Validators.maxLength(longest)(new FormControl(value?.trim()));
  return new FormControl('', { nonNullable: true, validators: [...filled, fits] });
}

const byName = (items: Duty[]) => [...items].sort((one, other) => (one.name ?? '').localeCompare(other.name ?? ''));

/** The form of one item and of its two settings. The team's list and analytics follow what is stored. */
export class DutyEditor {
  private readonly team = inject(TeamStore);
  private readonly items = this.team.refreshmentsAndGear;
  private readonly requests = inject(DutyRepository).of(this.team.token);
  private readonly analytics = inject(Analytics);
  private readonly question = inject(LeaveQuestion);
  private readonly telling = inject(Telling);
  private readonly card = inject(DestroyRef);

  readonly form = new FormGroup({ name: text(LONGEST.name), description: text(LONGEST.description) });
  readonly autoAssignment = autoAssignmentOf(() => this.item()?.id);
  readonly playerSelection = playerSelectionOf(() => this.item()?.id);
  readonly settings = [this.autoAssignment, this.playerSelection];
  readonly showsOptions = signal(false);
  /** Why the item's own record wasn't saved. Each setting has its own failure. */
  readonly failure = toldFailure();
  /** What the form is compared with: a copy of the item, new each time the form is opened. */
  private opened = {} as Duty;

  readonly isLoading = computed(
    () => this.team.features.isLoading() || this.settings.some(({ stored }) => stored.isLoading()),
  );

  constructor(private readonly item: () => Duty | undefined) {}

  open(item: Duty): void {
    this.opened = { ...item };
    this.form.reset({ name: item.name ?? '', description: item.description ?? '' });
  }

  /** Emits whether all was stored. The item is created even if its settings are refused. */
  create(): Observable<boolean> {
    this.forgetFailures();
    const created = this.requests.save(enteredValues(this.form) as Draft<Duty>, this.items).pipe(
      switchMap((item) => allStored(this.saveSettings(item)).pipe(map(() => item))),
      tap((item) => {
        this.items.update(withRecord(item));
        this.finish(AnalyticsEvents.teamRefreshmentsGearItemCreated, item);
      }),
    );
    return this.question.during(this.succeeds(created, this.form.getRawValue(), 'created'));
  }

  /** Emits whether the item and both settings were stored. */
  update(): Observable<boolean> {
    this.forgetFailures();
    const { opened } = this;
    const saved = this.requests
      .saveEdits({ opened, edited: { ...opened, ...enteredValues(this.form) } as Duty })
      .pipe(tap((stored) => this.items.update(withRecord((this.opened = stored)))));
    return allStored([this.outcome(saved, opened, 'saved'), ...this.saveSettings(opened)]).pipe(
      tap((isStored) => isStored && this.finish(AnalyticsEvents.teamRefreshmentsGearItemUpdated, this.opened)),
    );
  }

  reread(item: Duty): Observable<boolean> {
    this.restore();
    const stored = this.requests.get(item.id).pipe(tap((stored) => this.items.update(withRecord(stored))));
    return this.succeeds(stored, item, 'read');
  }

  remove(item: Duty): Observable<boolean> {
    this.forgetFailures();
    const removed = this.requests.delete(item, this.items).pipe(
      tap(() => {
        this.record(AnalyticsEvents.teamRefreshmentsGearItemRemoved, item);
        this.items.update(withoutRecord(item));
      }),
    );
    return this.succeeds(removed, item, 'deleted');
  }

  /** Drops all that was entered. */
  restore(): void {
    this.failure.clear();
    this.form.reset();
    for (const setting of this.settings) setting.restore();
  }

  private saveSettings({ id, name }: Duty): Observable<Outcome>[] {
    return this.settings.map((setting) => {
      const saved: Observable<unknown> = setting.save(id);
      return outcomeOf(saved, (failure) => {
        setting.failure.set(failure);
        this.telling.tell(failure, failure.notice(`The options of “${name}”`, 'saved'));
      });
    });
  }

  private succeeds(...request: Parameters<DutyEditor['outcome']>): Observable<boolean> {
    return allStored([this.outcome(...request)]);
  }

  private outcome(request: Observable<unknown>, { name }: Partial<Duty>, done: string): Observable<Outcome> {
    return outcomeOf(request, (failure) => this.failure.tell(failure, `“${name}”`, done));
  }

  private forgetFailures(): void {
    this.failure.clear();
    for (const { failure } of this.settings) failure.set(null);
  }

  private finish(event: string, item: Duty): void {
    this.items.update(byName);
    this.record(event, item);
    // The list that was read as the page closed came too early to include this.
    if (this.card.destroyed || !this.items.isKnown()) this.items.reload();
  }

  private record(event: string, { id, name, description, max_player_selections }: Duty): void {
    this.analytics.record(event, {
      id,
      name,
      'team token': this.team.token,
      description,
      'max player selections': max_player_selections,
    });
  }
}

/** Whether a request succeeded. Asking it tells of the failure. */
type Outcome = () => boolean;

/** One that had nothing to send succeeded, too. */
function outcomeOf(request: Observable<unknown>, tell: (failure: Failure) => void): Observable<Outcome> {
  const success: Outcome = () => true;
  return request.pipe(
    map(() => success),
    defaultIfEmpty(success),
    catchError((failure: Failure) =>
      of(() => {
        tell(failure);
        return false;
      }),
    ),
  );
}

/** Tells of failures only when all requests have ended: until then, nobody can read them on the card. */
const allStored = (outcomes: Observable<Outcome>[]): Observable<boolean> =>
  forkJoin(outcomes).pipe(map((ended) => ended.map((isStored) => isStored()).every(Boolean)));

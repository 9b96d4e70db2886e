import { DOCUMENT, Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { Observable, catchError, forkJoin, map, of, switchMap, tap, throwError } from 'rxjs';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure, refusal } from '../../core/failures/failure';
import { trimmed } from '../../core/fields/entered-values';
import { Country } from '../../core/places/place';
import { Server } from '../../core/requests/server';
import { same } from '../../core/saving/differences';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { toldFailure } from '../../core/telling/told-failure';
import { Team, TeamProfile, countryName } from '../team';
import { TeamRecords } from '../team-records';
import { TeamRepository } from '../team-repository';
import { TeamPlace } from './place/team-place';
import { TeamAlerts } from './sport/team-alerts';
import { TeamSport } from './sport/team-sport';
import { TEAM_FORM, provideTeamForm } from './team-form';

const PLACE = [['country', 'province', 'city', 'time_zone']] as const;
const SPORT_AND_POINT = [
  ['activity', 'age_group', 'youth_age_group'],
  ['post_code', 'lat', 'lng'],
] as const;

interface Both {
  team: Partial<Team>;
  profile: TeamProfile;
}

/** Stores what the team details form holds, for the screen around the form. */
@Injectable()
export class TeamDetails {
  private readonly records = inject(TeamRecords);
  private readonly repository = inject(TeamRepository);
  private readonly server = inject(Server);
  private readonly events = inject(ApplicationEvents);
  private readonly place = inject(TeamPlace);
  private readonly alerts = inject(TeamAlerts);
  private readonly question = inject(LeaveQuestion);
  private readonly document = inject(DOCUMENT);

  readonly form = inject(TEAM_FORM);
  /** Both records as they were when the form was filled: where the form differs from them, it was edited. */
  private opened = this.edited({ team: this.records.team(), profile: this.records.profile() });
  /** Why the last attempt to store or to delete the team failed. */
  readonly failure = toldFailure();

  readonly isValid = toSignal(this.form.statusChanges.pipe(map(() => this.form.valid)), {
    initialValue: this.form.valid,
  });
  readonly webcalRefusal = computed(() => this.failure()?.fields['webcal']);

  constructor() {
    const { webcal } = this.form.controls.team.controls;
    webcal.valueChanges.pipe(takeUntilDestroyed()).subscribe((address) => {
      if (!address && this.webcalRefusal()) this.forgetWebcalRefusal();
    });
  }

  /** Tells whether the form is complete. If not, it scrolls to what is missing. */
  isComplete(): boolean {
    if (this.form.valid) return true;
    this.form.markAsDirty();
    const missing = this.document.querySelector('#teamDetailsForm mat-form-field.ng-invalid');
    if (missing) missing.scrollIntoView({ behavior: 'smooth', block: 'center' });
    else this.formElement?.scrollIntoView({ behavior: 'smooth' });
    return false;
  }

  save(): Observable<Team> {
    return this.place.settled().pipe(switchMap(() => (this.form.valid ? this.send() : this.refuseLocation())));
  }

  /** The form was complete when the save began, so a look-up has emptied one of its fields. */
  private refuseLocation(): Observable<never> {
    this.form.controls.team.markAllAsDirty();
    return throwError(() => refusal('The team was not saved. Please complete its location and time zone.'));
  }

  /** Saves the team first, since a new team gets its token by that; then its profile and its alerts together. */
  private send(): Observable<Team> {
    const { team: edited, profile } = this.edited(this.opened);
    const alerts = this.alerts.toStore();
    const saving = this.saveTeam(edited).pipe(
      switchMap((team) =>
        allToTheirEnd([
          this.saveProfile(team.token, { ...profile, team_name: team.name }),
          alerts.pipe(switchMap((list) => (list ? this.alerts.save(team.token, list) : of(0)))),
        ]).pipe(map(() => team)),
      ),
    );
    return this.question.during(saving);
  }

  /** Both records with the form's values in them, trimmed. */
  private edited({ team, profile }: Both): Both {
    const held = this.form.getRawValue();
    return {
      team: { ...team, ...withoutBlanks(held.team) },
      profile: { ...profile, ...withoutBlanks(held.profile), ...this.place.point() },
    };
  }

  private saveTeam(edited: Partial<Team>): Observable<Team> {
    const { token } = edited;
    const { team: opened } = this.opened;
    const save = (team: Partial<Team>) => this.repository.save(team);
    // The form may hold the country's record where the team has its name: that is no change.
    const isSameCountry = countryName(edited.country) === countryName(opened.country);
    const wanted = isSameCountry ? { ...edited, country: opened.country } : edited;
    const edits = { opened, edited: wanted, together: PLACE };
    return (
      token ? this.server.mergeAndSave(`team ${token}`, edits, this.repository.get(token), save) : save(edited)
    ).pipe(
      tap((team) => {
        this.records.takeOver({ team });
        this.opened = { ...this.opened, team: { ...edited, ...team } };
        showStored(this.form.controls.team, { ...edited }, team);
        this.events.announce('qz.team.updated', team);
        this.failure.clear();
      }),
    );
  }

  private saveProfile(token: string, edited: TeamProfile): Observable<TeamProfile> {
    const { profile: opened } = this.opened;
    const save = (profile: TeamProfile) => this.repository.saveProfile(token, profile);
    const edits = { opened, edited, together: SPORT_AND_POINT };
    return (
      opened.version
        ? this.server.mergeAndSave(`profile ${token}`, edits, this.repository.profile(token), save)
        : save(edited)
    ).pipe(
      tap((profile) => {
        this.records.takeOver({ profile });
        const { lat, lng } = this.place.follow(edited, profile);
        this.opened = { ...this.opened, profile: { ...edited, ...profile, lat, lng } };
        showStored(this.form.controls.profile, { ...edited }, profile);
      }),
    );
  }

  private forgetWebcalRefusal(): void {
    const { kind = 'refused', status, fields = {} } = this.failure() ?? {};
    const { webcal, ...others } = fields;
    this.failure.show(Object.keys(others).length > 0 ? new Failure(kind, status, undefined, others) : null);
  }

  private get formElement(): HTMLElement | null {
    return this.document.getElementById('teamDetailsForm');
  }
}

/** The providers that a screen with the team details form needs, besides the team's `TeamRecords`. */
export const teamDetailsProviders = [provideTeamForm(), TeamSport, TeamPlace, TeamAlerts, TeamDetails];

/** Shows what others have stored, except in newly edited fields. Otherwise the next save would undo it. */
function showStored(form: FormGroup, sent: Record<string, unknown>, stored: object): void {
  const shown = form.getRawValue();
  if (Object.keys(shown).every((field) => isSame(shown[field], sent[field]))) form.markAsPristine();
  const news = Object.entries(stored).filter(
    ([field, value]) => field in shown && isSame(shown[field], sent[field]) && !isSame(value, sent[field]),
  );
  // All fields at once, because a change of the sport alone would clear the youth level.
  if (news.length > 0) form.setValue({ ...shown, ...Object.fromEntries(news) });
}

const withoutBlanks = <T extends object>(fields: T): T =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, trimmed(value)])) as T;

/** The form may hold a country's record where the service has its name. */
const isSame = (one: unknown, other: unknown) => same(nameOf(trimmed(one)), nameOf(trimmed(other)));
const nameOf = (value: unknown) => (typeof value === 'object' ? countryName(value as Country) : value);

/** Waits for all steps, then fails with the first failure: the next attempt builds on what was stored. */
function allToTheirEnd(steps: Observable<unknown>[]): Observable<void> {
  const failures: unknown[] = [];
  const noted = catchError((failure: unknown) => of(failures.push(failure)));
  return forkJoin(steps.map(noted)).pipe(
    map(() => {
      if (failures.length > 0) throw failures[0];
    }),
  );
}

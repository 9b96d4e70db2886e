import { Injectable, computed, inject, signal } from '@angular/core';
import { Transition } from '@uirouter/angular';
import {
  BehaviorSubject,
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  defer,
  filter,
  firstValueFrom,
  forkJoin,
  map,
  of,
  race,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { ApplicationEvents, listenTo } from '../core/events/application-events';
import { Failure } from '../core/failures/failure';
import { awaitedRead } from '../core/loading/awaited-read';
import { readList } from '../core/loading/read';
import { isMissing, noneYet } from '../core/requests/none-yet';
import { DutyRepository } from './duty-repository';
import { Membership } from './members/membership';
import { isInactive } from './members/membership-statuses';
import { PositionRepository } from './positions/position-repository';
import { Team, TeamFeature, TeamProfile } from './team';
import { TeamRecords } from './team-records';
import { TeamRepository } from './team-repository';

/** How long a page waits until the team's record contains the latest changes, in milliseconds. */
const PATIENCE = 5000;

/** What the screens of one team share. Each visit of the team's area makes a new one. */
@Injectable()
export class TeamStore implements TeamRecords {
  private readonly repository = inject(TeamRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly loaded = signal<Team | undefined>(undefined);
  /** What was stored since the record was asked for. */
  private readonly stored = signal<{ team?: Partial<Team>; profile?: TeamProfile }>({});

  readonly token: string = inject(Transition).params()['team_token'];
  private readonly positionList = inject(PositionRepository).of(this.token);
  private readonly duties = inject(DutyRepository).of(this.token);

  private readonly changesUnderWay = new BehaviorSubject(0);

  readonly profileRead = awaitedRead<TeamProfile>(
    () => this.repository.profile(this.token).pipe(catchError(noneYet)),
    {},
  );
  /** Until this is known, the person counts as a stranger to the team. */
  readonly membershipsRead = awaitedRead(
    () => this.repository.ownMemberships(this.token).pipe(catchError((failure) => this.noMember(failure))),
    [],
  );
  readonly refreshmentsAndGear = awaitedRead(() => this.duties.all(), []);

  readonly team = computed(() => ({ ...this.held(), ...this.stored().team }));
  readonly profile = computed(() => ({ ...this.profileRead.value(), ...this.stored().profile }));
  /** The signed-in person's own places on the team. */
  readonly memberships = this.membershipsRead.value;
  readonly isMember = computed(() => this.memberships().length > 0);
  readonly isManager = computed(() =>
    this.memberships().some((membership) => membership.type === 'Managership' && !isInactive(membership)),
  );

  readonly features = readList(() => this.repository.features(this.token));
  readonly positions = readList(() => this.positionList.all());

  constructor() {
    // This may come from another page: a new team's banner is saved while the team's home opens.
    listenTo('qz.team.updated', (team) => {
      if (team.token === this.token) this.takeOver({ team });
    });
    listenTo('qz.feature.toggled', ({ team, feature }) => {
      if (team === this.token) this.replaceFeature(feature);
    });
  }

  /** The team's area opens when this completes. It fails only if the team's own record can't be read. */
  load(): Observable<void> {
    return forkJoin({
      team: this.repository.get(this.token),
      profile: this.profileRead.load(),
      memberships: this.membershipsRead.load(),
      refreshmentsAndGear: this.refreshmentsAndGear.load(),
    }).pipe(
      tap(({ team }) => this.loaded.set(team)),
      map(() => undefined),
    );
  }

  /** Whether the feature is on; false until that is known. */
  hasFeature(name: string): boolean {
    return this.features.value().find((feature) => feature.name === name)?.value ?? false;
  }

  takeOver({ team, profile }: { team?: Partial<Team>; profile?: TeamProfile }): void {
    this.stored.update((stored) => ({
      team: { ...stored.team, ...team },
      profile: { ...stored.profile, ...profile },
    }));
  }

  /** For a form: reads both records again, as others may have changed them, or a save whose answer got lost. */
  reread(): Observable<void> {
    const profile = this.repository.profile(this.token).pipe(catchError(noneYet));
    return this.takeRead(forkJoin({ team: this.repository.get(this.token), profile }));
  }

  /** Reads the team's record again, as it repeats what was stored elsewhere. */
  refreshTeam(): void {
    this.takeRead(this.repository.get(this.token).pipe(map((team) => ({ team })))).subscribe({
      error: (failure: unknown) => console.warn('The team could not be read again', failure),
    });
  }

  /** For requests after which the team's record changes: `upToDate` waits for them. */
  awaited<T>(): MonoTypeOperatorFunction<T> {
    const count = (by: number) => this.changesUnderWay.next(this.changesUnderWay.value + by);
    return tap<T>({ subscribe: () => count(1), finalize: () => count(-1) });
  }

  /** Resolves once the record contains the latest changes, or when that takes too long. */
  async upToDate(): Promise<void> {
    await firstValueFrom(race(this.changesUnderWay.pipe(filter((count) => count === 0)), timer(PATIENCE)));
  }

  /** A change of the roster may make the signed-in person a manager, or no longer one. */
  refreshMemberships(): void {
    this.membershipsRead.reload();
  }

  /** Takes over what was read. If something was stored meanwhile, it reads once more. */
  private takeRead(records: Observable<{ team: Team; profile?: TeamProfile }>): Observable<void> {
    return defer(() => {
      const before = this.stored();
      return records.pipe(
        switchMap(({ team, profile }) => {
          if (this.stored() !== before) return this.takeRead(records);
          this.takeOver({ profile });
          return of(this.events.announce('qz.team.updated', team));
        }),
      );
    }).pipe(this.awaited());
  }

  private replaceFeature(stored: TeamFeature): void {
    this.features.update((features) =>
      features.some(({ name }) => name === stored.name)
        ? features.map((feature) => (feature.name === stored.name ? stored : feature))
        : [...features, stored],
    );
  }

  /** Gives no memberships if the failure means that. Someone who was a member stays one until the answer is 404. */
  private noMember(failure: Failure): Observable<Membership[]> {
    const isNone = this.isMember() ? failure.status === 404 : isMissing(failure);
    return isNone ? of([]) : throwError(() => failure);
  }

  private held(): Team {
    const loaded = this.loaded();
    if (!loaded) throw new Error('The team was read before it was loaded');
    return loaded;
  }
}

import { Injectable, computed, inject, signal } from '@angular/core';
import { Transition } from '@uirouter/angular';
import {
  BehaviorSubject,
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  filter,
  firstValueFrom,
  forkJoin,
  map,
  of,
  race,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { ApplicationEvents, listenTo } from '../core/events/application-events';
import { awaitedRead } from '../core/loading/awaited-read';
import { read } from '../core/loading/read';
import { failureStatus } from '../core/requests/failure';
import { isMissing, noneYet } from '../core/requests/none-yet';
import { DutyRepository } from './duty-repository';
import { Membership } from './members/membership';
import { isInactive } from './members/membership-statuses';
import { PositionRepository } from './positions/position-repository';
import { Team, TeamFeature, TeamProfile } from './team';
import { TeamRecords } from './team-records';
import { TeamRepository } from './team-repository';

/** How long a page waits for the team's record to follow a change, in milliseconds. */
const PATIENCE = 5000;

/** What the screens of one team share, new for each visit of the team's area. */
@Injectable()
export class TeamStore implements TeamRecords {
  private readonly repository = inject(TeamRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly loaded = signal<Team | undefined>(undefined);
  /** What was stored since then, or while it was on its way. */
  private readonly stored = signal<{ team?: Partial<Team>; profile?: TeamProfile }>({});

  readonly token: string = inject(Transition).params()['team_token'];
  private readonly positionList = inject(PositionRepository).of(this.token);
  private readonly duties = inject(DutyRepository).of(this.token);

  private readonly changesUnderWay = new BehaviorSubject(0);

  readonly profileRead = awaitedRead<TeamProfile>(
    () => this.repository.profile(this.token).pipe(catchError(noneYet)),
    {},
  );
  /** While it isn't known, the person counts as a stranger, and the team's area says so. */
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

  readonly features = read({ stream: () => this.repository.features(this.token), defaultValue: [] });
  readonly positions = read({ stream: () => this.positionList.all(), defaultValue: [] });

  constructor() {
    // Also from another visit: a new team's banner is stored while the person is led to the team's home.
    listenTo('qz.team.updated', (team) => {
      if (team.token === this.token) this.takeOver({ team });
    });
    listenTo('qz.feature.toggled', ({ team, feature }) => {
      if (team === this.token) this.replaceFeature(feature);
    });
  }

  /** The move into the area waits for this; only without the team's own record does it fail. */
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

  /** Follows the team's features: false while they aren't known. */
  hasFeature(name: string): boolean {
    return this.features.value().find((feature) => feature.name === name)?.value ?? false;
  }

  takeOver({ team, profile }: { team?: Partial<Team>; profile?: TeamProfile }): void {
    this.stored.update((stored) => ({
      team: { ...stored.team, ...team },
      profile: { ...stored.profile, ...profile },
    }));
  }

  /** Reads the record again after something was stored that it repeats, and once more if it changed meanwhile. */
  refreshTeam(): void {
    const before = this.stored();
    const take = (team: Team) =>
      this.stored() === before ? this.events.announce('qz.team.updated', team) : this.refreshTeam();
    this.repository
      .get(this.token)
      .pipe(tap(take), this.awaited())
      .subscribe({
        error: (failure: unknown) => console.warn('The team could not be read again', failure),
      });
  }

  /** For a request that changes what the team's record says: `upToDate` waits for it. */
  awaited<T>(): MonoTypeOperatorFunction<T> {
    const count = (by: number) => this.changesUnderWay.next(this.changesUnderWay.value + by);
    return tap<T>({ subscribe: () => count(1), finalize: () => count(-1) });
  }

  /** Settles once the record follows what was just changed, or when that takes too long. */
  async upToDate(): Promise<void> {
    await firstValueFrom(race(this.changesUnderWay.pipe(filter((count) => count === 0)), timer(PATIENCE)));
  }

  /** Whether the signed-in person manages the team can change with the roster. */
  refreshMemberships(): void {
    this.membershipsRead.reload();
  }

  private replaceFeature(stored: TeamFeature): void {
    this.features.update((features) =>
      features.some(({ name }) => name === stored.name)
        ? features.map((feature) => (feature.name === stored.name ? stored : feature))
        : [...features, stored],
    );
  }

  /** Who was a member a moment ago is one until the service doesn't find them any more. */
  private noMember(failure: unknown): Observable<Membership[]> {
    const isNone = this.isMember() ? failureStatus(failure) === 404 : isMissing(failure);
    return isNone ? of([]) : throwError(() => failure);
  }

  private held(): Team {
    const loaded = this.loaded();
    if (!loaded) throw new Error('The team was read before it was loaded');
    return loaded;
  }
}

import { Injectable, computed, inject, signal } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { Observable, catchError, forkJoin, map, of, tap, throwError } from 'rxjs';
import { listenTo } from '../core/events/application-events';
import { read } from '../core/loading/read';
import { failureStatus } from '../core/requests/failure';
import { Duty, DutyRepository } from '../duties/duty-repository';
import { Membership } from '../roster/membership';
import { isInactive } from '../roster/membership-statuses';
import { PositionRepository } from './positions/position-repository';
import { Team, TeamFeature, TeamProfile } from './team';
import { TeamRecords } from './details/team-records';
import { TeamRepository } from './team-repository';

interface Loaded {
  team: Team;
  profile: TeamProfile;
  memberships: Membership[];
  refreshmentsAndGear: Duty[];
}

/** What the screens of one team share, new for each visit of the team's area. */
@Injectable()
export class TeamStore implements TeamRecords {
  private readonly repository = inject(TeamRepository);
  private readonly loaded = signal<Loaded | undefined>(undefined);
  /** What was stored since then, or while it was on its way. */
  private readonly stored = signal<{ team?: Partial<Team>; profile?: TeamProfile }>({});

  readonly token: string = inject(Transition).params()['team_token'];
  private readonly positionList = inject(PositionRepository).of(this.token);
  private readonly duties = inject(DutyRepository).of(this.token);

  readonly team = computed(() => ({ ...this.held().team, ...this.stored().team }));
  readonly profile = computed(() => ({ ...this.held().profile, ...this.stored().profile }));
  /** The signed-in person's own places on the team. */
  readonly memberships = computed(() => this.held().memberships);
  readonly refreshmentsAndGear = computed(() => this.held().refreshmentsAndGear);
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
  }

  /** What the area can't do without: the move into it waits for this. */
  load(): Observable<void> {
    return forkJoin({
      team: this.repository.get(this.token),
      profile: this.repository.profile(this.token).pipe(catchError(noneYet)),
      memberships: this.repository.ownMemberships(this.token).pipe(catchError(() => of([]))),
      refreshmentsAndGear: this.duties.all().pipe(catchError(() => of([]))),
    }).pipe(
      tap((loaded) => this.loaded.set(loaded)),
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
    this.repository.get(this.token).subscribe({
      next: (team) => (this.stored() === before ? this.takeOver({ team }) : this.refreshTeam()),
      error: (failure: unknown) => console.warn('The team could not be read again', failure),
    });
  }

  /** Whether the signed-in person manages the team can change with the roster. */
  refreshMemberships(): void {
    this.repository.ownMemberships(this.token).subscribe({
      next: (memberships) => this.loaded.set({ ...this.held(), memberships }),
      error: (failure: unknown) => console.warn('The own places on the team could not be read again', failure),
    });
  }

  replaceFeature(stored: TeamFeature): void {
    this.features.update((features) =>
      features.some(({ name }) => name === stored.name)
        ? features.map((feature) => (feature.name === stored.name ? stored : feature))
        : [...features, stored],
    );
  }

  private held(): Loaded {
    const loaded = this.loaded();
    if (!loaded) throw new Error('The team was read before it was loaded');
    return loaded;
  }
}

/** A refusal means that there is no profile yet; only a silent or broken service leaves that open. */
function noneYet(failure: unknown): Observable<TeamProfile> {
  const status = failureStatus(failure) ?? 400;
  return status >= 400 && status < 500 ? of({}) : throwError(() => failure);
}

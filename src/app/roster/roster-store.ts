import { DestroyRef, Injectable, Injector, computed, inject, runInInjectionContext, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Observable, map } from 'rxjs';
import { ApplicationEvents } from '../core/events/application-events';
import { TeamStore } from '../team/team-store';
import { Membership } from './membership';
import './membership-events';
import { MembershipRepository } from './membership-repository';
import { RosterMember } from './roster-member';

/** The open team's members, as the screens of its players page share them. */
@Injectable()
export class RosterStore {
  private readonly repository = inject(MembershipRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly injector = inject(Injector);
  private readonly team = inject(TeamStore);

  private readonly members = signal<readonly RosterMember[]>([]);
  /** Without the signed-in person's own memberships. */
  readonly active = computed(() => this.members().filter(({ saver }) => saver.stored().status !== 0));
  readonly inactive = computed(() => this.members().filter(({ saver }) => saver.stored().status === 0));

  private readonly bulkAdditions = signal(0);
  readonly activeList = rxResource({
    params: () => this.bulkAdditions(),
    stream: () => this.takeOver(this.repository.active(this.team.token), this.active),
  });
  /** Only managers see who has left. */
  readonly inactiveList = rxResource({
    params: () => this.team.isManager() || undefined,
    stream: () => this.takeOver(this.repository.inactive(this.team.token), this.inactive),
  });

  readonly positionChoices = computed(() => this.team.positions.value().map(({ name }) => ({ value: name, name })));

  constructor() {
    const { token } = this.team;
    const ends = [
      this.events.on('qz.team.membership.added', ({ team, membership }) => team === token && this.add([membership])),
      this.events.on('qz.team.membership.bulkAdded', (team) => {
        if (team === token) this.bulkAdditions.update((count) => count + 1);
      }),
      ...(['changedType', 'activated', 'deactivated'] as const).map((change) =>
        this.events.on(`qz.team.membership.${change}`, (team) => team === token && this.team.refreshMemberships()),
      ),
    ];
    inject(DestroyRef).onDestroy(() => ends.forEach((end) => end()));
  }

  /** Nothing for the signed-in person's own memberships. */
  find(id: number): RosterMember | undefined {
    return this.members().find((member) => member.id === id);
  }

  drop(member: RosterMember): void {
    this.members.update((members) => members.filter((one) => one !== member));
  }

  /** The list replaces those who were on it when it was asked for; who has joined or left it since then stays. */
  private takeOver(list: Observable<Membership[]>, shown: () => readonly RosterMember[]): Observable<void> {
    const before = shown();
    return list.pipe(
      map((memberships) => {
        const listed = new Set(memberships.map(({ id }) => id));
        const gone = new Set(shown().filter((member) => !listed.has(member.id) && before.includes(member)));
        this.members.update((members) => members.filter((member) => !gone.has(member)));
        this.add(memberships);
      }),
    );
  }

  private add(memberships: Membership[]): void {
    const known = new Map(this.members().map((member) => [member.id, member]));
    for (const membership of memberships) {
      known.get(membership.id)?.takeListed(membership);
      if (!known.has(membership.id)) known.set(membership.id, this.memberOf(membership));
    }
    this.members.set([...known.values()]);
  }

  private memberOf(membership: Membership): RosterMember {
    return runInInjectionContext(this.injector, () => new RosterMember(this.team.token, membership));
  }
}

/*
 * Keeps one RosterMember per id in a single signal, from which the active and inactive lists are
 * filtered. Two reads fetch those lists, and their results are merged into the members instead of
 * replacing them, so objects held by rows stay the same. Events for this team add members or start
 * another reading. Members who are added or dropped while a list is on its way take precedence
 * over that list.
 */
import { Injectable, Injector, computed, inject, runInInjectionContext, signal } from '@angular/core';
import { Observable, map } from 'rxjs';
import { listenTo } from '../core/events/application-events';
import { read } from '../core/loading/read';
import { Membership } from '../team/members/membership';
import { MembershipRepository } from '../team/members/membership-repository';
import { TeamStore } from '../team/team-store';
import { RosterMember } from './roster-member';

/** The open team's members, as the screens of its players page share them. */
@Injectable()
export class RosterStore {
  private readonly repository = inject(MembershipRepository);

  /**
   * Kept for memberOf, which creates members long after construction, when there is no injection
   * context of its own.
   */
  private readonly injector = inject(Injector);
  private readonly team = inject(TeamStore);

  /**
   * A member whose stored status changes moves between the two lists below by the filters alone.
   */
  private readonly members = signal<readonly RosterMember[]>([]);
  /** In their order. A list that was asked for before may still name them. */
  private readonly removed: number[] = [];
  /** Without the signed-in person's own memberships. */
  readonly active = computed(() => this.members().filter((member) => !member.isInactive()));
  readonly inactive = computed(() => this.members().filter((member) => member.isInactive()));

  /**
   * The result lands in members, so this read itself holds no list, just the course of the
   * loading.
   */
  readonly activeList = read({
    stream: () => this.takeOver(this.repository.active(this.team.token), this.active),
  });
  /** Only managers see the inactive members. */
  readonly inactiveList = read({
    // Turns false into undefined, so that without the manager role there are no params to read
    // with.
    params: () => this.team.isManager() || undefined,
    stream: () => this.takeOver(this.repository.inactive(this.team.token), this.inactive),
  });

  readonly positionChoices = computed(() => this.team.positions.value().map(({ name }) => ({ value: name, name })));

  constructor() {
    const { token } = this.team;
    // This event brings the membership along, so no request is needed. The bulk event names just
    // the team, so the list is read again.
    listenTo('qz.team.membership.added', ({ team, membership }) => team === token && this.add([membership]));
    listenTo('qz.team.membership.bulkAdded', (team) => team === token && this.activeList.reload());
    listenTo('updateMemberships', (team) => team === token && this.team.refreshMemberships());
    for (const change of ['changedType', 'activated', 'deactivated'] as const) {
      listenTo(`qz.team.membership.${change}`, (team) => team === token && this.team.refreshMemberships());
    }
  }

  /** Undefined for the signed-in person's own memberships. */
  find(id: number): RosterMember | undefined {
    return this.members().find((member) => member.id === id);
  }

  /**
   * Noting the id keeps a list that is still on its way from bringing the member back.
   */
  drop(member: RosterMember): void {
    this.removed.push(member.id);
    this.members.update((members) => members.filter((one) => one !== member));
  }

  /** Updates the members from a list. Those who joined or left while it was read stay as they are now. */
  private takeOver(list: Observable<Membership[]>, shown: () => readonly RosterMember[]): Observable<void> {
    const before = shown();
    // Marks where later removals begin. If 4 was removed before and 9 during the reading, the
    // slice from 1 gives 9 alone, and only 9 is kept out.
    const removedBefore = this.removed.length;
    return list.pipe(
      map((memberships) => {
        const listed = new Set(memberships.map(({ id }) => id));
        const removed = this.removed.slice(removedBefore);
        // Drops members who were shown at the start, still are, and aren't listed. With 1 and 2 at
        // the start, 3 added meanwhile and a list of just 2, member 1 goes and 3 stays. One who
        // has moved to the other list meanwhile is no longer shown here and stays too.
        const gone = new Set(shown().filter((member) => !listed.has(member.id) && before.includes(member)));
        this.members.update((members) => members.filter((member) => !gone.has(member)));
        this.add(memberships.filter(({ id }) => !removed.includes(id)));
      }),
    );
  }

  /**
   * Known members are updated in place and keep their position, new ones go to the end. An id that
   * comes twice still makes one member.
   */
  private add(memberships: Membership[]): void {
    const known = new Map(this.members().map((member) => [member.id, member]));
    for (const membership of memberships) {
      const member = known.get(membership.id);
      if (member) member.takeListed(membership);
      else known.set(membership.id, this.memberOf(membership));
    }
    this.members.set([...known.values()]);
  }

  private memberOf(membership: Membership): RosterMember {
    // RosterMember calls inject in its field initializers, which would throw without this context.
    return runInInjectionContext(this.injector, () => new RosterMember(this.team.token, membership));
  }
}

import { computed, inject } from '@angular/core';
import { Read, readList } from '../../core/loading/read';
import { TeamStore } from '../team-store';
import { Membership } from './membership';
import { MembershipRepository } from './membership-repository';
import { isInactive } from './membership-statuses';

/** The team's active members, and after them the person's own places, which the service's list leaves out. */
export function readActiveMembers(team: TeamStore): Read<Membership[]> {
  const repository = inject(MembershipRepository);
  const others = readList(() => repository.active(team.token));
  const isListed = (own: Membership) => others.value().some(({ id }) => id === own.id);
  const own = () => team.memberships().filter((place) => !isInactive(place) && !isListed(place));
  return { ...others, value: computed(() => (others.isKnown() ? [...others.value(), ...own()] : [])) };
}

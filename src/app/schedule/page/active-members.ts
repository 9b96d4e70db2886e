import { inject } from '@angular/core';
import { map } from 'rxjs';
import { Read, read } from '../../core/loading/read';
import { Membership } from '../../roster/membership';
import { MembershipRepository } from '../../roster/membership-repository';
import { isInactive } from '../../roster/membership-statuses';
import { TeamStore } from '../../team/team-store';

/** The team's members in the service's order, and then the person's own places, which its list leaves out. */
export function readActiveMembers(): Read<Membership[]> {
  const team = inject(TeamStore);
  const repository = inject(MembershipRepository);
  const withOwn = (others: Membership[]) => [
    ...others,
    ...team.memberships().filter((own) => !isInactive(own) && !others.some(({ id }) => id === own.id)),
  ];
  return read({ stream: () => repository.active(team.token).pipe(map(withOwn)), defaultValue: [] });
}

/*
 * Sorts members into classes by their status. The small tests each look at one membership, while
 * playerGroups ties the class names used elsewhere to statuses, and isInGroups compares by those
 * names.
 */
import type { Membership } from '../../src/app/team/members/membership';
import { MembershipStatusValues, isCoach, isPlayer } from '../../src/app/team/members/membership-statuses';

const { FULLTIME, SPARE, COACH, INACTIVE, DELETED } = MembershipStatusValues;

export const isFullTime = ({ status }: Membership): boolean => status === FULLTIME;
export const isSpare = ({ status }: Membership): boolean => status === SPARE;
export const isDeleted = ({ status }: Membership): boolean => status === DELETED;
export const isActive = (member: Membership): boolean => isPlayer(member) || isCoach(member);

/** The classes as fees and duties name them, with the status that each stands for. */
export const playerGroups = [
  { name: 'Full-Time', status: FULLTIME },
  { name: 'Spare', status: SPARE },
  { name: 'Coach', status: COACH },
  { name: 'Inactive', status: INACTIVE },
];

/**
 * A status without a class, such as DELETED, leaves own undefined and matches no named group; an
 * empty list of groups matches nobody.
 */
export function isInGroups(member: Membership, groups: { name: string }[]): boolean {
  const own = playerGroups.find(({ status }) => status === member.status);
  return groups.some(({ name }) => name === own?.name);
}

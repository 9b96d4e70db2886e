import { Membership } from './membership';

/** What a membership's status is called. A coach's has no name here: screens write "Coach" themselves. */
export const MembershipStatuses: Record<number, string | undefined> = {
  0: 'Inactive',
  1: 'Full-time',
  2: 'Spare',
  3: 'Deleted',
};

export const MembershipStatusValues = { INACTIVE: 0, FULLTIME: 1, SPARE: 2, DELETED: 3, COACH: 4 } as const;

export const isCoach = ({ status }: Pick<Membership, 'status'>): boolean => status === MembershipStatusValues.COACH;

/** The service sends a status as a number, and in places as its digit. */
export const isInactive = ({ status }: Pick<Membership, 'status'>): boolean =>
  Number(status) === MembershipStatusValues.INACTIVE;

/** Players are asked whether they come to an event, unlike coaches and inactive members. */
export const isPlayer = ({ status }: Pick<Membership, 'status'>): boolean =>
  [MembershipStatusValues.FULLTIME, MembershipStatusValues.SPARE].some((value) => value === Number(status));

/** The states of someone's application to join a team. */
export const PendingMembershipStates: Record<number, string | undefined> = {
  0: 'processing',
  1: 'rejected',
  2: 'blocked',
  3: 'accepted',
  4: 'cancelled',
};

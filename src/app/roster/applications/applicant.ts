/*
 * Turns a stored application into the values that a manager can correct, and keeps the secondary
 * position in step with the primary one.
 */
import { PendingMembership } from '../../discovery/team-application-repository';
import { ANY_POSITION } from '../../team/members/membership';
import { MembershipStatusValues } from '../../team/members/membership-statuses';

/** What an application says of a person, as a manager may correct it. */
export interface Applicant {
  name: string;
  jersey?: string | null;
  status: number;
  primaryPosition?: string;
  secondaryPosition?: string;
}

/**
 * A status that is missing, 0 or not a number becomes Full-time. Priority 0 marks the primary
 * position and 1 the secondary; other priorities are passed over. With Goalie at priority 1 alone,
 * the primary position stays undefined, which tells "none chosen" from "any".
 */
export function applicantOf({ name, user, status, positions }: PendingMembership): Applicant {
  const applicant: Applicant = {
    name: name ?? '',
    jersey: user?.jersey,
    status: Number(status) || MembershipStatusValues.FULLTIME,
  };
  if (!positions?.length) return withPrimary(applicant, ANY_POSITION);
  return positions.reduce((soFar, { name: position, priority }) => {
    if (priority === 0) return withPrimary(soFar, position);
    return priority === 1 ? { ...soFar, secondaryPosition: position } : soFar;
  }, applicant);
}

/** Someone who plays in any position has no second one. */
export function withPrimary(applicant: Applicant, primaryPosition: string): Applicant {
  // Wing with Goalie second stays as it is; changing the primary to any position drops Goalie.
  const second = primaryPosition === ANY_POSITION ? undefined : applicant.secondaryPosition;
  return { ...applicant, primaryPosition, secondaryPosition: second || ANY_POSITION };
}

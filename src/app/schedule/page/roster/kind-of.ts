import { Membership } from '../../../team/members/membership';
import { MembershipStatusValues } from '../../../team/members/membership-statuses';

/** An event's roster knows only these two. */
export const kindOf = ({ status }: Membership): string =>
  Number(status) === MembershipStatusValues.FULLTIME ? 'Full-time' : 'Spare';

import { Membership } from '../../../roster/membership';
import { MembershipStatusValues } from '../../../roster/membership-statuses';

/** An event's roster knows only these two. */
export const kindOf = ({ status }: Membership): string =>
  Number(status) === MembershipStatusValues.FULLTIME ? 'Full-time' : 'Spare';

import { Attendance, sortByStatus } from '../../../attendance/attendance';
import { Membership } from '../../../team/members/membership';

/** Comes after every number and every text. */
const LAST = '\uffff';

/** "12B" goes by 12; what doesn't begin with a number goes by its text. */
function jerseyNumber({ player_jersey_number: jersey }: Membership): number | string {
  const number = parseInt(jersey ?? '', 10);
  return Number.isNaN(number) ? jersey || LAST : number;
}

/** What each column of an event's roster is sorted by. */
export function rosterOrder(answerOf: (member: Membership) => Attendance | undefined) {
  const ifAnswered = (status: Attendance['status'], member: Membership) => {
    const answer = answerOf(member);
    return answer?.status === status ? answer : undefined;
  };
  return {
    name: (member: Membership) => member.player_name || LAST,
    jersey: jerseyNumber,
    position: (member: Membership) => ifAnswered('in', member)?.position_name || LAST,
    status: (member: Membership) => sortByStatus(answerOf(member)),
    rating: (member: Membership) => Number(member.rating) || LAST,
    invited: (member: Membership) => {
      const unanswered = ifAnswered('no response', member);
      return unanswered ? (unanswered.invited_users?.length ?? 0) : LAST;
    },
  };
}

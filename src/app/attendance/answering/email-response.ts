import { Answer, AttendanceStatuses } from '../attendance';

export interface EmailResponse {
  member_id: number;
  status: Answer;
}

/** The answer that an invitation's link gives for a member. */
export function emailResponse({ m, u, resp }: Record<string, string | null>): EmailResponse | undefined {
  const status = [AttendanceStatuses.IN, AttendanceStatuses.OUT].find((answer) => answer === resp);
  return m && u && status ? { member_id: parseInt(m, 10), status } : undefined;
}

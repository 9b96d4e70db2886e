export const AttendanceStatuses = { IN: 'in', OUT: 'out', NO_RESPONSE: 'no response' } as const;

export type Answer = typeof AttendanceStatuses.IN | typeof AttendanceStatuses.OUT;

/** One member's answer for one event. */
export interface Attendance {
  /** Absent until an answer is stored. */
  id?: number;
  event_id: number;
  team_token?: string;
  /** The place on the team that answers. */
  member_id: number;
  member_name: string | null;
  member_status?: number;
  member_type?: string;
  status: Answer | typeof AttendanceStatuses.NO_RESPONSE;
  /** What the member plays at this event, if they are in. */
  position_name?: string | null;
  can_respond_in: boolean;
  can_respond_out: boolean;
  can_not_respond_in_reason: string;
  can_not_respond_out_reason: string;
  /** One text for each account that was sent the invitation. */
  invited_users?: string[] | null;
}

/** The one reason that the client knows by its words: it takes the buttons away instead of locking them. */
export const MANAGER_ONLY_REASON = 'Only team managers can respond for other players.';

/** Sorts those who come before those who don't, and both before all others. */
export function sortByStatus(attendance?: Pick<Attendance, 'status'>): number {
  if (attendance?.status === AttendanceStatuses.IN) return 1;
  return attendance?.status === AttendanceStatuses.OUT ? 2 : 3;
}

export const AttendanceStatuses = { IN: 'in', OUT: 'out', NO_RESPONSE: 'no response' } as const;

export type Answer = typeof AttendanceStatuses.IN | typeof AttendanceStatuses.OUT;

/** One member's answer for one event. */
export interface Attendance {
  /** Absent until an answer is stored. */
  id?: number;
  event_id: number;
  /** The place on the team that answers. */
  member_id: number;
  member_name: string;
  status: Answer | typeof AttendanceStatuses.NO_RESPONSE;
  can_respond_in: boolean;
  can_respond_out: boolean;
  can_not_respond_in_reason: string;
  can_not_respond_out_reason: string;
}

import { ANY_POSITION, Membership } from '../../team/members/membership';
import { MembershipStatusValues, MembershipStatuses, isCoach } from '../../team/members/membership-statuses';

export type ColumnName =
  'manager' | 'name' | 'jersey' | 'class' | 'primary' | 'secondary' | 'rating' | 'actions' | 'more';

export interface RosterColumn {
  name: ColumnName;
  title: string;
  /** How wide the table must be to show it, in pixels; narrower ones list it below the row. */
  from: number;
  /** Its share of the table's width. */
  width: string;
}

export const rosterColumns: RosterColumn[] = [
  { name: 'manager', title: 'Manager', from: 760, width: '88px' },
  { name: 'name', title: 'Name', from: 0, width: 'minmax(0, 2.5fr)' },
  { name: 'jersey', title: 'Jersey', from: 520, width: '76px' },
  { name: 'class', title: 'Class', from: 760, width: 'minmax(0, 1fr)' },
  { name: 'primary', title: 'Primary Position', from: 760, width: 'minmax(0, 1.45fr)' },
  { name: 'secondary', title: 'Secondary Position', from: 960, width: 'minmax(0, 1.45fr)' },
  { name: 'rating', title: 'Rating', from: 960, width: '68px' },
  { name: 'actions', title: 'Actions', from: 760, width: '120px' },
];

/** Ends rows that have no room for all columns: it opens the list of the others. */
export const moreColumn: RosterColumn = { name: 'more', title: 'More', from: 0, width: '48px' };

/** The word for a member's status; nothing for those that no screen shows. */
export function statusName(status: number): string {
  if (Number(status) === MembershipStatusValues.DELETED) return '';
  return Number(status) === MembershipStatusValues.COACH ? 'Coach' : (MembershipStatuses[status] ?? '');
}

/** The number that a jersey begins with. Those without one come first: first texts, then empty ones. */
function jerseyNumber(jersey: string | null | undefined): number {
  if (!jersey) return 0;
  const number = Number.parseInt(jersey, 10);
  return Number.isNaN(number) ? -1 : number;
}

const NOT_RATED = 6;

export const sortValues: Record<
  Exclude<ColumnName, 'actions' | 'more'>,
  (membership: Membership) => string | number
> = {
  manager: ({ is_manager }) => Number(is_manager),
  name: ({ player_name }) => player_name ?? '',
  jersey: ({ player_jersey_number }) => jerseyNumber(player_jersey_number),
  class: ({ status }) => status,
  primary: ({ primary_position }) => primary_position ?? '',
  secondary: ({ secondary_position }) => secondary_position ?? '',
  rating: ({ rating }) => rating || NOT_RATED,
};

/** What a search looks through: the texts that the row shows. */
export function searchText(membership: Membership): string {
  const { player_name, is_manager, player_jersey_number, primary_position, secondary_position, rating } = membership;
  const ofPlayers = isCoach(membership) ? [] : [player_jersey_number, primary_position, secondary_position, rating];
  return [player_name, is_manager ? 'Manager' : '', statusName(membership.status), ...ofPlayers].join(' ');
}

export const hasNoPrimary = ({ primary_position }: Membership): boolean => primary_position === ANY_POSITION;

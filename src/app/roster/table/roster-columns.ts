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
  /** What the column shows of a member. The search uses it too. */
  text?: (membership: Membership) => string | number;
  /** What it sorts by. */
  order?: (membership: Membership) => string | number;
}

const NOT_RATED = 6;

/** The columns of the roster. Players see their texts; `MemberField` gives managers fields for them. */
export const rosterColumns: RosterColumn[] = [
  {
    name: 'manager',
    title: 'Manager',
    from: 760,
    width: '88px',
    text: ({ is_manager }) => (is_manager ? 'Manager' : ''),
    order: ({ is_manager }) => Number(is_manager),
  },
  {
    name: 'name',
    title: 'Name',
    from: 0,
    width: 'minmax(0, 2.5fr)',
    text: ({ player_name }) => player_name ?? '',
    order: ({ player_name }) => player_name ?? '',
  },
  {
    name: 'jersey',
    title: 'Jersey',
    from: 520,
    width: '76px',
    text: ofPlayers(({ player_jersey_number }) => player_jersey_number || '-'),
    order: ({ player_jersey_number }) => jerseyNumber(player_jersey_number),
  },
  {
    name: 'class',
    title: 'Class',
    from: 760,
    width: 'minmax(0, 1fr)',
    text: ({ status }) => statusName(status),
    order: ({ status }) => status,
  },
  {
    name: 'primary',
    title: 'Primary Position',
    from: 760,
    width: 'minmax(0, 1.45fr)',
    text: ofPlayers(({ primary_position }) => primary_position ?? ''),
    order: ({ primary_position }) => primary_position ?? '',
  },
  {
    name: 'secondary',
    title: 'Secondary Position',
    from: 960,
    width: 'minmax(0, 1.45fr)',
    text: ofPlayers(({ secondary_position }) => secondary_position ?? ''),
    order: ({ secondary_position }) => secondary_position ?? '',
  },
  {
    name: 'rating',
    title: 'Rating',
    from: 960,
    width: '68px',
    text: ofPlayers(({ rating }) => rating ?? ''),
    order: ({ rating }) => rating || NOT_RATED,
  },
  { name: 'actions', title: 'Actions', from: 760, width: '120px' },
];

/** The last column when others have no room. It opens the list of those. */
export const moreColumn: RosterColumn = { name: 'more', title: 'More', from: 0, width: '48px' };

/** A text that coaches don't have. */
function ofPlayers(text: (membership: Membership) => string | number): typeof text {
  return (membership) => (isCoach(membership) ? '-' : text(membership));
}

/** The word for a member's status; nothing for those that no screen shows. */
export function statusName(status: number): string {
  if (Number(status) === MembershipStatusValues.DELETED) return '';
  return Number(status) === MembershipStatusValues.COACH ? 'Coach' : (MembershipStatuses[status] ?? '');
}

/** The number that a jersey begins with, for sorting. Those without a number come first. */
function jerseyNumber(jersey: string | null | undefined): number {
  if (!jersey) return 0;
  const number = Number.parseInt(jersey, 10);
  return Number.isNaN(number) ? -1 : number;
}

/** What a search looks through: the texts that the row shows. */
export const searchText = (membership: Membership, columns: readonly RosterColumn[]): string =>
  columns.map(({ text }) => text?.(membership) ?? '').join(' ');

export const hasNoPrimary = ({ primary_position }: Membership): boolean => primary_position === ANY_POSITION;

/*
 * Describes the cells of a player's statistic as columns whose choices carry the change they make.
 * A new category also empties the position, as the old one need not apply to it.
 */
import { Read } from '../../core/loading/read';
import { Membership } from '../../team/members/membership';
import { MembershipStat, MembershipStatCategory } from '../membership-stat-repository';
import { ChoiceColumn, categoryColumn } from './stat-kind';

const NO_POSITION = 'No Position';

/** The columns for the player, the category and the position of a player's statistic. */
export function membershipColumns(
  players: Read<Membership[]>,
  categories: Read<MembershipStatCategory[]>,
): ChoiceColumn<MembershipStat>[] {
  return [
    {
      title: 'Player',
      text: (stat) => stat.membership_name,
      prompt: 'Select Membership',
      // Reads the players when called, so the columns can be built before the list has arrived.
      choices: (stat) =>
        players.value().map(({ id, player_name }) => ({
          name: player_name,
          isChosen: id === stat.membership_id,
          change: { membership_id: id },
        })),
    },
    categoryColumn(categories, (category): Partial<MembershipStat> => ({ category, position_name: '' })),
    {
      title: 'Position',
      text: (stat) => stat.position_name,
      none: NO_POSITION,
      // The empty choice comes first, so that a position can be taken away. If the category has
      // just Goalie and the statistic has no position, the choices are No Position, which is
      // chosen, and Goalie. A missing position_name counts as empty.
      choices: (stat) =>
        ['', ...(stat.category?.positions ?? [])].map((position_name) => ({
          name: position_name || NO_POSITION,
          isChosen: position_name === (stat.position_name ?? ''),
          change: { position_name },
        })),
    },
  ];
}

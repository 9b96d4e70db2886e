import { Properties } from '../../core/analytics/analytics';
import { Read } from '../../core/loading/read';
import { TeamEvent } from '../../team/events/event';
import { StatRecords } from '../stat-records';
import { StatCategory, TeamStat } from '../team-stat-repository';

export type StatEvent = Pick<TeamEvent, 'id' | 'start_time'>;

export interface Choice<T> {
  name: string | null;
  isChosen: boolean;
  /** How this choice changes the statistic. */
  change: Partial<T>;
}

/** A column of the history that is edited by choosing from a list. */
export interface ChoiceColumn<T> {
  title: string;
  /** What is shown, sorted and searched. */
  text(stat: T): string | null | undefined;
  /** Shown if there is no text. */
  none?: string;
  /** The first entry of the choice, which can't be chosen. */
  prompt?: string;
  choices(stat: T): Choice<T>[];
}

/** The texts that differ between the team's and the players' statistics. */
export interface StatWording {
  addTitle: string;
  instruction: string;
  dateLabel: string;
  /** What screen readers call "Add". */
  addLabel: string;
  noCategories: string;
  historyTitle: string;
  /** What the values in the history are used for. */
  subject: string;
  valuePlaceholder: string;
  rowName: string;
}

/** All that differs between the team's and the players' statistics. */
export interface StatKind<T extends TeamStat> {
  wording: StatWording;
  /** The state in which its categories are edited. */
  categoryEditor: string;
  /** What is sent for a value that was emptied. */
  noValue: '' | undefined;
  categories: Read<StatCategory[]>;
  stats: StatRecords<T>;
  columns: ChoiceColumn<T>[];
}

/** A row takes the whole category, with its name and its positions. */
export function categoryColumn<T extends TeamStat, C extends StatCategory>(
  categories: Read<C[]>,
  change: (category: C) => Partial<T>,
): ChoiceColumn<T> {
  return {
    title: 'Category',
    text: (stat) => stat.category?.name,
    prompt: 'Select Category',
    choices: (stat) =>
      categories
        .value()
        .map((one) => ({ name: one.name, isChosen: one.id === stat.category?.id, change: change(one) })),
  };
}

export const statProperties = (stat: TeamStat, event: StatEvent | undefined): Properties => ({
  'stat id': stat.id,
  'stat category name': stat.category?.name,
  'stat value': stat.value,
  'stat date': stat.date,
  'event id': stat.event_id || false,
  'post game report': event !== undefined,
});

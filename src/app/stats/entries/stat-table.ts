import { computed } from '@angular/core';
import { formatInZone } from '../../core/dates/dates';
import { remembered } from '../../core/tables/remembered';
import { TableView } from '../../core/tables/table-view';
import { TeamStat } from '../team-stat-repository';
import { StatKind } from './stat-kind';

/** The texts by which people may search a date: a long form, and the one that its cell shows. */
const SEARCHED_DATE = "EEE MMM dd yyyy HH:mm:ss 'GMT'xx EEE, MMM do, yyyy";

export function statTable<T extends TeamStat>({ stats, columns }: StatKind<T>, zone: string): TableView<T> {
  const rows = stats.list.value;
  const areNumbers = computed(() => rows().every(({ value }) => !Number.isNaN(Number(value ?? 0))));
  // Thousands of statistics share the dates of a few events.
  const timeOf = remembered(Date.parse);
  const dateText = remembered((date: string) => formatInZone(date, zone, SEARCHED_DATE));
  return new TableView<T>({
    rows,
    sorting: { column: 'date', isDescending: false },
    sortValues: {
      ...Object.fromEntries(columns.map(({ title, text }) => [title, text])),
      value: ({ value }) => (areNumbers() ? Number(value) : String(value ?? '')),
      date: ({ date }) => timeOf(date),
    },
    searchCells: [...columns.map(({ text }) => text), ({ value }) => value, ({ date }) => dateText(date)],
  });
}

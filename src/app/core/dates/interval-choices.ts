export type IntervalUnit = 'hours' | 'days' | 'weeks';

/** The units of reminder and notification intervals: the name is shown, the value stored. */
export const intervalChoices: { name: string; value: IntervalUnit }[] = [
  { name: 'Hours', value: 'hours' },
  { name: 'Days', value: 'days' },
  { name: 'Weeks', value: 'weeks' },
];

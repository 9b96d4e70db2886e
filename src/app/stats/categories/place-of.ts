import { StatCategory } from '../team-stat-repository';

/** The value by which categories are sorted. Those without an order come last. */
export const placeOf = (category: StatCategory | null): number =>
  Number(category?.list_order ?? Number.MAX_SAFE_INTEGER);

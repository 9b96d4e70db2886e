import { wireTime } from '../../../src/app/core/dates/dates';
import { atWallClock } from '../../../src/app/core/dates/wall-clock';
import type { TeamFile } from '../../club';

const QUARTERS = ['Winter', 'Spring', 'Summer', 'Fall'];

/** Half a year that is over, and the running one, which holds the example's games on any date. */
export function seasonsAroundToday(zone: string): TeamFile['seasons'] {
  const today = new Date();
  const day = (months: number, date: number) =>
    new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + months, date));
  return [-8, -2].map((months, index) => {
    const [first, last] = [day(months, 1), day(months + 6, 0)];
    return {
      id: index + 1,
      name: `${QUARTERS[Math.floor(first.getUTCMonth() / 3)]} ${first.getUTCFullYear()}`,
      start_date: wireTime(atWallClock(first, zone)),
      end_date: wireTime(atWallClock(last, zone)),
    };
  });
}

/** Totals are kept for all time and for each of the team's seasons. */
export const inSeason = (address: string, season: number | undefined): string =>
  season === undefined ? address : `${address}/seasons/${season}`;

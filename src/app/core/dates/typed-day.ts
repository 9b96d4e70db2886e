/** A day as people type it, such as 4/12/1986. */
export const TYPED_DAY = /^(\d\d?)\/(\d\d?)\/(\d{4})$/;

/** The service takes 4/12/1986 only as 04/12/1986. Any other text goes to it as typed. */
export const wireDay = (typed: string): string =>
  typed
    .trim()
    .replace(TYPED_DAY, (_, month: string, day: string, year: string) =>
      [month.padStart(2, '0'), day.padStart(2, '0'), year].join('/'),
    );

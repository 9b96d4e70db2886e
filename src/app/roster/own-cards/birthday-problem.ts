/** What is wrong with a birthday as it was typed, if anything. */
export function birthdayProblem(text: string): string | undefined {
  const [, month, day, year] = (/^(\d\d)\/(\d\d)\/(\d{4})$/.exec(text) ?? []).map(Number);
  if (new Date(year, month - 1, day).getMonth() !== month - 1) return 'Invalid Date. Please use format MM/DD/YYYY.';
  if (year < 1900 || year > new Date().getFullYear()) return 'Please choose a year between 1900 and the current year.';
  return undefined;
}

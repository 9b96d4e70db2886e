/** One day's weather. */
export interface Forecast {
  /** "07 Mar 2027" */
  date: string;
  /** Chooses the icon. */
  code: string;
  text: string;
  high: string;
  low: string;
}

export interface WeatherAnswer {
  query?: { results?: { channel?: { item?: { forecast?: Forecast[] } } } | null };
}

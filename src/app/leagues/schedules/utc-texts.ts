import { wireTime } from '../../core/dates/dates';
import { LeagueEvent } from '../../schedule/import/rows/event-rules';

/** The service takes a league's times to the second only. */
export function withUtcTexts(event: LeagueEvent): LeagueEvent<string> {
  const utcText = (time: Date) => wireTime(time).replace(/\.\d+Z$/, 'Z');
  return { ...event, start_time: utcText(event.start_time), end_time: utcText(event.end_time) };
}

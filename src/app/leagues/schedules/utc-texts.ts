import { wireTime } from '../../core/dates/dates';
import { LeagueEvent } from '../../schedule/import/rows/event-rules';

/** Writes the times without milliseconds, as the service wants them for a league. */
export function withUtcTexts(event: LeagueEvent): LeagueEvent<string> {
  const utcText = (time: Date) => wireTime(time).replace(/\.\d+Z$/, 'Z');
  return { ...event, start_time: utcText(event.start_time), end_time: utcText(event.end_time) };
}

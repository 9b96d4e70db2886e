/*
 * Chooses which of three requests supplies the statistics and repeats the choice whenever the
 * event or the season changes. An event wins over a season, and with neither the whole list is
 * read. The caller passes the three requests as one object and must call from an injection
 * context, because the team's token is injected here.
 */
import { computed, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { Read, read } from '../../core/loading/read';
import { RecordList } from '../../core/requests/record-list';
import { TeamStore } from '../../team/team-store';
import { injectSeason } from '../team-season-select';
import { TeamStat } from '../team-stat-repository';
import { StatEvent } from './stat-kind';

interface Lists<T extends TeamStat> {
  stats(token: string): RecordList<T>;
  seasonStats(token: string, season: number): Observable<T[]>;
  eventStats(token: string, event: number): Observable<T[]>;
}

/** The statistics of the event if there is one, else those of the chosen season, else all. */
export function readStats<T extends TeamStat>(lists: Lists<T>, event: () => StatEvent | undefined): Read<T[]> {
  const { token } = inject(TeamStore);
  const season = injectSeason();
  // Narrowed to the id, so another event object with the same id doesn't count as a change.
  const eventId = computed(() => event()?.id);
  return read({
    params: () => ({ event: eventId(), season: season()?.id }),
    stream: ({ params }) => {
      if (params.event) return lists.eventStats(token, params.event);
      return params.season ? lists.seasonStats(token, params.season) : lists.stats(token).all();
    },
    defaultValue: [],
  });
}

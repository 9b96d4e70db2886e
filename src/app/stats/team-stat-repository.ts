/*
 * Describes team statistics and their categories as the service exchanges them, and requests them.
 * Categories and statistics come as a RecordList, through which they can also be changed; the
 * totals, the latest entry and the lists by season or event are plain observables for reading.
 * Callers pass the team's token each time, so the one root instance isn't tied to a team.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { RecordList } from '../core/requests/record-list';
import { Repository } from '../core/requests/repository';
import { inSeason } from '../team/seasons/in-season';

/** A measure in which results are counted. */
export interface StatCategory {
  id: number;
  name: string;
  abbreviation: string;
  /** 0 adds the values up, 1 averages them. */
  type: 0 | 1;
  list_order?: number | string | null;
}

/** One value in a category, dated by a day or by the event that it was recorded for. */
export interface TeamStat {
  id: number;
  /**
   * The id is all that is sure to be there: name and type may be missing, and the category itself
   * can be null.
   */
  category: (Pick<StatCategory, 'id'> & Partial<StatCategory>) | null;
  value?: string | number | null;
  date: string;
  event_id?: number | null;
  event_title?: string | null;
}

export interface TeamStatCategoryTotal {
  statCategory: StatCategory | null;
  totalValue?: number | null;
  totalCount?: number | null;
}

@Injectable({ providedIn: 'root' })
export class TeamStatRepository extends Repository {
  categories(token: string): RecordList<StatCategory> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/team_stat_categories`);
  }

  /**
   * An undefined season asks for the totals of all time.
   */
  totals(token: string, season: number | undefined): Observable<TeamStatCategoryTotal[]> {
    return this.server.get(inSeason(this.api`/api/v1/teams/${token}/team_stat_categories/totals`, season)).list();
  }

  stats(token: string): RecordList<TeamStat> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/team_stats`);
  }

  seasonStats(token: string, season: number): Observable<TeamStat[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/team_stats/seasons/${season}`).list();
  }

  eventStats(token: string, event: number): Observable<TeamStat[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/team_stats/events/${event}`).list();
  }

  /**
   * An empty object may come in place of a record, hence Partial: test a field such as date before
   * using the rest.
   */
  latest(token: string, season: number | undefined): Observable<Partial<TeamStat>> {
    return this.server.get(inSeason(this.api`/api/v1/teams/${token}/team_stats/latest`, season)).recordOrEmpty();
  }
}

import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { RecordList, injectRecordLists } from '../core/requests/record-list';

/** A measure in which results are counted. */
export interface StatCategory {
  id: number;
  name: string;
  abbreviation: string;
  /** 0 adds the values up, 1 averages them. */
  type: 0 | 1;
  list_order?: number | null;
}

export interface TeamStat {
  id: number;
  category: Pick<StatCategory, 'id'> & Partial<StatCategory>;
  value: string;
  date: string;
  event_id?: number | null;
  event_title?: string;
}

export interface TeamStatCategoryTotal {
  statCategory: StatCategory;
  totalValue?: number | null;
  totalCount?: number | null;
}

@Injectable({ providedIn: 'root' })
export class TeamStatRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  categories(token: string): RecordList<StatCategory> {
    return this.lists(this.api`/api/v1/teams/${token}/team_stat_categories`);
  }

  totals(token: string): Observable<TeamStatCategoryTotal[]> {
    return this.http.get<TeamStatCategoryTotal[]>(this.api`/api/v1/teams/${token}/team_stat_categories/totals`);
  }

  seasonTotals(token: string, season: number): Observable<TeamStatCategoryTotal[]> {
    return this.http.get<TeamStatCategoryTotal[]>(
      this.api`/api/v1/teams/${token}/team_stat_categories/totals/seasons/${season}`,
    );
  }

  stats(token: string): RecordList<TeamStat> {
    return this.lists(this.api`/api/v1/teams/${token}/team_stats`);
  }

  seasonStats(token: string, season: number): Observable<TeamStat[]> {
    return this.http.get<TeamStat[]>(this.api`/api/v1/teams/${token}/team_stats/seasons/${season}`);
  }

  eventStats(token: string, event: number): Observable<TeamStat[]> {
    return this.http.get<TeamStat[]>(this.api`/api/v1/teams/${token}/team_stats/events/${event}`);
  }

  latest(token: string): Observable<TeamStat> {
    return this.http.get<TeamStat>(this.api`/api/v1/teams/${token}/team_stats/latest`);
  }

  latestBySeason(token: string, season: number): Observable<TeamStat> {
    return this.http.get<TeamStat>(this.api`/api/v1/teams/${token}/team_stats/latest/seasons/${season}`);
  }
}

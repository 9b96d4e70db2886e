import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { RecordList, injectRecordLists } from '../core/requests/record-list';
import { StatCategory } from './team-stat-repository';

export interface MembershipStatCategory extends StatCategory {
  /** The names of the positions it is kept for; empty for all of them. */
  positions: string[];
}

export interface MembershipStat {
  id: number;
  membership_id: number;
  membership_name?: string;
  category: MembershipStatCategory;
  position_name?: string;
  value: string | number;
  date: string;
  event_id?: number | null;
  event_title?: string;
}

/** One player's figures, each under its category's abbreviation. */
export interface MembershipStatCategoryTotal {
  name: string;
  GP?: number | null;
  [abbreviation: string]: string | number | null | undefined;
}

@Injectable({ providedIn: 'root' })
export class MembershipStatRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  categories(token: string): RecordList<MembershipStatCategory> {
    return this.lists(this.api`/api/v1/teams/${token}/membership_stat_categories`);
  }

  totals(token: string): Observable<MembershipStatCategoryTotal[]> {
    return this.http.get<MembershipStatCategoryTotal[]>(
      this.api`/api/v1/teams/${token}/membership_stat_categories/totals`,
    );
  }

  seasonTotals(token: string, season: number): Observable<MembershipStatCategoryTotal[]> {
    return this.http.get<MembershipStatCategoryTotal[]>(
      this.api`/api/v1/teams/${token}/membership_stat_categories/totals/seasons/${season}`,
    );
  }

  stats(token: string): RecordList<MembershipStat> {
    return this.lists(this.api`/api/v1/teams/${token}/membership_stats`);
  }

  seasonStats(token: string, season: number): Observable<MembershipStat[]> {
    return this.http.get<MembershipStat[]>(this.api`/api/v1/teams/${token}/membership_stats/seasons/${season}`);
  }

  eventStats(token: string, event: number): Observable<MembershipStat[]> {
    return this.http.get<MembershipStat[]>(this.api`/api/v1/teams/${token}/membership_stats/events/${event}`);
  }
}

/*
 * Gives access to the players' statistics, their categories and their totals on the server, all
 * under the team's token. Categories and the full list of statistics come as a RecordList, while
 * the lists for a season or an event and the totals are plain reads. The three methods for
 * statistics have the shape that readStats() expects.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { RecordList } from '../core/requests/record-list';
import { Repository } from '../core/requests/repository';
import { inSeason } from '../team/seasons/in-season';
import { StatCategory, TeamStat } from './team-stat-repository';

export interface MembershipStatCategory extends StatCategory {
  /** The names of the positions it is kept for; empty for all of them. */
  positions?: string[] | null;
}

/**
 * Adds the player to what a team's statistic holds and narrows the category to one that knows its
 * positions.
 */
export interface MembershipStat extends TeamStat {
  membership_id: number;
  membership_name?: string | null;
  category: MembershipStatCategory | null;
  position_name?: string | null;
}

/** One player's figures, each under its category's abbreviation. */
export interface MembershipStatCategoryTotal {
  name: string | null;
  GP?: number | null;
  /**
   * Has to allow strings too, because `name` falls under this signature as well.
   */
  [abbreviation: string]: string | number | null | undefined;
}

@Injectable({ providedIn: 'root' })
export class MembershipStatRepository extends Repository {
  categories(token: string): RecordList<MembershipStatCategory> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/membership_stat_categories`);
  }

  /**
   * The season may be undefined; inSeason() gets it either way and makes the address.
   */
  totals(token: string, season: number | undefined): Observable<MembershipStatCategoryTotal[]> {
    return this.server.get(inSeason(this.api`/api/v1/teams/${token}/membership_stat_categories/totals`, season)).list();
  }

  stats(token: string): RecordList<MembershipStat> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/membership_stats`);
  }

  seasonStats(token: string, season: number): Observable<MembershipStat[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/membership_stats/seasons/${season}`).list();
  }

  eventStats(token: string, event: number): Observable<MembershipStat[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/membership_stats/events/${event}`).list();
  }
}

/*
 * Fetches what leagues offer for import in two steps: first the nested list of all leagues with
 * their schedules, then one schedule with its events by division and team.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../../core/requests/repository';
import { ImportedEvent } from '../../../team/events/event-repository';

/**
 * The type promises a value for any name, but at run time a name that isn't there gives undefined.
 */
export type ByName<T> = Record<string, T>;

export interface ImportableLeague {
  id: number;
  schedules?: { name: string; serialized_name: string }[] | null;
}

/** By country, province or state, city and league. */
export type ImportableLeagueScheduleList = ByName<ByName<ByName<ByName<ImportableLeague>>>>;

/** By division and team. */
export type ImportableLeagueSchedule = ByName<ByName<ImportedEvent<string>[]>>;

/** The schedules that leagues have published, as teams see them. */
@Injectable({ providedIn: 'root' })
export class ImportableLeagueScheduleRepository extends Repository {
  getImportableLeagueScheduleList(): Observable<ImportableLeagueScheduleList> {
    return this.server.get(this.api`/api/v1/leagues/importable-schedules-list`).recordOrEmpty();
  }

  /**
   * Takes the `id` of an `ImportableLeague` and the `serialized_name` of one of its schedules, not
   * the `name` that people see.
   */
  getImportableLeagueSchedule(leagueId: number, serializedName: string): Observable<ImportableLeagueSchedule> {
    return this.server
      .get(this.api`/api/v1/leagues/${leagueId}/importable-schedules/${serializedName}`)
      .recordOrEmpty();
  }
}

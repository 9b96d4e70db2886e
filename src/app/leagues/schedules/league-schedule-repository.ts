/*
 * Lists, reads, uploads and deletes the schedules of a league. Each address starts from the
 * league's numeric `id`, and a single schedule is found below it by `serialized_name`, not by its
 * display name.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';
import { LeagueEvent } from '../../schedule/import/rows/event-rules';
import { League } from '../league';
import { withUtcTexts } from './utc-texts';

/** A schedule that a league has uploaded. It can be deleted, but not changed. */
export interface LeagueSchedule {
  /** Different for each of a league's schedules. */
  name: string;
  /** Its key in addresses. */
  serialized_name: string;
  created_at: string;
  /**
   * May be missing or null, so callers need a league of their own to fall back on.
   */
  league?: League | null;
}

@Injectable({ providedIn: 'root' })
export class LeagueScheduleRepository extends Repository {
  getLeagueSchedulesForLeague({ id }: League): Observable<LeagueSchedule[]> {
    return this.server.get(this.api`/api/v1/leagues/${id}/schedules`).list();
  }

  getLeagueSchedule({ id }: League, serializedName: string): Observable<LeagueSchedule> {
    return this.server.get(this.api`/api/v1/leagues/${id}/schedules/${serializedName}`).record();
  }

  /**
   * Uses only the schedule's key, so the events come from a separate request and are not part of
   * the schedule.
   */
  getLeagueScheduleEvents({ id }: League, { serialized_name }: LeagueSchedule): Observable<LeagueEvent<string>[]> {
    return this.server.get(this.api`/api/v1/leagues/${id}/schedules/${serialized_name}/events`).list();
  }

  /**
   * Passes each event through `withUtcTexts` into a new array before posting, and leaves the
   * caller's list as it is. An undefined `name` drops out of the JSON body.
   */
  save({ id }: League, events: readonly LeagueEvent[], name: string | undefined): Observable<LeagueSchedule> {
    const body = { events: events.map(withUtcTexts), schedule_name: name };
    return this.server.post(this.api`/api/v1/leagues/${id}/schedules`, body).record();
  }

  delete({ id }: League, { serialized_name = '' }: LeagueSchedule): Observable<void> {
    return this.server.delete(this.api`/api/v1/leagues/${id}/schedules/${serialized_name}`);
  }
}

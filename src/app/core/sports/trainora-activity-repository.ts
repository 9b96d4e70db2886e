/*
 * Reads the training library's sports from the service, as a whole list or one by its short name.
 * Both paths run through `withDivisions`, so a record without divisions, or with null there,
 * reaches callers with an empty array, and they can filter `trainora_divisions` without a check.
 */
import { Injectable } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Repository } from '../requests/repository';
import { TrainoraActivity } from './trainora-activity';

@Injectable({ providedIn: 'root' })
export class TrainoraActivityRepository extends Repository {
  getActivities(): Observable<TrainoraActivity[]> {
    const sports = this.server.get(this.api`/api/v1/trainora/activities`).list<TrainoraActivity>();
    return sports.pipe(map((all) => all.map(withDivisions)));
  }

  getActivityByShortName(shortName: string): Observable<TrainoraActivity> {
    const sport = this.server.get(this.api`/api/v1/trainora/activities/${shortName}`).record<TrainoraActivity>();
    return sport.pipe(map(withDivisions));
  }
}

/** The service may leave out a list that has no entries. */
const withDivisions = (sport: TrainoraActivity): TrainoraActivity => ({
  ...sport,
  trainora_divisions: sport.trainora_divisions ?? [],
});

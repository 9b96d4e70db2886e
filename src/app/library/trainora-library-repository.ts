import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { MediaPlace, PlanPlace, TrainoraMediaItem, TrainoraPracticePlan } from './library-item';

/** The library's media and plans. Visitors may read them too. */
@Injectable({ providedIn: 'root' })
export class TrainoraLibraryRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  getMediaForActivity(activity: string, category: string, filter: string): Observable<TrainoraMediaItem[]> {
    return this.server.get(this.api`/api/v1/trainora/library/media/${activity}/${category}/${filter}`).list();
  }

  getMediaItem({ activity, src_id }: MediaPlace): Observable<TrainoraMediaItem> {
    return this.server.get(this.api`/api/v1/trainora/library/media/${activity}/${src_id}`).record();
  }

  getPracticePlansForActivityAndDivision(activity: string, division: string): Observable<TrainoraPracticePlan[]> {
    return this.server.get(this.api`/api/v1/trainora/library/practice-plans/${activity}/${division}`).list();
  }

  getPracticePlan({ activity, division, src_id }: PlanPlace): Observable<TrainoraPracticePlan> {
    return this.server
      .get(this.api`/api/v1/trainora/library/practice-plans/${activity}/${division}/${src_id}`)
      .record();
  }
}

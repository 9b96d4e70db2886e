/*
 * Reads lists through named server routes and single records through paths written out here.
 * Plans, alone or in a list, also pass through `marks.renewed()` before the caller gets them;
 * media come as the server sends them.
 */
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../core/requests/repository';
import { ServerRouter } from '../core/requests/routes/server-router';
import { MediaPlace, PlanPlace, TrainoraMediaItem, TrainoraPracticePlan } from './library-item';
import { CompletionMarks } from './plans/completion-marks';

/** The library's media and plans. Visitors may read them too. */
@Injectable({ providedIn: 'root' })
export class TrainoraLibraryRepository extends Repository {
  private readonly router = inject(ServerRouter);
  private readonly marks = inject(CompletionMarks);

  getMediaForActivity(activity: string, category: string, filter: string): Observable<TrainoraMediaItem[]> {
    return this.server.get(this.router.generate('TrainoraLibraryMedia', { activity, category, filter })).list();
  }

  /**
   * The category and filter of the list aren't needed here: the activity and `src_id` find the
   * item.
   */
  getMediaItem({ activity, src_id }: MediaPlace): Observable<TrainoraMediaItem> {
    return this.server.get(this.api`/api/v1/trainora/library/media/${activity}/${src_id}`).record();
  }

  /**
   * The type is given to `list` explicitly, because the return type can't be inferred back through
   * `pipe`.
   */
  getPracticePlansForActivityAndDivision(activity: string, division: string): Observable<TrainoraPracticePlan[]> {
    return this.server
      .get(this.router.generate('TrainoraLibraryPracticePlans', { activity, division }))
      .list<TrainoraPracticePlan>()
      .pipe(this.marks.renewed());
  }

  /**
   * Unlike a media item, a plan is addressed with its section, the division.
   */
  getPracticePlan({ activity, division, src_id }: PlanPlace): Observable<TrainoraPracticePlan> {
    return this.server
      .get(this.api`/api/v1/trainora/library/practice-plans/${activity}/${division}/${src_id}`)
      .record<TrainoraPracticePlan>()
      .pipe(this.marks.renewed());
  }
}

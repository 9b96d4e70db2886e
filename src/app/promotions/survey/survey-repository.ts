import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Empty } from '../../core/requests/reply';
import { Repository } from '../../core/requests/repository';
import { UnaskedRecord } from '../../core/requests/unasked-record';

export interface Survey {
  id: number;
  title: string | null;
  description: string | null;
  /** The address of its form at an outside service. */
  url: string | null;
  is_embeddable: boolean;
}

/** Whether the signed-in person has seen the survey. */
export interface SurveyStatus {
  /** The service decides whether the survey is offered. */
  should_show_survey?: boolean;
  closed_at?: string;
}

@Injectable({ providedIn: 'root' })
export class SurveyRepository extends Repository {
  /** The current survey; without an id if there is none. */
  getCurrentSurvey(): Observable<Survey | Empty> {
    return this.server.get(this.api`/api/v1/surveys/current`).recordOrEmpty();
  }

  ownStatus(survey: number): UnaskedRecord<SurveyStatus> {
    return new UnaskedRecord(this.server, this.api`/api/v1/identity/self/survey-statuses/${survey}`);
  }
}

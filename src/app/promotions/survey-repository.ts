import { Injectable, inject } from '@angular/core';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { SingleRecord } from '../core/requests/single-record';

/** Where the signed-in person stands with a survey. */
export interface SurveyStatus {
  /** The service decides whether the survey is offered. */
  should_show_survey?: boolean;
  closed_at?: string;
}

@Injectable({ providedIn: 'root' })
export class SurveyRepository {
  private readonly api = injectApi();
  private readonly server = inject(Server);

  ownStatus(survey: number): SingleRecord<SurveyStatus> {
    return new SingleRecord(this.server, this.api`/api/v1/identity/self/survey-statuses/${survey}`);
  }
}

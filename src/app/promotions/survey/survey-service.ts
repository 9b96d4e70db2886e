/*
 * Asks for the current survey after sign-in, then for the person's own status, and opens the
 * dialog if that status says so. Closing the dialog saves the status with the time. These steps
 * form one subscription, so a sign-out stops whichever is under way.
 */
import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { EMPTY, Observable, Subscription, catchError, defer, filter, switchMap } from 'rxjs';
import { listenTo } from '../../core/events/application-events';
import { CurrentUser } from '../../identity/current-user';
import { Survey, SurveyRepository } from './survey-repository';

/** Shows the current survey to people who should see it. Failures show no message, as nobody asked for it. */
@Injectable({ providedIn: 'root' })
export class SurveyService {
  private readonly repository = inject(SurveyRepository);
  private readonly currentUser = inject(CurrentUser);
  private readonly injector = inject(Injector);
  /** The check for a survey. There is one for each sign-in. */
  private check: Subscription | undefined;

  constructor() {
    listenTo('qz.auth.currentuser.unloaded', () => {
      this.check?.unsubscribe();
      this.check = undefined;
    });
  }

  async initCurrentSurvey(): Promise<void> {
    if (!(await this.currentUser.isAuthenticated())) return;
    // A finished or failed check stays here, so later calls send nothing until a sign-out clears
    // it. As this comes after the await, two callers that waited together still share one request.
    this.check ??= this.repository
      .getCurrentSurvey()
      .pipe(
        filter((survey): survey is Survey => Boolean(survey.id)),
        switchMap((survey) => this.offer(survey)),
        catchError(() => EMPTY),
      )
      .subscribe();
  }

  private offer(survey: Survey): Observable<unknown> {
    const stored = this.repository.ownStatus(survey.id);
    return stored.get().pipe(
      filter((status) => Boolean(status.should_show_survey)),
      switchMap((status) =>
        this.showUntilClosed(survey).pipe(
          switchMap(() => stored.save({ ...status, closed_at: new Date().toISOString() })),
        ),
      ),
    );
  }

  private showUntilClosed(survey: Survey): Observable<unknown> {
    // The dialog's code is loaded on demand. When it arrives, the injection context of the caller
    // is gone, so the injector has to supply one.
    return defer(() => import('./survey-modal')).pipe(
      switchMap(({ openSurveyModal }) => runInInjectionContext(this.injector, () => openSurveyModal(survey))),
    );
  }
}

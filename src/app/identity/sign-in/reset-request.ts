import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { EMPTY, Observable, catchError, tap, throwError } from 'rxjs';
import * as AnalyticsEvents from '../../core/analytics/account-events';
import { Analytics } from '../../core/analytics/analytics';
import { Failure } from '../../core/failures/failure';
import { harmless } from '../../core/pipeline/request-options';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { formTask } from '../../core/tasks/task';

/** The request for a new password. It goes on while the page shows the sign-in again. */
export class ResetRequest {
  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly analytics = inject(Analytics);
  private readonly screen = inject(DestroyRef);

  readonly email = new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] });
  /** The address to which the service sends the e-mail. */
  readonly sentTo = signal<string | undefined>(undefined);
  readonly sending = formTask('The e-mail for your new password', 'sent', () => this.send(this.email.value));

  /** Refusals show no message, since that would tell anyone who has an account here. */
  private send(email: string): Observable<void> {
    return this.server
      .post(this.api`/api/v1/identity/insecure/reset-password`, { email }, { context: harmless() })
      .done()
      .pipe(
        takeUntilDestroyed(this.screen),
        tap(() => this.confirm(email)),
        catchError((failure: Failure) => (failure.kind === 'refused' ? EMPTY : throwError(() => failure))),
      );
  }

  private confirm(email: string): void {
    this.analytics.setForUserAtLogin(email);
    this.analytics.record(AnalyticsEvents.userForgotPassword, { email, spa: true });
    this.sentTo.set(email);
  }
}

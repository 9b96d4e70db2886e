import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { EMPTY, Observable, catchError, tap, throwError } from 'rxjs';
import * as AnalyticsEvents from '../../core/analytics/account-events';
import { Analytics } from '../../core/analytics/analytics';
import { injectApi } from '../../core/requests/api';
import { isRefusal } from '../../core/requests/failure';
import { harmless } from '../../core/requests/request-options';
import { Server } from '../../core/requests/server';
import { formTask } from '../../core/tasks/task';

/** The request for a new password. It belongs to the sign-in page, and goes on while that shows its other side. */
export class ResetRequest {
  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly analytics = inject(Analytics);
  private readonly screen = inject(DestroyRef);

  readonly email = new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] });
  /** The address for which the service has taken it. */
  readonly sentTo = signal<string | undefined>(undefined);
  readonly sending = formTask(() => this.send(this.email.value));

  /**
   * A refusal is never told: it would tell anyone who has an account here. An attempt to sign in meanwhile doesn't
   * silence the answer, but whoever has signed in isn't taken for the one who asked.
   */
  private send(email: string): Observable<void> {
    return this.server
      .post(this.api`/api/v1/identity/insecure/reset-password`, { email }, { context: harmless() })
      .done()
      .pipe(
        takeUntilDestroyed(this.screen),
        tap(() => this.confirm(email)),
        catchError((failure: unknown) => (isRefusal(failure) ? EMPTY : throwError(() => failure))),
      );
  }

  private confirm(email: string): void {
    this.analytics.setForUserAtLogin(email);
    this.analytics.record(AnalyticsEvents.userForgotPassword, { email, spa: true });
    this.sentTo.set(email);
  }
}

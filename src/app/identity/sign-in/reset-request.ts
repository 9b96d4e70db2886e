import { inject, signal } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { EMPTY, Observable, catchError, tap } from 'rxjs';
import * as AnalyticsEvents from '../../core/analytics/account-events';
import { Analytics } from '../../core/analytics/analytics';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { task } from '../../core/tasks/task';

/** The request for a new password. It belongs to the sign-in page, and goes on while that shows its other side. */
export class ResetRequest {
  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly analytics = inject(Analytics);

  readonly email = new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] });
  /** The address for which the service has taken it. */
  readonly sentTo = signal<string | undefined>(undefined);
  readonly sending = task(() => this.send(this.email.value));

  /** A refusal is never told: it would tell anyone who has an account here. */
  private send(email: string): Observable<void> {
    return this.server
      .post(this.api`/api/v1/identity/insecure/reset-password`, { email })
      .done()
      .pipe(
        tap(() => this.confirm(email)),
        catchError(() => EMPTY),
      );
  }

  private confirm(email: string): void {
    this.analytics.setForUserAtLogin(email);
    this.analytics.record(AnalyticsEvents.userForgotPassword, { email, spa: true });
    this.sentTo.set(email);
  }
}

import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { injectApi } from '../core/requests/api';
import { CurrentUser } from '../identity/current-user';
import { MembershipInvoice } from './membership-invoice';

/** The signed-in person's open invoices on all their teams: one list for every place that shows them. */
@Injectable({ providedIn: 'root' })
export class UserFeesDataService {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly user = inject(CurrentUser).user;

  readonly invoices = rxResource({
    params: () => this.user().id,
    stream: () => this.http.get<MembershipInvoice[]>(this.api`/api/v1/identity/self/invoices`),
  });

  hasOpenInvoices(): boolean {
    return this.invoices.hasValue() && this.invoices.value().length > 0;
  }
}

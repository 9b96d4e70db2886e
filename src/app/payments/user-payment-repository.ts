import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { MembershipInvoice } from './membership-invoice';
import { PaymentTransaction } from './payment-transaction';

/** What the signed-in person owes and has paid, on all their teams. */
@Injectable({ providedIn: 'root' })
export class UserPaymentRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  invoices(): Observable<MembershipInvoice[]> {
    return this.http.get<MembershipInvoice[]>(this.api`/api/v1/identity/self/invoices`);
  }

  transactions(): Observable<PaymentTransaction[]> {
    return this.http.get<PaymentTransaction[]>(this.api`/api/v1/identity/self/transactions`);
  }
}

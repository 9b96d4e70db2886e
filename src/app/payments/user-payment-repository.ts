import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { MembershipInvoice } from './membership-invoice';
import { PaymentTransaction } from './payment-transaction';

/** What the signed-in person owes and has paid, on all their teams. */
@Injectable({ providedIn: 'root' })
export class UserPaymentRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  invoices(): Observable<MembershipInvoice[]> {
    return this.server.get(this.api`/api/v1/identity/self/invoices`).list();
  }

  transactions(): Observable<PaymentTransaction[]> {
    return this.server.get(this.api`/api/v1/identity/self/transactions`).list();
  }
}

/*
 * Reads the signed-in person's invoices and transactions from the server. Neither request names
 * the person: both addresses say "self", so the server decides whose records these are.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../core/requests/repository';
import { MembershipInvoice } from './membership-invoice';
import { PaymentTransaction } from './payment-transaction';

/** What the signed-in person owes and has paid, on all their teams. */
@Injectable({ providedIn: 'root' })
export class UserPaymentRepository extends Repository {
  invoices(): Observable<MembershipInvoice[]> {
    return this.server.get(this.api`/api/v1/identity/self/invoices`).list();
  }

  transactions(): Observable<PaymentTransaction[]> {
    return this.server.get(this.api`/api/v1/identity/self/transactions`).list();
  }
}

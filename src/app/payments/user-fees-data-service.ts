import { Injectable, inject } from '@angular/core';
import { read } from '../core/loading/read';
import { CurrentUser } from '../identity/current-user';
import { UserPaymentRepository } from './user-payment-repository';

/** The signed-in person's open invoices on all their teams: one list for every place that shows them. */
@Injectable({ providedIn: 'root' })
export class UserFeesDataService {
  private readonly repository = inject(UserPaymentRepository);
  private readonly user = inject(CurrentUser).user;

  readonly invoices = read({
    params: () => this.user().id,
    stream: () => this.repository.invoices(),
    defaultValue: [],
  });

  hasOpenInvoices(): boolean {
    return this.invoices.value().length > 0;
  }
}

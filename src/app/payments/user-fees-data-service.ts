/*
 * Keeps one shared list of open invoices and changes it as events come in. Some events load the
 * list again, while others carry enough to correct it in place without a request.
 */
import { Injectable, computed, inject } from '@angular/core';
import { listenTo } from '../core/events/application-events';
import { read } from '../core/loading/read';
import { CurrentUser } from '../identity/current-user';
import { bookkeepingEvents, settlingEvents } from './announcements';
import { withInvoice, withoutInvoice } from './membership-invoice';
import { UserPaymentRepository } from './user-payment-repository';

/** The signed-in person's open invoices on all their teams: one list for every place that shows them. */
@Injectable({ providedIn: 'root' })
export class UserFeesDataService {
  private readonly repository = inject(UserPaymentRepository);
  private readonly user = inject(CurrentUser).user;

  readonly invoices = read({
    // The request doesn't use this id. It ties the list to the person, so that it is read for
    // whoever is signed in.
    params: () => this.user().id,
    stream: () => this.repository.invoices(),
    defaultValue: [],
  });
  readonly hasOpenInvoices = computed(() => this.invoices.value().length > 0);

  constructor() {
    for (const change of [...bookkeepingEvents, 'qz.team.membership.left', 'qz.team.deleted'] as const)
      listenTo(change, () => this.invoices.reload());
    // The event brings what was settled, so that invoice is taken out of the list at once.
    for (const end of settlingEvents) listenTo(end, (settled) => this.invoices.update(withoutInvoice(settled)));
    listenTo('qz.payments.invoice.changed', (now) => this.invoices.update(withInvoice(now)));
  }
}

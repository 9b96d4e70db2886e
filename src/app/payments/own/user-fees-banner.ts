/*
 * Names the first unpaid invoice and counts the rest, beside a link to the page of fees. Narrow
 * screens get the count alone. The link passes FROM_REMINDER along, so the code that handles the
 * move can tell that it began here.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { MembershipInvoice } from '../membership-invoice';

/** The options of a move that began at this reminder. */
export const FROM_REMINDER = { custom: { isReminder: true } };

/** A line that reminds of unpaid fees, and leads to them. */
@Component({
  selector: 'qz-user-fees-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, UIRouterModule],
  template: `
    @if (invoices().at(0); as first) {
      <span class="wide-only">
        You owe {{ first.team_name }} <strong>{{ first.currency_symbol }}{{ first.amount }}</strong>
        @if (invoices().length > 1) {
          and {{ invoices().length - 1 }} other fees
        }
      </span>
      <span class="narrow-only">You have {{ invoices().length }} unpaid fees</span>
      <a matButton="filled" uiSref="user.fees" [uiOptions]="options">Pay Now</a>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 16px;
    }

    a {
      flex: none;
    }
  `,
})
export class UserFeesBanner {
  /**
   * An empty list draws nothing. With three invoices the line names the first and adds "and 2
   * other fees".
   */
  readonly invoices = input.required<readonly MembershipInvoice[]>();

  /**
   * Templates can't reach a constant of the module, so the class holds it for them.
   */
  protected readonly options = FROM_REMINDER;
}

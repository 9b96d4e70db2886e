/*
 * Lists a team's connected accounts inside a fold and starts the connection of a new one in
 * another window. Nothing is read until the fold is first toggled; from then on, toggling it or
 * returning to the window while it is open reads the list again. Connecting asks the service for
 * an address and opens it, without learning the outcome. A row reports its own removal, and the
 * list then drops that record without another request.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Fold } from '../../../core/layout/fold';
import { WindowOpener } from '../../../core/links/window-opener';
import { withoutRecord } from '../../../core/loading/list-changes';
import { Loading } from '../../../core/loading/loading';
import { read } from '../../../core/loading/read';
import { injectSettings } from '../../../core/settings/settings';
import { task } from '../../../core/tasks/task';
import { TeamStore } from '../../../team/team-store';
import { PaymentsService } from '../../payments-service';
import { PaymentAnalytics } from '../payment-analytics';
import { ProcessorRow } from './processor-row';

const BLOCKED = 'Could not begin Stripe Connect Process. Please ensure that you have disabled your popup blocker.';

/** The accounts into which card payments go. A new one is connected on the processor's own site. */
@Component({
  selector: 'qz-payment-processors',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Fold, Loading, MatButton, ProcessorRow],
  // Nothing tells this page that an account was connected in the other window.
  host: { '(window:focus)': 'isOpen() && processors.reload()' },
  template: `
    <qz-fold [isOpen]="isOpen()">
      <ng-template>
        <section class="card" aria-label="Processors">
          <div>
            @if (processors.value().length > 0) {
              <h3>Connected Accounts</h3>
              <table class="table" aria-label="Connected Accounts">
                <thead class="wide-only">
                  <tr>
                    <th>Email</th>
                    <th>Service</th>
                    <th>Currency</th>
                    <th class="number">Action</th>
                  </tr>
                </thead>
                <tbody>
                  @for (processor of processors.value(); track processor.id) {
                    <tr qzProcessorRow [processor]="processor" (removed)="processors.update(without(processor))"></tr>
                  }
                </tbody>
              </table>
            }
            <qz-loading [of]="processors" what="The accounts" [isEmpty]="processors.value().length === 0">
              You currently have no payment processors connected to Vantreo Zave
            </qz-loading>
          </div>
          @if (isMobile) {
            <p class="hint">
              Adding a new payment processor is not currently supported on mobile devices. We plan to add this feature
              in the near future so stay tuned!
            </p>
          } @else {
            <div>
              <h3>Add Account</h3>
              <p>
                Collecting payments from your teammates has never been easier. Have your funds deposited directly into
                your Stripe account!
              </p>
              <p class="hint">Note there is a processing fee of 2.9% + $1.00 for each transaction when using Stripe.</p>
              <button matButton="filled" type="button" [disabled]="linking.running()" (click)="linking.run()">
                Connect To Stripe
              </button>
            </div>
          }
        </section>
      </ng-template>
    </qz-fold>
  `,
  styles: `
    section {
      --mat-button-filled-container-color: #1a4fb4;
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 400px), 1fr));
      gap: 24px 48px;
    }
  `,
})
export class PaymentProcessors {
  private readonly service = inject(PaymentsService);
  /**
   * Taken once at creation, so this component keeps to one team for as long as it lives.
   */
  private readonly token = inject(TeamStore).token;
  private readonly analytics = inject(PaymentAnalytics);
  private readonly windows = inject(WindowOpener);
  protected readonly isMobile = injectSettings().isMobile;
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly without = withoutRecord;

  readonly isOpen = signal(false);
  /**
   * While this is undefined, the read below has no params and does not start. It is set to true
   * once and never goes back, so closing the fold keeps the accounts already read.
   */
  private readonly wasOpened = signal<true | undefined>(undefined);
  /**
   * The empty default lets the template ask for the length before the first answer.
   */
  protected readonly processors = read({
    params: this.wasOpened,
    stream: () => this.service.processors(this.token).all(),
    defaultValue: [],
  });
  /**
   * The window opens only once the address has arrived, some time after the click, so a popup
   * blocker may refuse it; the callback then shows the message. Without an address nothing is
   * opened.
   */
  protected readonly linking = task(
    'The connection to Stripe',
    'made',
    () => {
      // Recorded before the request, so attempts that fail afterwards count as well.
      this.analytics.record('Payments: User clicked to add a Stripe Account');
      return this.service.authorizeURL(this.token);
    },
    { done: (address) => address && this.windows.openUnlessBlocked(address, () => alert(BLOCKED)) },
  );

  /** Opens or closes the list, and reads the accounts again. */
  toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
    // On the first call there are no params yet, so it is the signal set below that starts the
    // read. On later calls that signal is already true and setting it changes nothing, so this
    // reload does the work.
    this.processors.reload();
    this.wasOpened.set(true);
  }
}

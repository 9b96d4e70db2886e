/*
 * Leads from the entry form to the bonus shares within one dialog. Which part shows follows from
 * two store signals, today's web entry and the failure, so nothing here is switched by hand.
 * Pressing the button runs the store's web entry; its success flips hasEntered, which changes the
 * title, the content and the button's label while the dialog stays open. The share buttons run the
 * store's tasks in the same way.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import apparel from 'icons/apparel.svg';
import nutrition from 'icons/nutrition.svg';
import payments from 'icons/payments.svg';
import sports from 'icons/sports.svg';
import sportsHockey from 'icons/sports_hockey.svg';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { Icon } from '../../core/icons/icon';
import { FailureList } from '../../core/telling/failure-list';
import { ContestStore } from './contest-store';
import { injectNetworks } from './networks';

/** Takes today's entry, and then offers the bonus entries. */
@Component({
  selector: 'qz-contest-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, FailureList, Icon, MatButton, MatCheckbox, MatDialogActions, MatDialogContent, MatIconButton],
  template: `
    <qz-dialog-bar>{{ title() }}</qz-dialog-bar>
    <mat-dialog-content>
      <div class="stack">
        @if (store.failure()) {
          <h3>Uhoh! There was a problem!</h3>
          <qz-failure-list withStatus [failure]="store.failure()" />
        }
        @if (hasEntered()) {
          <p>
            Tell your friends you've entered the $30,000 Vantreo Zave Team Sponsorship Contest and you will receive
            bonus entries immediately! Just click the buttons below!
          </p>
          <ul class="tiles">
            @for (network of networks; track network.name) {
              <li>
                <button
                  matIconButton
                  type="button"
                  [attr.aria-label]="network.name"
                  [disabled]="network.isEntered()"
                  (click)="network.share.run()"
                >
                  <mat-icon [svg]="network.icon" />
                </button>
                <span aria-live="polite">{{ network.isEntered() ? '+1 Entry!' : 'Share on ' + network.name }}</span>
              </li>
            }
          </ul>
        } @else if (showsForm()) {
          <p>
            We'll get you new uniforms and equipment, pay your league fees, and give you a coaching session with a
            current or former pro player!
          </p>
          <ul class="tiles prizes">
            @for (prize of prizes; track prize.title) {
              <li><mat-icon [svg]="prize.icon" />{{ prize.title }}</li>
            }
          </ul>
          <div class="row">
            <mat-checkbox
              aria-label="Terms & Conditions"
              [checked]="store.hasAcceptedTerms()"
              (change)="store.hasAcceptedTerms.set($event.checked)"
            >
              I agree to the terms and conditions*
            </mat-checkbox>
            <button
              class="link"
              type="button"
              title="Contest Terms & Conditions"
              (click)="store.showTermsAndConditions()"
            >
              click to view
            </button>
          </div>
        }
      </div>
    </mat-dialog-content>
    <mat-dialog-actions>
      <!-- One button for both, so that the focus stays when the answer comes. -->
      <button
        type="button"
        disabledInteractive
        [matButton]="showsForm() ? 'filled' : 'text'"
        [disabled]="isHeldBack()"
        (click)="proceed()"
      >
        {{ showsForm() ? 'Enter The Contest' : 'Close' }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    .tiles {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
      padding: 0;
      list-style: none;
    }

    li {
      display: grid;
      flex: 1;
      align-content: start;
      justify-items: center;
      gap: 8px;
      box-sizing: border-box;
      padding: 16px 8px;
      border-radius: 12px;
      background: var(--mat-sys-surface-container-low);
      color: var(--mat-sys-primary);
      font: var(--mat-sys-label-large);
      text-align: center;
    }

    .prizes {
      mat-icon {
        width: 40px;
        height: 40px;
      }

      @media (max-width: 599px) {
        li {
          flex: 0 0 31%;
        }
      }
    }
  `,
})
export class ContestModal extends Dialog {
  /**
   * The dialog keeps no contest state of its own: the tick, the failure and the entries live in
   * the store, so they outlast this component and must be reset through dialogOpened and
   * dialogClosed.
   */
  protected readonly store = inject(ContestStore);
  /**
   * Unlike the banner, the dialog lists the entered networks too, disabled and with "+1 Entry!",
   * so the tiles don't move after a share.
   */
  protected readonly networks = injectNetworks();
  protected readonly prizes = [
    { icon: sportsHockey, title: 'Uniforms & Equipment' },
    { icon: payments, title: 'Pay League Fees' },
    { icon: apparel, title: 'T-Shirts & Team Swag' },
    { icon: nutrition, title: 'Post Game Snacks' },
    { icon: sports, title: 'Pro Coaching Session' },
  ];

  /**
   * This is the store's own signal under a shorter name, not a copy of its value, so it changes as
   * soon as the store notes the entry. It must stand above the computed values only for reading;
   * they look it up when they run.
   */
  protected readonly hasEntered = this.store.hasEnteredContestForWebToday;
  protected readonly title = computed(() =>
    this.hasEntered() ? "You've entered the contest!" : 'Win up to $30,000* for your team!',
  );
  /**
   * A failure hides the form and turns the button into "Close", so another try at the web entry
   * starts by opening the dialog again, which clears the failure. After the entry it stays false,
   * and a failed share appears above the tiles.
   */
  protected readonly showsForm = computed(() => !this.hasEntered() && !this.store.failure());
  /**
   * Only the form can be held back: until the terms are ticked, and while the entry is being sent,
   * which prevents a second request. "Close" is therefore free in every other state.
   */
  protected readonly isHeldBack = computed(
    () => this.showsForm() && (!this.store.hasAcceptedTerms() || this.store.webEntry.running()),
  );

  protected proceed(): void {
    // This check is needed besides the button's `disabled`: with `disabledInteractive` the button
    // keeps its focus and isn't natively disabled, so a press can still arrive here.
    if (this.isHeldBack()) return;
    if (this.showsForm()) this.store.webEntry.run();
    else this.close();
  }
}

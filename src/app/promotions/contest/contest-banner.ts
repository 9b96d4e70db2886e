/*
 * Shows one of three lines, chosen by the store's signals: the invitation, the share buttons or
 * the wait until tomorrow. The component provides ContestStore itself, and the networks list
 * injects that same store, so an entry made through a share button changes this line without a
 * reload. Pointer or focus reaching the banner prepares sharing before a button can be pressed.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { Icon } from '../../core/icons/icon';
import { ContestModal } from './contest-modal';
import { ContestStore } from './contest-store';
import { injectNetworks } from './networks';

/** A line about the sponsorship contest: it invites to enter, then to the bonus entries, then to come back tomorrow. */
@Component({
  selector: 'qz-contest-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButton, MatIconButton],
  providers: [ContestStore],
  host: { '(pointerenter)': 'store.prepareSharing()', '(focusin)': 'store.prepareSharing()' },
  template: `
    @if (!store.hasEnteredContestForWebToday()) {
      <span class="wide-only">Enter to win a $30,000 Vantreo Zave sponsorship for your team!</span>
      <span class="narrow-only">Win a $30,000 sponsorship!</span>
      <button matButton="filled" type="button" (click)="showContestEntry()">
        Enter <span class="wide-only">Now</span>
      </button>
    } @else if (onOffer().length > 0) {
      <span class="wide-only">Share your entry on {{ namesOnOffer() }} & enter again today!</span>
      <span class="narrow-only">Enter again by sharing!</span>
      @for (network of onOffer(); track network.name) {
        <button matIconButton type="button" [attr.aria-label]="network.name" (click)="network.share.run()">
          <mat-icon [svg]="network.icon" />
        </button>
      }
    } @else {
      <span class="wide-only">Come back tomorrow to enter the contest again!</span>
      <span class="narrow-only">Enter again tomorrow!</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 12px;
    }

    button {
      flex: none;
    }
  `,
})
export class ContestBanner {
  private readonly openDialog = injectOpenDialog();
  private readonly networks = injectNetworks();
  protected readonly store = inject(ContestStore);

  /**
   * Networks still open today. With Facebook entered, only Twitter stays, and namesOnOffer gives
   * "Twitter"; with neither entered it gives "Facebook or Twitter".
   */
  protected readonly onOffer = computed(() => this.networks.filter(({ isEntered }) => !isEntered()));
  protected readonly namesOnOffer = computed(() =>
    this.onOffer()
      .map(({ name }) => name)
      .join(' or '),
  );

  /**
   * Clears the old failure before opening, because the modal hides its form while the store holds
   * one. After closing, the store resets the terms tick, so a tick without an entry doesn't last
   * until the next opening.
   */
  protected showContestEntry(): void {
    this.store.dialogOpened();
    this.openDialog(ContestModal, { closedBy: ['escape', 'outside'], size: 'full-screen-when-narrow', width: '560px' })
      .afterClosed()
      .subscribe(() => this.store.dialogClosed());
  }
}

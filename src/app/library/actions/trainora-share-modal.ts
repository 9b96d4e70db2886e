/*
 * A dialog that shares a library item on Facebook, on Twitter or by email. The opener passes in
 * the title, texts and addresses, and the handlers turn these into what the chosen way needs.
 * Facebook goes through its own service, while the other two open an address that is built from
 * the data. All three then record the same kind of analytics event, which differs by the
 * platform's name.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import email from 'theme/images/email-share-icon.svg';
import facebook from 'theme/images/facebook-share-icon.svg';
import twitter from 'theme/images/twitter-share-icon.svg';
import { Analytics } from '../../core/analytics/analytics';
import { trainoraUserSharedMediaItem, trainoraUserSharedPracticePlan } from '../../core/analytics/analytics-events';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { Icon } from '../../core/icons/icon';
import { WindowOpener } from '../../core/links/window-opener';
import { injectSettings } from '../../core/settings/settings';
import { FacebookService } from '../../identity/social/facebook-service';
import { Share, mailAddress, pictureAddress, tweetAddress } from './share';

@Component({
  selector: 'qz-trainora-share-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, Icon, MatButton, MatDialogActions, MatDialogContent],
  template: `
    <qz-dialog-bar [canClose]="false">{{ data.title }}</qz-dialog-bar>
    <mat-dialog-content>
      <button type="button" (click)="shareOnFacebook()"><mat-icon [svg]="icons.facebook" />Facebook</button>
      <button type="button" (click)="shareOnTwitter()"><mat-icon [svg]="icons.twitter" />Twitter</button>
      <button type="button" (click)="shareByEmail()"><mat-icon [svg]="icons.email" />Email</button>
    </mat-dialog-content>
    <mat-dialog-actions><button matButton type="button" (click)="close()">Close</button></mat-dialog-actions>
  `,
  styles: `
    mat-dialog-content {
      display: flex;
      gap: 8px;

      button {
        display: grid;
        flex: 1;
        justify-items: center;
        gap: 8px;
        padding: 16px 8px;
        border: 0;
        border-radius: 12px;
        background: var(--mat-sys-surface-container-low);
        color: var(--mat-sys-primary);
        font: var(--mat-sys-label-large);
        cursor: pointer;

        &:hover {
          background: var(--mat-sys-secondary-container);
        }
      }
    }

    mat-icon {
      width: 32px;
      height: 32px;
    }
  `,
})
export class TrainoraShareModal extends Dialog<Share> {
  private readonly settings = injectSettings();
  private readonly network = inject(FacebookService);
  private readonly opener = inject(WindowOpener);
  private readonly analytics = inject(Analytics);
  protected readonly icons = { email, facebook, twitter };

  constructor() {
    super();
    // Called as the dialog is created, so that the service is asked to prepare before anyone can
    // press its button. It has to follow super(), since `this` can't be used earlier.
    this.network.prepare();
  }

  protected shareOnFacebook(): void {
    // The picture's address may hold raw spaces or percent signs, so it is escaped on the way. The
    // item's own address is passed on as it stands.
    const { title, url, description } = this.data;
    // The network's own window tells how it went.
    this.network.share(title, pictureAddress(this.data), url, description).catch(() => undefined);
    // Runs right after the call, without waiting for its promise. The event therefore counts
    // presses, and a share that was cancelled or failed is among them.
    this.trackShare('facebook');
  }

  protected shareOnTwitter(): void {
    // A tweet carries the invitation with the title, the item's address and the account, but not
    // the description.
    this.opener.open(tweetAddress(this.settings.twitterURL, this.data));
    this.trackShare('twitter');
  }

  protected shareByEmail(): void {
    // The recipient comes from the settings. The subject is the same invitation as in a tweet, for
    // example "Check out this video: Passing" for a video titled Passing, and the body is the
    // description followed by the address.
    this.opener.open(mailAddress(this.settings.shareEmail, this.data));
    this.trackShare('email');
  }

  private trackShare(platform: 'facebook' | 'twitter' | 'email'): void {
    const { activity, title, type } = this.data;
    // Whatever isn't a video is recorded as a practice plan. That holds as long as Share knows
    // just two types; a third would need its own event here, or it would be counted among the
    // plans.
    const event = type === 'video' ? trainoraUserSharedMediaItem : trainoraUserSharedPracticePlan;
    this.analytics.record(event, { activity, title, platform });
  }
}

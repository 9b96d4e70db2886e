/*
 * Shows a single ad in full: picture, title, long text and, if the ad has both its parts, a link.
 * The ad arrives as the dialog's data from PromotedContent, and nothing is loaded or changed here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogContent } from '@angular/material/dialog';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { OutsideLinks } from '../../core/links/outside-links';
import { AdPicture } from './ad-picture';
import { PromotedContentAd } from './promoted-content-ads';

/**
 * The logo size is set on the content element and inherited by the picture component: 140px from a
 * width of 600px up, and below that its own fallback of 70px.
 */
@Component({
  selector: 'qz-promoted-content-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AdPicture, DialogBar, MatDialogContent, OutsideLinks],
  template: `
    <qz-dialog-bar>{{ data.title }}</qz-dialog-bar>
    <mat-dialog-content>
      <qz-ad-picture [ad]="data" />
      <div class="stack" qzOutsideLinks>
        <h3>{{ data.title }}</h3>
        <p>{{ data.copy }}</p>
        @if (data.link_url && data.link_copy) {
          <a [href]="data.link_url">{{ data.link_copy }}</a>
        }
      </div>
    </mat-dialog-content>
  `,
  styles: `
    :host mat-dialog-content {
      padding: 0;

      @media (min-width: 600px) {
        --logo-size: 140px;
      }

      @media (min-width: 960px) {
        max-height: calc(95dvh - 72px);
      }
    }

    .stack {
      align-items: start;
      gap: 8px;
      padding: 24px;
    }

    h3 {
      color: var(--mat-sys-on-surface);
    }
  `,
})
export class PromotedContentModal extends Dialog<PromotedContentAd> {}

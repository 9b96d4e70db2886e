/*
 * Shows who is about to be invited to the team and asks for a yes. The caller passes the lines to
 * show: a single one is drawn plainly, while several go into a virtual scroller, which renders
 * just the rows near the view. Pasted text that can't be used is listed beneath. The dialog closes
 * with true or with no value.
 */
import { ScrollingModule } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { TeamStore } from '../../team/team-store';

export interface Invitations {
  /**
   * Begins the title and labels the confirming button. 'Add Player' also marks that button for the
   * initial focus; otherwise `|| null` removes the attribute, since false would be written out as
   * text.
   */
  action: 'Add Player' | 'Add Players';
  /** One line for each person. */
  invited: string[];
  /** What was pasted, too, but can't be an address. */
  unusable?: string[];
}

/**
 * If there is nobody to invite but something unusable, the invitation part is left out and only
 * the failures show.
 */
@Component({
  selector: 'qz-add-members-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogModule, ScrollingModule],
  template: `
    <qz-dialog-bar>{{ data.action }} to {{ team().name }}?</qz-dialog-bar>
    <mat-dialog-content>
      @if (data.invited.length > 0 || !data.unusable?.length) {
        <p>Vantreo Zave will send an email to the following inviting them to your team:</p>
        @if (data.invited.length === 1) {
          <div role="list" aria-label="Who is invited">
            <div role="listitem">{{ data.invited[0] }}</div>
          </div>
        } @else {
          <!-- One line more leaves room for the scroll bar that a long address brings. -->
          <cdk-virtual-scroll-viewport
            role="list"
            tabindex="0"
            aria-label="Who is invited"
            [itemSize]="lineHeight"
            [style.height.px]="(data.invited.length + 1) * lineHeight"
          >
            <div *cdkVirtualFor="let line of data.invited" role="listitem" [style.line-height.px]="lineHeight">
              {{ line }}
            </div>
          </cdk-virtual-scroll-viewport>
        }
      }
      @if (data.unusable?.length) {
        <p class="failures">These can't be added. Please check them: {{ data.unusable?.join(', ') }}</p>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton (click)="close()">Cancel</button>
      <button matButton="filled" [attr.cdkFocusInitial]="data.action === 'Add Player' || null" (click)="close(true)">
        {{ data.action }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    [role='list'] {
      color: var(--mat-sys-on-surface);
      font-weight: 500;
      overflow-wrap: anywhere;
    }

    .failures {
      margin-top: 16px;
    }

    cdk-virtual-scroll-viewport {
      max-height: 45dvh;
      white-space: nowrap;
    }
  `,
})
export class AddMembersModal extends Dialog<Invitations, true> {
  /**
   * In pixels, and shared by `itemSize`, the rows' line height and the viewport's height. They
   * must agree, or the scroller would misplace rows. Three people give (3 + 1) * 28 = 112, unless
   * the cap of 45dvh is lower.
   */
  protected readonly lineHeight = 28;
  protected readonly team = inject(TeamStore).team;
}

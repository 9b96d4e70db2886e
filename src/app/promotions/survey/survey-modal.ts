/*
 * Invites to a survey and then shows it inside the dialog or opens it in the browser. Start
 * decides between the two; the link below the content skips that choice and opens the address
 * directly. Opening the address closes the dialog, while the embedded form keeps it open.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogContent } from '@angular/material/dialog';
import { Observable } from 'rxjs';
import { Dialog, injectOpenDialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { WindowOpener } from '../../core/links/window-opener';
import { SurveyForm, canEmbed } from './survey-form';
import { Survey } from './survey-repository';

@Component({
  selector: 'qz-survey-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogContent, SurveyForm],
  template: `
    <qz-dialog-bar>A Brief Survey</qz-dialog-bar>
    <mat-dialog-content>
      @if (isStarted()) {
        <qz-survey-form [address]="address" />
      } @else {
        <div class="invitation stack">
          <h3>{{ data.title }}</h3>
          <p>{{ data.description }}</p>
          <button matButton="filled" type="button" (click)="start()">Start</button>
        </div>
      }
    </mat-dialog-content>
    <p class="trouble hint">
      Trouble opening survey? Click this link
      <button class="link" type="button" role="link" (click)="openLink()">{{ address }}</button>
    </p>
  `,
  styles: `
    :host mat-dialog-content {
      max-height: none;
      padding: 0;
    }

    .invitation {
      align-items: center;
      max-width: 520px;
      margin: auto;
      padding: 32px 24px 40px;
      font: var(--mat-sys-body-large);
      text-wrap: balance;
      text-align: center;
      overflow-wrap: anywhere;
    }

    h3 {
      color: var(--mat-sys-on-surface);
      font-size: var(--mat-sys-title-large-size);
    }

    .trouble {
      margin: 0;
      padding: 16px 24px;
      border-top: 1px solid var(--mat-sys-outline-variant);
      text-align: center;
    }

    .link {
      white-space: normal;
      overflow-wrap: anywhere;
    }
  `,
})
export class SurveyModal extends Dialog<Survey> {
  private readonly opener = inject(WindowOpener);
  protected readonly address = this.data.url ?? '';
  /**
   * Goes from false to true only, so the invitation doesn't return while this dialog is open.
   */
  protected readonly isStarted = signal(false);

  protected start(): void {
    if (this.data.is_embeddable && canEmbed(this.address)) this.isStarted.set(true);
    else this.openLink();
  }

  protected openLink(): void {
    this.opener.open(this.address);
    // Closing makes openSurveyModal emit, so its value says that the dialog is gone, not that the
    // survey was filled in.
    this.close();
  }
}

/** Emits when it is closed. */
export function openSurveyModal(survey: Survey): Observable<unknown> {
  // Injects, so openSurveyModal must be called in an injection context. The empty closedBy leaves
  // out "escape" and "outside", which the contest's dialog names.
  const open = injectOpenDialog();
  return open(SurveyModal, {
    data: survey,
    closedBy: [],
    size: 'full-screen-when-narrow',
    width: '830px',
    maxWidth: '100vw',
  }).afterClosed();
}

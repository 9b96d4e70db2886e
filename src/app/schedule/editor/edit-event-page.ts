/*
 * Edits an event that is already opened: its stored record becomes a draft, and the shared form
 * shows and saves that draft. The buttons placed inside the form call it through the template
 * variable `form` and stay disabled while it saves.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { CurrentUser } from '../../identity/current-user';
import { OPENED_EVENT } from '../opened-event';
import { EventDraft } from './event-draft';
import { EventForm } from './event-form';

@Component({
  selector: 'qz-edit-event-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventForm, MatButton],
  template: `
    <qz-event-form #form [draft]="draft">
      <button matButton type="button" [disabled]="form.saving()" (click)="form.cancel()">Cancel</button>
      @if (user().is_activated) {
        <button matButton="outlined" type="button" [disabled]="form.saving()" (click)="form.saveEvent(true)">
          Save & Notify
        </button>
      }
      <button matButton="filled" type="button" [disabled]="form.saving()" (click)="form.saveEvent(false)">Save</button>
    </qz-event-form>
  `,
})
export class EditEventPage {
  protected readonly user = inject(CurrentUser).user;
  /**
   * Built in a field initializer because `EventDraft` and its place call `inject`.
   */
  protected readonly draft = new EventDraft(inject(OPENED_EVENT));
}

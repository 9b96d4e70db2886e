/*
 * Lets a user give a feed address or an ICS file, look through the events found and import them.
 * The screen holds no state of its own: typing, leaving the field, choosing a file, removing a row
 * and pressing the import button all call CalendarImport, whose signals decide what is shown.
 * Pressing Enter only takes the focus from the address field, so that both ways of finishing run
 * through leave. While events are listed, the host carries the class ng-dirty.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import upload from 'theme/fonts/material-icons/file_upload_light.svg';
import { FileChosen } from '../../../core/fields/file-chosen';
import { FormFields } from '../../../core/fields/form-fields';
import { Icon } from '../../../core/icons/icon';
import { Busy } from '../../../core/loading/busy';
import { FailureList } from '../../../core/telling/failure-list';
import { CalendarImport } from './calendar-import';
import { ImporterEventList } from './importer-event-list';

/** The buttons don't take the focus from the address field: leaving it starts a fetch, which would lose their click. */
@Component({
  selector: 'qz-web-cal-importer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, FileChosen, FormFields, Icon, ImporterEventList, MatButton],
  providers: [CalendarImport],
  host: { class: 'card stack', '[class.ng-dirty]': 'calendar.rows.value().length > 0' },
  template: `
    @if (!ashl()) {
      <mat-form-field>
        <mat-label
          ><span class="wide-only">Input your URL then select outside the input to get events!</span
          ><span class="narrow-only">Input your URL</span></mat-label
        >
        <input
          #address
          matInput
          inputmode="url"
          autocomplete="off"
          [value]="calendar.webcalUrl()"
          [disabled]="calendar.loading()"
          (input)="calendar.webcalUrl.set(address.value)"
          (keydown.enter)="address.blur()"
          (blur)="leave(address)"
        />
        <mat-hint class="narrow-only">Then select outside the input to get events!</mat-hint>
      </mat-form-field>
      <p>Or you can upload your ICS file using the button below:</p>
    }
    <div>
      <input #chooser hidden type="file" accept=".ics" (qzFileChosen)="calendar.getEventsFromFile($event)" />
      <button
        matButton="outlined"
        type="button"
        disabledInteractive
        [disabled]="calendar.loading()"
        (mousedown)="$event.preventDefault()"
        (click)="calendar.loading() || chooser.click()"
      >
        <mat-icon [svg]="icons.upload" />Choose ICS file
      </button>
    </div>
    <qz-failure-list withStatus [failure]="calendar.failure()" />
    @if (calendar.rows.isKnown()) {
      <div class="stack" [hidden]="calendar.loading()">
        <qz-importer-event-list [rows]="calendar.rows.value()" (removed)="calendar.remove($event)" />
        @if (calendar.rows.value().length > 0) {
          <div class="actions">
            <button
              matButton="filled"
              type="button"
              (mousedown)="$event.preventDefault()"
              (click)="calendar.importEvents()"
            >
              Import Events
            </button>
          </div>
        }
      </div>
    }
    @if (calendar.loading()) {
      <qz-busy class="hint" label="Please wait">Please wait...</qz-busy>
    }
  `,
  styles: `
    .actions {
      position: sticky;
      bottom: 0;
      margin-block: -17px -8px;
      padding-block: 12px;
      border-top: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }
  `,
})
export class WebCalImporter {
  /** For the outside league's schedules, which come only as files. */
  readonly ashl = input(false);

  /**
   * Comes from this component's own providers, so each importer on a page has a separate list, and
   * the list goes when the importer does.
   */
  protected readonly calendar = inject(CalendarImport);
  /**
   * Templates reach only members of the class, so the imported icon needs a field.
   */
  protected readonly icons = { upload };

  /** The field also loses the focus when the window does, such as to the file chooser. That isn't leaving it. */
  protected leave(address: HTMLInputElement): void {
    // When the window loses the focus, the document still names the field as its active element,
    // and nothing is fetched. After Enter or a click elsewhere it names another element, and the
    // address is read. Leaving the field repeatedly does no harm, since getEventsFromUrl ignores
    // an empty address and one whose list is already shown.
    if (address !== address.ownerDocument.activeElement) this.calendar.getEventsFromUrl();
  }
}

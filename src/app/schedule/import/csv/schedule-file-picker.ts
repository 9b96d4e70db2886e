/*
 * Lets the person choose a CSV file and passes it to `choose` of the schedule. The real file input
 * is hidden; the button and the read-only field with the file's name both open it by a click.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import upload from 'theme/fonts/material-icons/file_upload_light.svg';
import { FileChosen } from '../../../core/fields/file-chosen';
import { Icon } from '../../../core/icons/icon';
import { ChosenSchedule } from './chosen-schedule';

/**
 * The field is out of the tab order because the button does the same for the keyboard. `accept`
 * only narrows what the browser offers, so other files can still arrive at `choose`.
 */
@Component({
  selector: 'qz-schedule-file-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FileChosen, Icon, MatButton],
  template: `
    <input #chooser hidden type="file" accept=".csv" (qzFileChosen)="schedule().choose($event)" />
    <button matButton="tonal" type="button" (click)="chooser.click()"><mat-icon [svg]="icons.upload" />File</button>
    <input
      class="plain-field"
      aria-label="Chosen file"
      placeholder="No file chosen"
      readonly
      tabindex="-1"
      [value]="schedule().fileName()"
      (click)="chooser.click()"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      min-width: 0;
    }

    button {
      flex: none;
    }

    .plain-field {
      flex: 1;
      width: 200px;
      text-overflow: ellipsis;
      cursor: pointer;
    }
  `,
})
export class ScheduleFilePicker<T> {
  readonly schedule = input.required<ChosenSchedule<T>>();

  /**
   * Templates reach only members of the class, so the imported icon needs a field.
   */
  protected readonly icons = { upload };
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { Section } from './shelf';

/** Asks someone who is new to a shelf where they would like to begin. */
@Component({
  selector: 'qz-section-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogActions, MatDialogContent, MatRadioButton, MatRadioGroup],
  template: `
    <qz-dialog-bar [canClose]="false">{{ data.question }}</qz-dialog-bar>
    <mat-dialog-content>
      <mat-radio-group #choice="matRadioGroup" [attr.aria-label]="data.question" [value]="data.sections[0].key">
        @for (section of data.sections; track section.key) {
          <mat-radio-button [value]="section.key">{{ section.name }}</mat-radio-button>
        }
      </mat-radio-group>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="filled" type="button" (click)="close(choice.value)">Ok</button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-radio-group {
      display: grid;
      margin-left: -10px;
      padding-bottom: 4px;
      text-transform: capitalize;
    }
  `,
})
export class SectionModal extends Dialog<{ question: string; sections: Section[] }, string> {}

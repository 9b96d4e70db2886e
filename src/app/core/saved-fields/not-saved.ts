import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { FailureList } from '../telling/failure-list';
import { RecordSaver } from './record-saver';

/** Says why a record's edits were refused, with a button that sends them again. Hidden while nothing was refused. */
@Component({
  selector: 'qz-not-saved',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, MatButton],
  host: { '[hidden]': '!saver().refusal()' },
  template: `
    @if (saver().refusal(); as refusal) {
      <qz-failure-list [failure]="refusal" withStatus />
      <button matButton type="button" (click)="saver().retry()">Try again</button>
    }
  `,
  styles: `
    :host(:not([hidden])) {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class NotSaved<T extends object> {
  readonly saver = input.required<RecordSaver<T>>();
}

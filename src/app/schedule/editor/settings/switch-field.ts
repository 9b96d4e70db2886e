/*
 * Binds a slide toggle to a boolean control of the parent, spells out its state in the label and
 * shows the parent's content as a hint below.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatSlideToggle } from '@angular/material/slide-toggle';

/** A switch with "On" or "Off" beside it. */
@Component({
  selector: 'qz-switch-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatSlideToggle, ReactiveFormsModule],
  template: `
    <mat-slide-toggle [aria-label]="label()" [formControl]="control()">
      {{ label() }}: {{ control().value ? 'On' : 'Off' }}
    </mat-slide-toggle>
    <p class="hint"><ng-content /></p>
  `,
  styles: `
    p {
      margin: 4px 0 0;
      font: var(--mat-sys-body-small);
    }
  `,
})
export class SwitchField {
  readonly label = input.required<string>();
  /**
   * Null and undefined show as "Off", just like false, and stay in the control until the switch is
   * used.
   */
  readonly control = input.required<FormControl<boolean | null | undefined>>();
}

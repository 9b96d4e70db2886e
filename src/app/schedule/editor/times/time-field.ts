/*
 * Pairs a read-only input with a list of times in an overlay. The input and its button both call
 * `open`, and the list is attached for as long as `isOpen` is true. A choice in the list goes
 * through `pick`, which closes the overlay and then emits `picked`. The chosen time isn't stored
 * here, so the shown text changes once the parent passes in a new `time`.
 */
import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import schedule from 'icons/schedule.svg';
import { formatInZone } from '../../../core/dates/dates';
import { FormFields } from '../../../core/fields/form-fields';
import { Icon } from '../../../core/icons/icon';
import { TimeList } from './time-list';

/** Shows the time of day in a zone, and opens a list to pick another. */
@Component({
  selector: 'qz-time-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CdkConnectedOverlay, CdkOverlayOrigin, FormFields, Icon, MatIconButton, TimeList],
  template: `
    <mat-form-field cdkOverlayOrigin #frame="cdkOverlayOrigin">
      <mat-label>{{ label() }}</mat-label>
      <input
        #field
        matInput
        readonly
        required
        role="combobox"
        aria-haspopup="listbox"
        [attr.aria-controls]="listId()"
        [attr.aria-expanded]="isOpen()"
        [placeholder]="label()"
        [value]="text()"
        (click)="open($event)"
        (keydown.arrowdown)="open($event)"
        (keydown.enter)="open($event)"
      />
      <button
        matIconButton
        matIconSuffix
        type="button"
        [attr.aria-label]="'Choose ' + label()"
        [disabled]="!hasButton()"
        (click)="open($event)"
      >
        <mat-icon [svg]="icons.schedule" />
      </button>
    </mat-form-field>
    <ng-template
      cdkConnectedOverlay
      cdkConnectedOverlayHasBackdrop
      cdkConnectedOverlayBackdropClass="cdk-overlay-transparent-backdrop"
      [cdkConnectedOverlayOpen]="isOpen()"
      [cdkConnectedOverlayOrigin]="frame"
      [cdkConnectedOverlayPush]="true"
      [cdkConnectedOverlayViewportMargin]="8"
      (backdropClick)="close()"
      (detach)="isOpen.set(false)"
    >
      <qz-time-list
        [id]="listId()"
        [attr.aria-label]="label()"
        [earliest]="earliest()"
        [time]="time()"
        [zone]="zone()"
        (keydown.escape)="close()"
        (keydown.tab)="close()"
        (picked)="pick($event)"
      />
    </ng-template>
  `,
  styles: `
    mat-form-field {
      width: 100%;
    }

    input {
      cursor: pointer;
    }
  `,
})
export class TimeField {
  readonly label = input.required<string>();
  readonly time = input.required<Date>();
  readonly zone = input.required<string>();
  /**
   * Handed on to the list, which then starts at this moment. Without it, the list starts at
   * midnight in `zone`.
   */
  readonly earliest = input<Date>();
  /**
   * When false, this disables the button alone. The input still calls `open`, which checks the
   * zone for itself.
   */
  readonly hasButton = input(true);
  readonly picked = output<Date>();

  protected readonly icons = { schedule };
  protected readonly isOpen = signal(false);
  /**
   * Links the input's `aria-controls` to the list's id. An id can't hold a blank, and `replace`
   * with a string changes the first one: "Start Time" becomes "Start-Time". Fields on one page
   * need different labels, or they would share an id.
   */
  protected readonly listId = computed(() => this.label().replace(' ', '-'));
  protected readonly text = computed(() => formatInZone(this.time(), this.zone(), 'h:mm a z'));

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** Opens the list, unless the zone isn't known yet. The key press must not reach the list: it would pick a time. */
  protected open(press: Event): void {
    press.preventDefault();
    this.isOpen.set(this.zone() !== '');
  }

  /**
   * Gives the focus back to the input, since the focused row is about to be removed. On Tab this
   * comes before the browser's own move, which then goes on from the input.
   */
  protected close(): void {
    this.isOpen.set(false);
    this.field().nativeElement.focus();
  }

  protected pick(time: Date): void {
    this.close();
    this.picked.emit(time);
  }
}

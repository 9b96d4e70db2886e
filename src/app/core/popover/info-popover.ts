/*
 * Shows a message in an overlay next to an icon button. The button toggles one signal, which both
 * opens the overlay and sets `aria-expanded`; a click outside or the overlay's own detaching sets
 * it back to false.
 */
import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { Icon } from '../icons/icon';

/** An icon that explains something when it is pressed. */
@Component({
  selector: 'qz-info-popover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CdkConnectedOverlay, CdkOverlayOrigin, Icon, MatIconButton],
  template: `
    <button
      matIconButton
      type="button"
      aria-label="More information"
      cdkOverlayOrigin
      #origin="cdkOverlayOrigin"
      [attr.aria-expanded]="isOpen()"
      (click)="isOpen.set(!isOpen())"
    >
      <mat-icon [svg]="icon()" />
    </button>
    <ng-template
      cdkConnectedOverlay
      [cdkConnectedOverlayOrigin]="origin"
      [cdkConnectedOverlayOpen]="isOpen()"
      [cdkConnectedOverlayViewportMargin]="8"
      [cdkConnectedOverlayPush]="true"
      (overlayOutsideClick)="isOpen.set(false)"
      (detach)="isOpen.set(false)"
    >
      <p role="status">{{ message() }}</p>
    </ng-template>
  `,
  styles: `
    p {
      box-sizing: border-box;
      max-width: 320px;
      margin: 0;
      padding: 12px 16px;
      border-radius: 8px;
      background: var(--mat-sys-inverse-surface);
      color: var(--mat-sys-inverse-on-surface);
      font: var(--mat-sys-body-medium);
    }
  `,
})
export class InfoPopover {
  readonly icon = input.required<Svg>();
  readonly message = input.required<string>();
  /**
   * Must follow the overlay when that closes by itself, as it does on Escape. Without the `detach`
   * handler this would stay true, and the next press would only set it to false instead of opening
   * the message again.
   */
  protected readonly isOpen = signal(false);
}

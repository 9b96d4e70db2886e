/*
 * Keeps a small menu of two buttons behind a floating one. The only state held here is whether the
 * menu is open: pressing an inner button emits an event, and the parent does the work and passes
 * the new values back in. The menu stays open after such a press, until the main button or Escape
 * closes it.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { MatFabButton, MatMiniFabButton } from '@angular/material/button';
import add from 'icons/add.svg';
import check from 'icons/check.svg';
import download from 'icons/download.svg';
import { Icon } from '../../core/icons/icon';

/** A floating button that opens a plan's buttons where there is no room for them. */
@Component({
  selector: 'qz-floating-actions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatFabButton, MatMiniFabButton],
  host: { '(keydown.escape)': 'isOpen.set(false)' },
  template: `
    <button
      matFab
      class="filled"
      type="button"
      aria-label="menu"
      [attr.aria-expanded]="isOpen()"
      (click)="isOpen.set(!isOpen())"
    >
      <mat-icon [svg]="icons.add" />
    </button>
    @if (isOpen()) {
      <button
        matMiniFab
        type="button"
        aria-label="Mark As Done / Not Done"
        [class.filled]="isComplete()"
        [attr.aria-pressed]="isComplete()"
        (click)="mark.emit()"
      >
        <mat-icon [svg]="icons.check" />
      </button>
      <button matMiniFab type="button" aria-label="Download" [disabled]="!canDownload()" (click)="download.emit()">
        <mat-icon [svg]="icons.download" />
      </button>
    }
  `,
  styles: `
    :host {
      position: fixed;
      right: 15px;
      bottom: 15px;
      z-index: 3;
      display: flex;
      flex-direction: column-reverse;
      align-items: center;
      gap: 12px;
    }

    .filled {
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
    }

    mat-icon {
      transition: rotate 150ms;
    }

    [aria-expanded='true'] mat-icon {
      rotate: 45deg;
    }
  `,
})
export class FloatingActions {
  /**
   * A press on the mark button doesn't change this; its color and pressed state follow once the
   * parent passes a new value.
   */
  readonly isComplete = input.required<boolean>();
  /**
   * False leaves the Download button visible but disabled.
   */
  readonly canDownload = input.required<boolean>();
  readonly mark = output();
  readonly download = output();

  /**
   * While this is false the inner buttons don't exist. Escape is heard on the host, so it works
   * only with the focus inside.
   */
  protected readonly isOpen = signal(false);
  /**
   * Here download is the imported icon, not the output of the same name, which would need "this".
   */
  protected readonly icons = { add, check, download };
}

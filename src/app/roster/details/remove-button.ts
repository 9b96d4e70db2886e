import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { MatTooltip } from '@angular/material/tooltip';
import close from 'icons/close.svg';
import { Icon } from '../../core/icons/icon';

/** Ends a line that can be removed; it also shows that the line is being saved. */
@Component({
  selector: 'qz-remove-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButtonModule, MatProgressSpinner, MatTooltip],
  template: `
    <button
      matIconButton
      type="button"
      aria-label="Remove"
      matTooltip="Remove"
      [disabled]="disabled()"
      (click)="removed.emit()"
    >
      <mat-icon [svg]="icons.close" />
    </button>
    @if (isBusy()) {
      <mat-spinner diameter="32" aria-label="Saving..." />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
    }

    button,
    mat-spinner {
      grid-area: 1 / 1;
    }

    mat-spinner {
      pointer-events: none;
    }

    :enabled mat-icon {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class RemoveButton {
  protected readonly icons = { close };

  readonly disabled = input(false, { transform: booleanAttribute });
  readonly isBusy = input(false);
  readonly removed = output();
}

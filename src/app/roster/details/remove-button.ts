import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import close from 'icons/close.svg';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';

/** Ends a line that can be removed; it also shows that the line is being saved. */
@Component({
  selector: 'qz-remove-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, MatButtonModule, MatTooltip],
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
      <qz-busy />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
    }

    button,
    qz-busy {
      grid-area: 1 / 1;
    }

    qz-busy {
      --busy-size: 32px;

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

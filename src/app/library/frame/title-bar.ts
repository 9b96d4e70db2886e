/*
 * Draws a sticky bar with an optional back button, a title, and the given content at its far end.
 * It doesn't navigate: Back only emits, and the parent decides where that leads.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import back from 'icons/keyboard_backspace.svg';
import { Icon } from '../../core/icons/icon';

/** The bar above a list or an item: the way back, the title, and the buttons that are given as its content. */
@Component({
  selector: 'qz-title-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatIconButton],
  template: `
    @if (canGoBack()) {
      <button matIconButton type="button" aria-label="Back" (click)="back.emit()">
        <mat-icon [svg]="icons.back" />
      </button>
    }
    @if (heading()) {
      <div class="title" role="heading" [attr.aria-level]="level()">{{ heading() }}</div>
    }
    <span><ng-content /></span>
  `,
  styles: `
    :host {
      position: sticky;
      top: 0;
      z-index: 2;
      display: flex;
      align-items: center;
      box-sizing: border-box;
      height: 56px;
      padding-inline: var(--qz-bar-inset, 8px);
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    .title {
      padding-inline: 8px;
      overflow: hidden;
      font: var(--mat-sys-title-medium);
      font-weight: 600;
      text-overflow: ellipsis;
      text-transform: capitalize;
      white-space: nowrap;
    }

    span {
      display: flex;
      flex: none;
      margin-left: auto;
    }
  `,
})
export class TitleBar {
  /**
   * Has to be bound, but may be null or empty, and then no heading element is rendered.
   */
  readonly heading = input.required<string | null | undefined>();
  /**
   * Becomes aria-level. AttachStep passes 3, which puts its heading below that of the panel's own
   * bar.
   */
  readonly level = input(2);
  readonly canGoBack = input(true);
  readonly back = output();

  /**
   * The shorthand takes the imported icon, not the output of the same name, which is reached as
   * this.back.
   */
  protected readonly icons = { back };
}

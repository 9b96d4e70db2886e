/*
 * Renders a heading and a row of router links, and marks the link of the current screen. The
 * heading also names the navigation for screen readers. Where an icon replaces the name, the
 * link's `aria-label` still carries it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import handyman from 'icons/handyman.svg';
import { Icon } from '../../core/icons/icon';
import { injectCurrentState } from '../../core/navigation/current-state';

/**
 * One link of the bar. Without an icon, its name stays visible at every width.
 */
export interface Tool {
  name: string;
  /**
   * The name of a router state. It is the link's target, it is compared with the current state,
   * and it is the key by which links are tracked, so it must be unique within a bar.
   */
  state: string;
  /** On a phone, the icon replaces the name. */
  icon?: Svg;
}

/** The links to the screens that the players page can show below. */
@Component({
  selector: 'qz-tools-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, UIRouterModule],
  template: `
    <h2 class="with-icon"><mat-icon [svg]="icons.handyman" />{{ heading() }}</h2>
    <nav [attr.aria-label]="heading()">
      @for (tool of tools(); track tool.state) {
        <a
          [uiSref]="tool.state"
          [attr.aria-label]="tool.name"
          [attr.aria-current]="tool.state === state() ? 'page' : null"
        >
          @if (tool.icon) {
            <mat-icon [svg]="tool.icon" />
          }
          <span [class.wide-only]="tool.icon">{{ tool.name }}</span>
        </a>
      }
    </nav>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 32px;
      margin-top: 8px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    nav {
      display: flex;
      flex: auto;
    }

    a {
      display: flex;
      flex: auto;
      align-items: center;
      justify-content: center;
      gap: 8px;
      height: 48px;
      padding-inline: 8px;
      border-bottom: 3px solid transparent;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-title-small);
      text-decoration: none;

      &:hover {
        color: var(--mat-sys-on-surface);
      }

      &:focus-visible {
        outline-offset: -2px;
      }

      &[aria-current] {
        border-color: var(--mat-sys-tertiary);
        color: var(--mat-sys-on-surface);
      }

      @media (min-width: 600px) {
        flex: none;
        padding-inline: 16px;
      }
    }
  `,
})
export class ToolsBar {
  readonly heading = input.required<string>();
  readonly tools = input.required<Tool[]>();

  protected readonly icons = { handyman };
  /**
   * Compared for equality, so a parent isn't marked along with its child: on 'team.players.stats'
   * the link to 'team.players' stays plain. The mark is `aria-current`, which the styles use as
   * well.
   */
  protected readonly state = injectCurrentState();
}

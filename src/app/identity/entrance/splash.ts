import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { Entrance } from './entrance';

@Component({
  selector: 'qz-splash',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entrance, MatButton, UIRouterModule],
  template: `
    <qz-entrance>
      <h1>Vantreo Zave helps thousands of players and team managers play more sports.</h1>
      <div class="row">
        <a matButton="filled" uiSref="register">Sign Up</a>
        <a matButton="outlined" uiSref="login">Log In</a>
      </div>
    </qz-entrance>
  `,
  styles: `
    h1 {
      max-width: 420px;
      color: #fff;
      font: var(--mat-sys-title-large);
      text-align: center;
      text-wrap: balance;
    }

    .row {
      --mat-button-filled-container-color: #fff;
      --mat-button-filled-label-text-color: var(--mat-sys-primary);
      --mat-button-filled-state-layer-color: var(--mat-sys-primary);
      --mat-button-outlined-label-text-color: #fff;
      --mat-button-outlined-outline-color: #fff;
      --mat-button-outlined-state-layer-color: #fff;
      --mat-focus-indicator-border-color: #ff9a5a;
      justify-content: center;
      gap: 16px;
      margin-bottom: 16dvh;
    }

    a {
      min-width: 120px;
    }
  `,
})
export class Splash {}

/*
 * Invites people to sign up or log in, on a card within the entrance frame. It has no inputs and
 * no state; two router links do all the work. The authorization page shows it in place of its own
 * content when its check fails.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { Entrance } from './entrance';

/**
 * The links pass no parameters, so unlike those on the authorization page they don't carry a way
 * back.
 */
@Component({
  selector: 'qz-splash',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entrance, MatButton, UIRouterModule],
  template: `
    <qz-entrance>
      <div class="card stack">
        <h1>Vantreo Zave helps thousands of players and team managers play more sports.</h1>
        <div class="row">
          <a matButton="filled" uiSref="register">Sign Up</a>
          <a matButton="outlined" uiSref="login">Log In</a>
        </div>
      </div>
    </qz-entrance>
  `,
  styles: `
    /* Keeps the logo in the dark part of the picture. */
    .card {
      margin-bottom: 16dvh;
    }

    h1 {
      max-width: 420px;
      font: var(--mat-sys-title-large);
      text-align: center;
      text-wrap: balance;
    }

    .row {
      justify-content: center;
    }

    a {
      min-width: 120px;
    }
  `,
})
export class Splash {}

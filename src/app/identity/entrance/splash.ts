import { Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { Entrance } from './entrance';

@Component({
  selector: 'qz-splash',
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
      max-width: 480px;
      color: #fff;
      text-align: center;
      text-wrap: balance;
    }

    .row {
      justify-content: center;
      gap: 16px;
    }
  `,
})
export class Splash {}

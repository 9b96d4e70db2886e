import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { StateService, UIRouterGlobals } from '@uirouter/angular';
import { Failure } from '../../core/failures/failure';
import { keepFocus } from '../../core/fields/keep-focus';
import { canEnter } from '../../core/navigation/can-enter';
import { Destination } from '../../core/navigation/previous-state';
import { task } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { Entrance } from '../entrance/entrance';
import { EntranceCard } from '../entrance/entrance-card';
import { AuthRequests, refusesToken } from '../session/auth-requests';
import { VaDeLinkService } from './va-de-link-service';

const REFUSED: Destination = { name: 'login', params: { godont: 'yep' } };

/**
 * Exchanges the token in a one-tap link's address for a session, and then opens the page that the link is about. The
 * address stays until the service has answered, so that a reload tries again.
 */
@Component({
  selector: 'qz-one-tap-sign-in',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entrance, EntranceCard, FailureList, MatButton],
  template: `
    <qz-entrance>
      @if (failure()) {
        <qz-entrance-card>
          <qz-failure-list [failure]="failure()" />
          <button matButton="filled" (click)="signIn.run()">Try again</button>
        </qz-entrance-card>
      } @else {
        <p class="progress" role="status">Signing in...</p>
      }
    </qz-entrance>
  `,
  styles: `
    p {
      margin: 0;
    }

    .progress {
      color: #fff;
      font: var(--mat-sys-title-medium);
    }
  `,
})
export class OneTapSignIn {
  private readonly states = inject(StateService);
  private readonly links = inject(VaDeLinkService);
  private readonly requests = inject(AuthRequests);
  private readonly link = { ...inject(UIRouterGlobals).params };

  /** Why the link got no answer. */
  protected readonly failure = signal<Failure | null>(null);
  protected readonly signIn = task(
    'You',
    'signed in',
    () => {
      this.failure.set(null);
      return this.requests.loginFromVaDeLink(this.link['sntr'], this.link['pl']);
    },
    {
      done: () => this.open(this.target()),
      tells: (failure) => (refusesToken(failure) ? this.open(REFUSED) : this.failure.set(failure)),
    },
  );

  constructor() {
    keepFocus(() => (this.failure() ? 'button' : undefined));
    this.signIn.run();
  }

  private target(): Destination {
    try {
      const target = this.links.getStatePropertiesFromPayload(this.link['pl']);
      return canEnter(this.states, target.name, target.params) ? target : REFUSED;
    } catch {
      return REFUSED; // Nobody can read it.
    }
  }

  /** Replaces the link in the browser's history, as it can be used only once. */
  private open({ name, params }: Destination): void {
    this.states.go(name, params, { location: 'replace' });
  }
}

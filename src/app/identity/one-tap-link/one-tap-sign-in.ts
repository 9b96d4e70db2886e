import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { StateService, UIRouterGlobals } from '@uirouter/angular';
import { canEnter } from '../../core/navigation/can-enter';
import { Entrance } from '../entrance/entrance';
import { AuthRequests } from '../session/auth-requests';
import { VaDeLinkService } from './va-de-link-service';

/** Exchanges the token in a one-tap link's address for a session, then opens the page that the link is about. */
@Component({
  selector: 'qz-one-tap-sign-in',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entrance],
  template: `<qz-entrance><p role="status">Signing in...</p></qz-entrance>`,
  styles: `
    p {
      color: #fff;
      font: var(--mat-sys-title-medium);
    }
  `,
})
export class OneTapSignIn {
  private readonly states = inject(StateService);
  private readonly links = inject(VaDeLinkService);
  private readonly requests = inject(AuthRequests);
  private readonly screen = inject(DestroyRef);

  constructor() {
    const { sntr, pl } = inject(UIRouterGlobals).params;
    void this.open(sntr, pl);
  }

  /** Going back must never lead to the link again: it has been used. */
  private async open(sntr: string, pl: string): Promise<void> {
    const target = await this.signIn(sntr, pl).catch(() => undefined);
    if (this.screen.destroyed) return;
    if (target && canEnter(this.states, target.name, target.params)) {
      this.states.go(target.name, target.params, { location: 'replace' });
    } else {
      this.states.go('login', { godont: 'yep' }, { location: 'replace' });
    }
  }

  private async signIn(sntr: string, pl: string) {
    await this.requests.loginFromVaDeLink(sntr, pl);
    return this.links.getStatePropertiesFromPayload(pl);
  }
}

import { Injectable, inject } from '@angular/core';
import { StateService, TransitionOptions } from '@uirouter/angular';
import { CurrentUser } from '../../identity/current-user';

/** Where everyone begins: at home, or at the entrance. */
@Injectable({ providedIn: 'root' })
export class StartPage {
  private readonly states = inject(StateService);
  private readonly user = inject(CurrentUser);

  async open(options: TransitionOptions = {}): Promise<void> {
    const isAuthenticated = await this.user.isAuthenticated();
    this.states.go(isAuthenticated ? 'user.home' : 'splash', {}, options);
  }
}

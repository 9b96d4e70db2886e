import { Injectable, inject } from '@angular/core';
import { StateService, TransitionOptions } from '@uirouter/angular';
import { CurrentUser } from '../../identity/current-user';

/** The first page: the home for people who are signed in, and the splash screen for all others. */
@Injectable({ providedIn: 'root' })
export class StartPage {
  private readonly states = inject(StateService);
  private readonly user = inject(CurrentUser);

  async open(options: TransitionOptions = {}): Promise<void> {
    const isAuthenticated = await this.user.isAuthenticated();
    this.states.go(isAuthenticated ? 'user.home' : 'splash', {}, options);
  }
}

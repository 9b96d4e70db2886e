/*
 * Passes Facebook's login, requests and share dialog on to the Cordova plug-in, with `ask` turning
 * its callbacks into promises. The plug-in is looked up once, when the service is created.
 */
import { Injectable } from '@angular/core';
import { FacebookService } from '../../identity/social/facebook-service';
import { SocialLogin, ask, native } from '../native-layer';

@Injectable()
export class PhoneFacebookService implements FacebookService {
  private readonly plugin = native.facebookConnectPlugin;

  prepare(): void {
    // Nothing to load: the plug-in is part of the app.
  }

  async login(): Promise<string> {
    const answer: SocialLogin = await ask(this.plugin, (plugin, ...ends) => plugin.login(['email'], ...ends));
    // A successful answer alone doesn't prove a login: without the status `connected` and a token,
    // the promise rejects, and it carries no reason.
    if (answer.status !== 'connected' || !answer.authResponse?.accessToken) throw undefined;
    return answer.authResponse.accessToken;
  }

  api(path: string): Promise<unknown> {
    // Without 'GET', the plug-in gives failures as successful answers.
    return ask(this.plugin, (plugin, ...ends) => plugin.api(path, [], 'GET', ...ends));
  }

  share(name: string, picture: string, link: string, description: string): Promise<unknown> {
    const dialog = { method: 'feed', name, picture, link, description };
    return ask(this.plugin, (plugin, ...ends) => plugin.showDialog(dialog, ...ends));
  }
}

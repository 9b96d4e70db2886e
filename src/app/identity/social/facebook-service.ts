import { Injectable } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';
import { WebSdk } from './web-sdk';

/** The social network: its own script on the web, a plug-in in the phone app. */
@Injectable({ providedIn: 'root', useFactory: () => new WebSdk(injectSettings()) })
export abstract class FacebookService {
  /** Gets everything ready, so that the network's window can open as soon as somebody asks for it. */
  abstract prepare(): void;

  /** Gives the network's access token. Fails without a word when the person closes the window or refuses. */
  abstract login(): Promise<string>;

  abstract api(path: string): Promise<unknown>;

  /** Gives what the network says once its window has closed: nothing, when nothing was shared. */
  abstract share(title: string, image: string, link: string, description: string): Promise<unknown>;
}

import { Injectable } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';
import { WebSdk } from './web-sdk';

/** The social network: its own script on the web, a plug-in in the phone app. */
@Injectable({ providedIn: 'root', useFactory: () => new WebSdk(injectSettings()) })
export abstract class FacebookService {
  /** Loads what is needed, so that the network's window can open as soon as someone presses. */
  abstract prepare(): void;

  /** Gives the network's access token. Fails without a reason if the person closes the window or refuses. */
  abstract login(): Promise<string>;

  abstract api(path: string): Promise<unknown>;

  /** Gives the network's answer when its window has closed; undefined if nothing was shared. */
  abstract share(title: string, image: string, link: string, description: string): Promise<unknown>;
}

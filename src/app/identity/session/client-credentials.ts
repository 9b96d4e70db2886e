import { Injectable } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';

export type Credential = 'oAuthClientId' | 'oAuthClientSecret';

/** The id and secret by which the service knows the application. The phone app has its own. */
@Injectable({ providedIn: 'root' })
export class ClientCredentials {
  private readonly settings = injectSettings();

  async header(): Promise<string> {
    const [id, secret] = await Promise.all([this.text('oAuthClientId'), this.text('oAuthClientSecret')]);
    return `Basic ${btoa(`${id}:${secret}`)}`;
  }

  protected text(name: Credential): string | Promise<string> {
    return this.settings[name];
  }
}

import { Injectable } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';
import { buildString } from '../../phone/build-string';

/** By these the application itself is known where tokens are given out. */
@Injectable({ providedIn: 'root' })
export class ClientCredentials {
  private readonly settings = injectSettings();

  async header(): Promise<string> {
    const [id, secret] = await Promise.all([this.text('oAuthClientId'), this.text('oAuthClientSecret')]);
    return `Basic ${btoa(`${id}:${secret}`)}`;
  }

  private text(name: 'oAuthClientId' | 'oAuthClientSecret'): string | Promise<string> {
    return this.settings.isMobile ? buildString(name) : this.settings[name];
  }
}

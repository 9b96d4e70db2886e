import { Injectable } from '@angular/core';
import { ClientCredentials, Credential } from '../../identity/session/client-credentials';
import { ask, native } from '../native-layer';

/** The credentials that were put into the package when it was built. They are read once. */
@Injectable()
export class InjectedCredentials extends ClientCredentials {
  private readonly texts = {
    oAuthClientId: injected('oAuthClientId'),
    oAuthClientSecret: injected('oAuthClientSecret'),
  };

  protected override text(name: Credential): Promise<string> {
    return this.texts[name];
  }
}

function injected(name: Credential): Promise<string> {
  const text: Promise<string> = ask(native.StringInjector, (plugin, ...ends) => plugin.get(name, ...ends));
  // Each request for a token reports this failure.
  text.catch(() => undefined);
  return text;
}

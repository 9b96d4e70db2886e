/**
 * Wraps the global `facebookConnectPlugin`, which answers through callbacks, in methods that give
 * promises. Apart from `prepare`, the methods go through `ask`, which looks the plug-in up and
 * passes the promise's two ends as the last arguments.
 */
interface Plugin {
  login(permissions: string[], done: (answer: LoginAnswer) => void, failed: (reason: unknown) => void): void;
  api(path: string, permissions: string[], done: (answer: unknown) => void, failed: (reason: unknown) => void): void;
  showDialog(dialog: object, done: (answer: unknown) => void, failed: (reason: unknown) => void): void;
}

interface LoginAnswer {
  status: string;
  authResponse?: { accessToken?: string };
}

/** The social network in the phone app. */
export class PhonePlugin {
  prepare(): void {
    // The plug-in is part of the app.
  }

  async login(): Promise<string> {
    const { status, authResponse } = await ask<LoginAnswer>((plugin, ...ends) => plugin.login(['email'], ...ends));
    // The plug-in may call `done` without a usable sign-in, so another status or a missing or
    // empty token counts as a failure without a reason.
    if (status !== 'connected' || !authResponse?.accessToken) throw undefined;
    return authResponse.accessToken;
  }

  api(path: string): Promise<unknown> {
    return ask((plugin, ...ends) => plugin.api(path, [], ...ends));
  }

  share(name: string, picture: string, link: string, description: string): Promise<unknown> {
    const dialog = { method: 'feed', name, picture, link, description };
    return ask((plugin, ...ends) => plugin.showDialog(dialog, ...ends));
  }
}

/**
 * The order matters: `...ends` fills the last two parameters of each `Plugin` method.
 */
type Ends<T> = [done: (answer: T) => void, failed: (reason: unknown) => void];

function ask<T>(question: (plugin: Plugin, ...ends: Ends<T>) => void): Promise<T> {
  // Looked up at each call, so a missing plug-in rejects the promise instead of throwing a
  // TypeError.
  const { facebookConnectPlugin: plugin } = globalThis as { facebookConnectPlugin?: Plugin };
  return new Promise((resolve, reject) => {
    if (plugin) question(plugin, resolve, reject);
    else reject(undefined);
  });
}

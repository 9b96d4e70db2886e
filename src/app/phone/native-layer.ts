import type { PushNote } from './push/push-note';

type Failed = (reason?: unknown) => void;

/** How a plug-in answers: by one of two functions. */
export type Ends<T> = [done: (answer: T) => void, failed: Failed];

export interface PushEvents {
  registration: { registrationId: string };
  notification: PushNote;
}

export interface PushListeners {
  on<N extends keyof PushEvents>(name: N, handler: (payload: PushEvents[N]) => void): void;
  off<N extends keyof PushEvents>(name: N, handler: (payload: PushEvents[N]) => void): void;
}

export interface SocialLogin {
  status: string;
  authResponse?: { accessToken?: string };
}

/** What Cordova and its plug-ins add to the window. A package may be built without those that are optional here. */
export interface NativeLayer {
  cordova: {
    exec(done: null, failed: null, service: string, action: string, values: unknown[]): void;
    getAppVersion: { getVersionNumber(): Promise<string> };
    InAppBrowser: { open(address: string, target: '_system'): void };
  };
  navigator: {
    /** On Android only. */
    app: { exitApp(): void };
    connection: { type: string };
    notification: { alert(message: string, closed: () => void, title: string, button: string): void };
    splashscreen?: { hide(): void };
    vibrate(milliseconds: number): void;
  };
  StatusBar: { overlaysWebView(overlays: boolean): void; styleLightContent(): void };
  NativeStorage: {
    getItem(key: string, ...ends: Ends<unknown>): void;
    setItem(key: string, value: unknown, ...ends: Ends<unknown>): void;
    remove(key: string, ...ends: Ends<unknown>): void;
  };
  StringInjector?: { get(stringIdentifier: string, ...ends: Ends<string>): void };
  iCalSubscriber?: { subscribe(iCalUrl: string, ...ends: Ends<void>): void };
  PushNotification?: { init(options: object): PushListeners };
  facebookConnectPlugin?: {
    login(permissions: string[], ...ends: Ends<SocialLogin>): void;
    api(path: string, permissions: string[], method: 'GET', ...ends: Ends<unknown>): void;
    showDialog(dialog: object, ...ends: Ends<unknown>): void;
  };
  Sentry?: unknown;
  /** A part of the browser that the compiler doesn't know yet. */
  navigation: { canGoBack: boolean };
}

/** Complete once the device is ready. */
export const native = globalThis as unknown as NativeLayer;

/** Calls a plug-in. If the package doesn't have it, this fails without a reason. */
export function ask<P, T>(plugin: P | undefined, question: (plugin: P, ...ends: Ends<T>) => void): Promise<T> {
  return new Promise((resolve, reject) => (plugin ? question(plugin, resolve, reject) : reject(undefined)));
}

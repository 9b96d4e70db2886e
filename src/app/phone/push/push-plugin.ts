import { Injectable, inject } from '@angular/core';
import { PersistentStorage } from '../../core/storage/key-value-cache';
import { PushEvents, PushListeners, native } from '../native-layer';

type Handlers = { [N in keyof PushEvents]: Set<(payload: PushEvents[N]) => void> };

const KEY = 'deviceToken';

/**
 * The push plug-in as one object that lasts as long as the page. The plug-in itself creates a new one at each `init`,
 * and tells the device token only once.
 */
@Injectable({ providedIn: 'root' })
export class PushPlugin implements PushListeners {
  private readonly storage = inject(PersistentStorage);
  private readonly handlers: Handlers = { registration: new Set(), notification: new Set() };
  private current: PushListeners | undefined;

  /** A handler that is added twice is still called once for each event. */
  on<N extends keyof PushEvents>(name: N, handler: (payload: PushEvents[N]) => void): void {
    this.handlers[name].add(handler);
  }

  off<N extends keyof PushEvents>(name: N, handler: (payload: PushEvents[N]) => void): void {
    this.handlers[name].delete(handler);
  }

  /** Reports the registration again each time. Does nothing if the package doesn't have the plug-in. */
  init(options: object): void {
    this.current?.off('registration', this.registered);
    this.current?.off('notification', this.notified);
    this.current = native.PushNotification?.init(options);
    this.current?.on('registration', this.registered);
    this.current?.on('notification', this.notified);
  }

  /** The last reported token, perhaps from an earlier run of the app. */
  getDeviceToken(): string | undefined {
    return this.storage.get(KEY);
  }

  private readonly registered = (registration: PushEvents['registration']): void => {
    this.storage.put(KEY, registration.registrationId);
    for (const handler of this.handlers.registration) handler(registration);
  };

  private readonly notified = (note: PushEvents['notification']): void => {
    for (const handler of this.handlers.notification) handler(note);
  };
}

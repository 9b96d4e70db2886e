/*
 * Ties the phone's push token to the person's session: it is saved once the person is loaded, and
 * a sign-out is held up until it is removed. The token arrives through `registerWithDeviceToken`,
 * which keeps its request in `registering` for `unsubscribe` to wait on. A notification is turned
 * into a destination, which opens at once or, with the app in the foreground, after a tap on a
 * toast.
 */
import { Injectable, inject } from '@angular/core';
import { MatSnackBar, MatSnackBarRef } from '@angular/material/snack-bar';
import { StateService } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { ProductAnalytics } from '../../core/analytics/product-analytics';
import { listenTo } from '../../core/events/application-events';
import { Environment, injectSettings } from '../../core/settings/settings';
import { AuthTokenStorage } from '../../identity/session/auth-token-storage';
import { UserProfileService } from '../../identity/user-profile-service';
import { PushEvents, native } from '../native-layer';
import { Destination, PushNote, buildDestStateForNote } from './push-note';
import { PushPlugin } from './push-plugin';
import { PushToast } from './push-toast';

const OPTIONS = { ios: { alert: true, badge: true, sound: true }, android: { icon: 'notification_status_bar' } };

/** Registers this phone for push notifications of the signed-in person, until they sign out. */
export function initPushNotificationSupport(): void {
  const push = inject(PushNotifications);
  listenTo('qz.auth.currentuser.loaded', () => push.subscribe());
  listenTo('qz.auth.will.logout', (signingOut) => signingOut.waitFor(push.unsubscribe()));
}

@Injectable({ providedIn: 'root' })
class PushNotifications {
  private readonly plugin = inject(PushPlugin);
  private readonly profile = inject(UserProfileService);
  private readonly tokens = inject(AuthTokenStorage);
  private readonly analytics = inject(ProductAnalytics);
  private readonly states = inject(StateService);
  private readonly toasts = inject(MatSnackBar);
  private readonly type = injectSettings().env;

  /**
   * The latest registration, undefined before the first. It never rejects, so waiting for it can't
   * stop a removal.
   */
  private registering: Promise<void> | undefined;
  private toast: MatSnackBarRef<PushToast> | undefined;

  subscribe(): void {
    // The handlers go on before `init`, so that they can't miss a registration that it reports.
    this.plugin.on('registration', this.registerWithDeviceToken);
    this.plugin.on('notification', this.reactToNotification);
    this.plugin.init(OPTIONS);
  }

  /**
   * Everything up to the `await` runs during the call itself, so no later report starts a
   * registration. Rejects if the server refuses the removal.
   */
  async unsubscribe(): Promise<void> {
    this.plugin.off('registration', this.registerWithDeviceToken);
    this.plugin.off('notification', this.reactToNotification);
    this.toast?.dismiss();
    const [device_token, registering] = [this.plugin.getDeviceToken(), this.registering];
    // The registration must end first. Otherwise it might come after the removal, and the phone would stay registered.
    await registering;
    // During the wait the session may have ended, or a new registration may have begun. In the
    // latter case `registering` is another promise, and the token now belongs to that
    // registration.
    const isStillTheirs = this.tokens.current.isValid() && this.registering === registering;
    if (!device_token || !isStillTheirs) return;
    await firstValueFrom(this.profile.deleteDeviceToken({ device_token, type: this.type }));
  }

  /**
   * A field, not a method, so that `on` and `off` get the very same function with `this` bound.
   */
  private readonly registerWithDeviceToken = ({ registrationId }: PushEvents['registration']): void => {
    const saved = this.profile.saveDeviceToken({ device_token: registrationId, type: this.type });
    // `firstValueFrom` subscribes at once, also when nobody waits for the result.
    this.registering = firstValueFrom(saved).catch(() => undefined);
    const devices = this.type === Environment.IOS ? '$ios_devices' : '$android_devices';
    this.analytics.tell((client) => client.people.union(devices, registrationId));
  };

  private readonly reactToNotification = (note: PushNote): void => {
    const destination = buildDestStateForNote(note, this.states);
    if (!note.additionalData.foreground) return this.go(destination);
    this.displayPushNote(note.message, destination);
    native.navigator.vibrate(100);
  };

  private displayPushNote(message: string, destination: Destination): void {
    this.toast = this.toasts.openFromComponent(PushToast, { data: message, duration: 7000, verticalPosition: 'top' });
    // Fires on a tap only, not when the 7 seconds run out or `unsubscribe` dismisses the toast.
    this.toast.onAction().subscribe(() => this.go(destination));
  }

  /** Loads the screen again if it is open, since it may not show the news yet. */
  private go({ name, params }: Destination): void {
    // `inherit: false` keeps the open screen's parameters out of the new address. `reload` with a
    // name loads that state anew and leaves its parents alone.
    this.states.go(name, params, { inherit: false, reload: name });
  }
}

/*
 * Passes each report on to two services: WebAnalytics, which makes a hit of it, and
 * ProductAnalytics, which runs a command on its client or keeps it until the client has loaded.
 * Identifying a person comes before writing their profile or recording their event, and the queue
 * preserves that order. Plain reports return nothing, while those that go through outcome()
 * resolve to whether the product service accepted the event.
 */
import { Injectable, inject } from '@angular/core';
import { ApplicationEvents } from '../events/application-events';
import { Environment, injectSettings } from '../settings/settings';
import * as AnalyticsEvents from './account-events';
import { ProductAnalytics } from './product-analytics';
import { WebAnalytics } from './web-analytics';

export type Properties = Record<string, unknown>;

/** What analytics reads of the signed-in person's record. */
export interface AnalyticsPerson {
  id?: number;
  email?: string;
  name?: string;
  gender?: string;
  created_at?: string;
  user_notification_settings?: {
    should_receive_email: boolean;
    should_receive_marketing: boolean;
    should_receive_push: boolean;
    should_receive_sms: boolean;
  };
}

/**
 * These words become part of the profile property names, so they must match the names written in
 * setForUser: 'SMS' gives 'SMS Notifications'.
 */
export type NotificationKind = 'Email' | 'Push' | 'SMS' | 'Marketing';

/**
 * It has to be var, since let and const declarations do not become properties of globalThis.
 */
declare global {
  /** The advertising pixel, on pages that have one. */
  var fbq: ((command: 'track', event: string) => void) | undefined;
}

const CONVERSION = '6028741953360';

/**
 * Reports what people do. Nothing here ever holds up or fails an action: where an outcome is given, it comes within
 * two seconds and says whether the product analytics took the event.
 */
@Injectable({ providedIn: 'root' })
export class Analytics {
  private readonly env = injectSettings().env;
  private readonly events = inject(ApplicationEvents);
  private readonly product = inject(ProductAnalytics);
  private readonly web = inject(WebAnalytics);

  /** analytics.record(AnalyticsEvents.createEvent, { 'team token': token }) */
  record(event: string, properties: Properties = {}): void {
    // The web hit takes just label and value from the properties; the product client gets them
    // all.
    this.web.event(event, properties);
    // The command may run later and holds the object itself, so a caller should not change the
    // properties after handing them over.
    this.product.tell((client) => client.track(event, properties));
  }

  /** Writes to the signed-in person's profile. */
  setUserProperties(properties: Properties): void {
    this.product.tell((client) => client.people.set(properties));
  }

  /** Adds to a number in the signed-in person's profile. */
  incrementUserProperty(name: string, by: number): void {
    this.product.tell((client) => client.people.increment(name, by));
  }

  startListeningForUserChanges(): void {
    this.events.on('qz.auth.currentuser.loaded', (user) => this.setForUser(user));
    this.events.on('qz.auth.currentuser.unloaded', () => this.product.tell((client) => client.reset()));
  }

  /**
   * Does nothing for a record without an id or email. Identifying comes first, so that the
   * properties land in this person's profile.
   */
  setForUser(user: AnalyticsPerson): void {
    if (!user.id || !user.email) return;
    this.identify(user.email);
    this.setUserProperties({ $name: user.name, $email: user.email, gender: user.gender });
    const wanted = user.user_notification_settings;
    // Values set once do not replace ones already in the profile, so repeated loads keep the first
    // $created and the first notification settings. The date is taken at this call, even if the
    // client loads later.
    this.setUserPropertiesOnce({
      $created: new Date(),
      'created in kestrune at': user.created_at,
      'Email Notifications': wanted?.should_receive_email,
      'Push Notifications': wanted?.should_receive_push,
      'SMS Notifications': wanted?.should_receive_sms,
      'Marketing Notifications': wanted?.should_receive_marketing,
    });
  }

  /**
   * Needs just the email, so it names the person without touching the profile.
   */
  setForUserAtLogin(email: string): void {
    if (email) this.identify(email);
  }

  /** For someone who applied to a team without an account. */
  setForTeamApplication(email: string, name: string, isAnonymous: boolean): void {
    // Someone who is not anonymous is left alone, so an application cannot overwrite the name in
    // their profile.
    if (!email || !name || !isAnonymous) return;
    this.product.tell((client) => client.alias(email));
    this.setUserProperties({ $name: name, $email: email });
    this.setUserPropertiesOnce({ $created: new Date() });
  }

  trackUserDidVerifyAccount(user: AnalyticsPerson): Promise<boolean> {
    // Registrations in development and staging are not reported as conversions. Pages without the
    // pixel skip both calls.
    if (this.env !== Environment.DEV && this.env !== Environment.STAGING) {
      globalThis.fbq?.('track', 'CompleteRegistration');
      globalThis.fbq?.('track', CONVERSION);
    }
    this.setForUser(user);
    return this.outcome(AnalyticsEvents.userVerifiedAccount, { email: user.email });
  }

  trackUserDidCompleteInitialRegistration(user: AnalyticsPerson, properties: Properties): void {
    this.setForUser(user);
    // The email comes after the spread, so it wins over an email among the given properties.
    this.record(AnalyticsEvents.userCreatedInitialProfile, { ...properties, email: user.email });
  }

  trackUserDidUpdateNotificationSetting(kind: NotificationKind, value: boolean): Promise<boolean> {
    // Only turning marketing off also marks the person as unsubscribed: ('Marketing', false)
    // writes 'Marketing Notifications': false and $unsubscribed: true, while ('SMS', false) writes
    // the one property. Spreading false adds nothing.
    const isGone = kind === 'Marketing' && !value;
    this.setUserProperties({ [`${kind} Notifications`]: value, ...(isGone && { $unsubscribed: true }) });
    return this.outcome(`Notification Settings: User updated ${kind} Notification Setting`, { value });
  }

  trackUserDidUnsubscribeNotificationSettingsFromEmail(): Promise<boolean> {
    this.setUserProperties({
      'Email Notifications': false,
      'Push Notifications': false,
      'SMS Notifications': false,
      'Marketing Notifications': false,
      $unsubscribed: true,
    });
    return this.outcome(AnalyticsEvents.userUnsubscribedFromEmailLink, {});
  }

  private identify(email: string): void {
    this.web.identify(email);
    this.product.tell((client) => client.identify(email));
  }

  private setUserPropertiesOnce(properties: Properties): void {
    this.product.tell((client) => client.people.set_once(properties));
  }

  /**
   * Like record(), but through trackNow, which sends at once and resolves to false on a refusal,
   * on two seconds of silence or when there is no client.
   */
  private outcome(event: string, properties: Properties): Promise<boolean> {
    this.web.event(event, properties);
    return this.product.trackNow(event, properties);
  }
}

/*
 * Shows a browser notification for a message if the page is hidden. The sender's profile and the
 * permission are fetched together, and the notice is built once both are there. It closes by
 * itself after a while, or on a click, which also opens the channel and brings the window to the
 * front.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { catchError, firstValueFrom, of } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { readable } from '../../core/text/readable';
import { ChatUser, Vivev } from '../chat-records';
import { FirebaseConnection } from '../connection/firebase-connection';
import { FirebaseChatService } from '../firebase-chat-service';
import { withoutTags } from '../messages/without-tags';

/** How long a notice stands, in milliseconds. */
const SHOWN_FOR = 3000;

/** Tells of messages that arrive while the page is hidden, where the browser can and the person allows it. */
@Injectable({ providedIn: 'root' })
export class DesktopNotices {
  private readonly page = inject(DOCUMENT);
  private readonly ref = inject(FirebaseConnection).getRootRef;
  private readonly chat = inject(FirebaseChatService);
  private readonly analytics = inject(Analytics);

  async notify(channelName: string, vivev: Vivev, open: () => void): Promise<void> {
    if (!this.page.hidden || !('Notification' in globalThis)) return;
    const ref = this.ref();
    if (!ref) return;
    // A profile that can't be read becomes null, so the notice still appears, with an empty name.
    const profile = this.chat.getFirebaseUser(ref, vivev.user_id).pipe(catchError(() => of(null)));
    // Once the person has decided, the browser answers with that decision and doesn't ask again.
    const [sender, permission] = await Promise.all([firstValueFrom(profile), Notification.requestPermission()]);
    // The wait can be long. If the database reference has changed by then, the message belongs to
    // an earlier session and is dropped.
    if (permission !== 'granted' || this.ref() !== ref) return;
    try {
      this.show(channelName || 'Kestrune', sender ?? {}, vivev, open);
    } catch {
      // Browsers on phones have `Notification`, but pages can't create one.
    }
  }

  private show(title: string, { name = '', avatar_url }: ChatUser, { message = '' }: Vivev, open: () => void): void {
    // Cleans the text in the same order as the chat does: "<b>Hi</b>" from Ann reads "Ann:", then
    // "Hi" on the next line.
    const notice = new Notification(title, { body: `${name}:\n${withoutTags(readable(message))}`, icon: avatar_url });
    notice.onshow = () => {
      this.analytics.record(AnalyticsEvents.userVivevNotificationDelivered);
      // The time counts from when the notice appears and not from its creation, as the system may
      // show it later.
      setTimeout(() => {
        this.analytics.record(AnalyticsEvents.userVivevNotificationTimeout);
        notice.close();
      }, SHOWN_FOR);
    };
    notice.onclick = () => {
      notice.close();
      this.analytics.record(AnalyticsEvents.userVivevNotificationClicked);
      open();
      this.page.defaultView?.focus();
    };
  }
}

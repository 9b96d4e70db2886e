import { Injectable, inject } from '@angular/core';
import { SessionStorage } from '../../core/storage/key-value-cache';
import { MembershipInvoice } from '../../payments/membership-invoice';
import { TeamListItem } from '../../team/team';

/** Each is a banner's name, the key under which its closing is stored, and its bar's style class. */
export const BannerNotifications = { CONTEST: 'qz-contest-banner', USER_FEES: 'qz-user-fees-banner' } as const;

export type BannerName = (typeof BannerNotifications)[keyof typeof BannerNotifications];

/** The contest is not among them while none is running. */
const BY_PRIORITY: BannerName[] = [BannerNotifications.USER_FEES];

/** Which banner is due. One that was closed stays so for the browser's session, whoever signs in. */
@Injectable({ providedIn: 'root' })
export class NotificationBannerService {
  private readonly storage = inject(SessionStorage);

  getNextNotification(teams: readonly TeamListItem[], invoices: readonly MembershipInvoice[]): BannerName | undefined {
    const isDue: Record<BannerName, boolean> = {
      [BannerNotifications.CONTEST]: teams.length > 0,
      [BannerNotifications.USER_FEES]: invoices.length > 0,
    };
    return BY_PRIORITY.find((name) => isDue[name] && !this.storage.get<{ isClosed?: boolean }>(name)?.isClosed);
  }

  closeNotification(name: BannerName): void {
    this.storage.put(name, { isClosed: true });
  }
}

import { Injectable, inject } from '@angular/core';
import { SessionStorage } from '../../core/storage/key-value-cache';
import { MembershipInvoice } from '../../payments/membership-invoice';
import { TeamListItem } from '../../team/team';

/** The banners. Each text is a name, a key for storage, and a style class. */
export const BannerNotifications = { CONTEST: 'qz-contest-banner', USER_FEES: 'qz-user-fees-banner' } as const;

export type BannerName = (typeof BannerNotifications)[keyof typeof BannerNotifications];

/** The banners to show, the most important first. The contest is left out, as none is running. */
const BY_PRIORITY: BannerName[] = [BannerNotifications.USER_FEES];

/** Decides which banner shows. A closed one stays closed until the browser's tab is closed, also for other people. */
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

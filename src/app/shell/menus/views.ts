import { Ng2ViewDeclaration, ResolvableLiteral } from '@uirouter/angular';
import { lateStore } from '../../core/navigation/late';
import { screen } from '../../core/navigation/screen';
import { CurrentUser } from '../../identity/current-user';

/** For the view `user-menu`. */
export const userMenu = (): Ng2ViewDeclaration =>
  screen(() => import('./user-navigation-menu').then((m) => m.UserNavigationMenu));

/** For the view `top-navbar`. */
export const navigationBarMenu = (): Ng2ViewDeclaration =>
  screen(() => import('./navigation-bar-menu').then((m) => m.NavigationBarMenu));

/** For the view `notification-banner`. */
export const notificationBanner = (): Ng2ViewDeclaration =>
  screen(() => import('../../promotions/banner/notification-banner').then((m) => m.NotificationBanner));

/** The stores that the menus need. */
export const userTeams = lateStore(() => import('../../team/user-teams').then((m) => m.UserTeams));
export const userLeagues = lateStore(() => import('../../leagues/user-leagues').then((m) => m.UserLeagues));

/** Starts to read the person's record. Pages don't wait for it. */
export const startsLoadingCurrentUser: ResolvableLiteral = {
  token: 'currentUserIsOnItsWay',
  deps: [CurrentUser],
  resolveFn: (user: CurrentUser) => void user.load(),
};

/** The same for pages that are open to visitors. */
export const startsLoadingCurrentUserIfAny: ResolvableLiteral = {
  token: 'currentUserIsOnItsWay',
  deps: [CurrentUser],
  resolveFn: async (user: CurrentUser) => {
    if (await user.isAuthenticated()) user.load();
  },
};

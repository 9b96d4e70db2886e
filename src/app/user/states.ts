/*
 * Lists the router's states for a person's own pages. The pages and the store are given as
 * functions that call `import()`, so their code stays out of this module. A state's URL is added
 * to that of its parent.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { lateStore } from '../core/navigation/late';
import { screen } from '../core/navigation/screen';

/**
 * A plain view name such as `user-center` is looked up in the parent state. The list of events is
 * a child of `user.home`, so it needs `user-center@user` to take the place of the home page, and
 * it inherits the store that `user.home` resolves. When `redirectTo` returns undefined, the
 * profile opens as usual.
 */
export const userStates: Ng2StateDeclaration[] = [
  {
    name: 'user.home',
    url: '/home',
    resolve: [lateStore(() => import('./upcoming/upcoming-events-store').then((m) => m.UpcomingEventsStore))],
    views: { 'user-center': screen(() => import('./home/user-home').then((m) => m.UserHome)) },
  },
  {
    name: 'user.home.upcomingEvents',
    url: '/upcoming-events',
    views: {
      'user-center@user': screen(() => import('./upcoming/upcoming-events-list').then((m) => m.UserUpcomingEventsList)),
    },
  },
  {
    name: 'user.calendar',
    url: '/calendar',
    views: { 'user-center': screen(() => import('./calendar/user-calendar').then((m) => m.UserCalendar)) },
  },
  {
    name: 'user.profile',
    url: '/identity/?mailstop',
    // A link that unsubscribes may lead to the profile, but the notification settings handle it.
    redirectTo: (transition) =>
      transition.params()['mailstop'] ? { state: 'user.notifications', params: transition.params() } : undefined,
    views: { 'user-center': screen(() => import('./profile/profile-page').then((m) => m.ProfilePage)) },
  },
  {
    name: 'user.notifications',
    url: '/identity/notifications/settings/?mailstop',
    // Dynamic, so that the page stays as it is when the parameter is removed.
    params: { mailstop: { dynamic: true } },
    views: {
      'user-center': screen(() =>
        import('./notifications/user-notification-settings').then((m) => m.UserNotificationSettings),
      ),
    },
  },
  {
    name: 'user.changePassword',
    url: '/identity/password/change?useCode',
    views: { 'user-center': screen(() => import('./password/change-password').then((m) => m.ChangePassword)) },
  },
];

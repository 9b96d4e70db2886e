import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { comingSoon } from '../shell/coming-soon-screen';

export const userStates: Ng2StateDeclaration[] = [
  {
    name: 'user.home',
    url: '/home',
    views: { 'user-center': screen(() => import('./home-page').then((m) => m.HomePage)) },
  },
  { name: 'user.home.upcomingEvents', url: '/upcoming-events', views: { 'user-center@user': comingSoon() } },
  { name: 'user.calendar', url: '/calendar', views: { 'user-center': comingSoon() } },
  {
    name: 'user.profile',
    url: '/identity/?mailstop',
    // An unsubscribe link that aims at the profile belongs to the notification settings.
    redirectTo: (transition) =>
      transition.params()['mailstop'] ? { state: 'user.notifications', params: transition.params() } : undefined,
    views: { 'user-center': comingSoon() },
  },
  {
    name: 'user.notifications',
    url: '/identity/notifications/settings/?mailstop',
    views: { 'user-center': comingSoon() },
  },
  { name: 'user.changePassword', url: '/identity/password/change?useCode', views: { 'user-center': comingSoon() } },
];

import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { comingSoon } from '../shell/coming-soon-screen';

export const statsStates: Ng2StateDeclaration[] = [
  {
    name: 'team.stats',
    url: '/stats',
    abstract: true,
    views: { 'team-center': screen(() => import('./stats').then((m) => m.Stats)) },
  },
  { name: 'team.stats.statTotals', url: '', views: { 'stats-center': comingSoon() } },
  { name: 'team.stats.teamStats', url: '/team-stats', views: { 'stats-center': comingSoon() } },
  { name: 'team.stats.teamStatCategories', url: '/team-categories', views: { 'stats-center': comingSoon() } },
  { name: 'team.stats.membershipStats', url: '/player-stats', views: { 'stats-center': comingSoon() } },
  { name: 'team.stats.membershipStatCategories', url: '/player-categories', views: { 'stats-center': comingSoon() } },
];

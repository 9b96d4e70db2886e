import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';

export const teamStates: Ng2StateDeclaration[] = [
  { name: 'user.createTeam', url: '/new-team', params: { name: null }, views: { 'user-center': comingSoon() } },
  { name: 'team.dashboard', url: '', views: { 'team-center': comingSoon() } },
  { name: 'team.edit', url: '/edit', views: { 'team-center': comingSoon() } },
  { name: 'team.seasons', url: '/seasons', views: { 'team-center': comingSoon() } },
  { name: 'team.positions', url: '/positions', views: { 'team-center': comingSoon() } },
  { name: 'team.email', url: '/email', views: { 'team-center': comingSoon() } },
];

import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';

export const chatStates: Ng2StateDeclaration[] = [
  { name: 'user.vivev', url: '/chat?channelId', views: { 'user-center': comingSoon() } },
  { name: 'user.chat', url: '/vivev?channelId', views: { 'user-center': comingSoon() } },
];

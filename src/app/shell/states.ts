import { Ng2StateDeclaration, UIView } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';

export const shellStates: Ng2StateDeclaration[] = [
  {
    name: 'splash',
    url: '/',
    views: { main: screen(() => import('./coming-soon').then((m) => m.ComingSoon)) },
  },
  { name: 'user', abstract: true, views: { main: { component: UIView } } },
];

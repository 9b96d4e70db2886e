/*
 * Declares the route of the refreshments and gear page, with a function for `screen` that imports
 * its component.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';

export const dutyStates: Ng2StateDeclaration[] = [
  {
    name: 'team.refreshmentsAndGear',
    url: '/refreshments-and-gear',
    views: {
      'team-center': screen(() => import('./items/team-refreshments-and-gear').then((m) => m.TeamRefreshmentsAndGear)),
    },
  },
];

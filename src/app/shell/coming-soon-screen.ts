import { Ng2ViewDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';

/** The view of a state whose screen is still to be built. */
export const comingSoon = (): Ng2ViewDeclaration => screen(() => import('./coming-soon').then((m) => m.ComingSoon));

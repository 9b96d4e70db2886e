import { Ng2StateDeclaration } from '@uirouter/angular';
import { shellStates } from './shell/states';

/** Every state of the application; each folder declares its own part. */
export const stateTree: Ng2StateDeclaration[] = [...shellStates];

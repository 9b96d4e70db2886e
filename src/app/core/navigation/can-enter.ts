import { RawParams, StateService } from '@uirouter/angular';

/** Whether a name that came from outside is that of a page, and all is given that the page's address needs. */
export function canEnter(states: StateService, name: string, params: RawParams): boolean {
  // The router takes these for relative names, and throws.
  if (/^[.^]/.test(name)) return false;
  // It would end the session on every tab.
  if (name === 'logout') return false;
  const target = states.target(name, params);
  if (!target.valid()) return false;
  const state = target.$state();
  return !state.abstract && state.parameters().every((param) => param.validates(param.value(params[param.id])));
}

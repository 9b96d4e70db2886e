import { RawParams, StateService } from '@uirouter/angular';

/**
 * For a state's name that came from outside: whether there is such a page, and the parameters are enough to open it.
 */
export function canEnter(states: StateService, name: string, params: RawParams): boolean {
  // The router takes these for relative names, and throws.
  if (/^[.^]/.test(name)) return false;
  // No link may sign people out.
  if (name === 'logout') return false;
  const target = states.target(name, params);
  if (!target.valid()) return false;
  const state = target.$state();
  return !state.abstract && state.parameters().every((param) => param.validates(param.value(params[param.id])));
}

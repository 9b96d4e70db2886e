import { Type } from '@angular/core';
import { Ng2ViewDeclaration, StateDeclaration, Transition, TransitionService } from '@uirouter/angular';

interface LateScreen extends Ng2ViewDeclaration {
  load?: () => Promise<Type<unknown>>;
}

/** A view whose component is loaded when a state that shows it is first entered. */
export function screen(load: () => Promise<Type<unknown>>): Ng2ViewDeclaration {
  const view: LateScreen = { load };
  return view;
}

export class ScreenUnavailable extends Error {}

function lateScreens(state: StateDeclaration): LateScreen[] {
  const built = state.$$state?.() as { views?: Record<string, LateScreen> } | undefined;
  return Object.values(built?.views ?? {}).filter((view) => view.load && !view.component);
}

async function fill(view: LateScreen): Promise<void> {
  if (view.load) view.component ??= await neededNow(view.load);
}

/** Loads a part of the program that a move can't do without. */
export async function neededNow<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    throw new ScreenUnavailable('This page could not be loaded.', { cause: error });
  }
}

/** Starts loading the screens of the entered states beside their data, and waits for them before they are shown. */
export function loadScreens(transitions: TransitionService): void {
  const loading = new WeakMap<Transition, Promise<unknown>>();
  transitions.onStart(
    {},
    (transition) => {
      const screens = transition.entering().flatMap(lateScreens).map(fill);
      const all = Promise.all(screens);
      all.catch(() => undefined); // told by the hook that awaits it
      loading.set(transition, all);
    },
    { priority: 2000 },
  );
  transitions.onFinish(
    {},
    async (transition) => {
      await loading.get(transition);
    },
    { priority: 2000 },
  );
}

/** Fetches the remaining screens, one after another, so that no later move waits for the network. */
export async function loadRemainingScreens(states: StateDeclaration[]): Promise<void> {
  try {
    for (const view of states.flatMap(lateScreens)) await fill(view);
  } catch {
    // Without a connection, each screen is fetched when it is needed.
  }
}

import { Type } from '@angular/core';
import { Ng2ViewDeclaration, StateObject } from '@uirouter/angular';

interface LateScreen extends Ng2ViewDeclaration {
  load?: () => Promise<Type<unknown>>;
}

/** A view whose component is loaded when a state that shows it is first entered. */
export function screen(load: () => Promise<Type<unknown>>): Ng2ViewDeclaration {
  const view: LateScreen = { load };
  return view;
}

export class ScreenUnavailable extends Error {}

/** Loads a part of the program without which the page can't open. */
export async function neededNow<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    throw new ScreenUnavailable('This page could not be loaded.', { cause: error });
  }
}

/** Gives a state's views their components. */
export function loadScreens(state: StateObject): Promise<unknown> {
  return Promise.all(Object.values(state.views ?? {}).map(fill));
}

async function fill(view: LateScreen): Promise<void> {
  if (view.load) view.component ??= await neededNow(view.load);
}

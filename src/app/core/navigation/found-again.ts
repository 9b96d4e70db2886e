import { DestroyRef, inject } from '@angular/core';
import { Transition, UIRouterGlobals } from '@uirouter/angular';
import { PreviousState } from './previous-state';

type FoundAgain = <T>(part: string, leave: () => T, comeBack: (left: T) => void) => void;

/** The options for a move that has the same effect as the browser's Back. */
export const RETURN = { custom: { isReturn: true }, location: 'replace' } as const;

/**
 * Keeps what a person chose on a page, such as a list's third page, for when they come back by Back. A link opens the
 * page without it. Each part of a page that keeps something needs its own name.
 */
export function injectFoundAgain(): FoundAgain {
  const { choices } = inject(PreviousState);
  const page = location.href;
  const isBack = isReturn(inject(UIRouterGlobals).successfulTransitions.peekTail());
  const screen = inject(DestroyRef);
  return <T>(part: string, leave: () => T, comeBack: (left: T) => void) => {
    const key = `${page} ${part}`;
    if (isBack && choices.has(key)) comeBack(choices.get(key) as T);
    screen.onDestroy(() => choices.set(key, leave()));
  };
}

function isReturn(move: Transition | undefined): boolean {
  const { source, custom } = move?.options() ?? {};
  return source === 'url' || custom === RETURN.custom;
}

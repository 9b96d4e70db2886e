import { DestroyRef, inject } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { PreviousState } from './previous-state';

type FoundAgain = <T>(part: string, leave: () => T, comeBack: (left: T) => void) => void;

/**
 * For what a person chose on a page and looks for again when Back returns them, such as a list's third page. A link
 * opens the page as new. Each part of a page that keeps something has its own name.
 */
export function injectFoundAgain(): FoundAgain {
  const { choices } = inject(PreviousState);
  const page = location.href;
  const isBack = inject(UIRouterGlobals).successfulTransitions.peekTail()?.options().source === 'url';
  const screen = inject(DestroyRef);
  return <T>(part: string, leave: () => T, comeBack: (left: T) => void) => {
    const key = `${page} ${part}`;
    if (isBack && choices.has(key)) comeBack(choices.get(key) as T);
    screen.onDestroy(() => choices.set(key, leave()));
  };
}

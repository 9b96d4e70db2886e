import { Injectable, afterEveryRender } from '@angular/core';
import { Point, covers, hold, ignore, isByKeyboard, listen, placeOf } from './presses';

/**
 * When a row goes, the next one moves under the pointer, and a press on its way would delete that one as well. So a
 * button that has just moved, or was drawn in the place of another, is pale and can't be pressed for a moment. Keys
 * still work.
 */
@Injectable({ providedIn: 'root' })
export class MovedButtons {
  /** Where the middle of each button is, for those in sight and a window's height around. */
  private readonly aims = new Map<Element, Point>();
  private readonly drawn = new Set<Element>();
  private readonly sight = new IntersectionObserver(
    (changes) => {
      for (const { target, isIntersecting } of changes) {
        if (isIntersecting) this.aims.set(target, middleOf(target));
        else this.aims.delete(target);
      }
    },
    { rootMargin: '100% 0px' },
  );

  constructor() {
    afterEveryRender({ read: () => this.holdMoved() });
    // After these events, a button's new place is the right one: the person scrolled, or the pointer came later.
    for (const type of ['scroll', 'resize', 'transitionend', 'pointerover', 'pointerdown'])
      addEventListener(type, () => this.lookAgain(), { capture: true, passive: true });
    this.ignorePresses();
  }

  watch(button: Element): void {
    this.drawn.add(button);
    this.sight.observe(button);
  }

  private holdMoved(): void {
    const before = [...this.aims];
    const moved = before.filter(([button, aim]) => !covers(placeOf(button), aim)).map(([button]) => button);
    const inPlaceOfAnother = [...this.drawn].filter((button) => {
      const place = placeOf(button);
      return before.some(([other, aim]) => covers(place, aim) && whatOf(other) !== whatOf(button));
    });
    for (const button of [...moved, ...inPlaceOfAnother]) hold(button);
    this.drawn.clear();
    this.lookAgain();
  }

  private lookAgain(): void {
    for (const button of this.aims.keys()) this.aims.set(button, middleOf(button));
  }

  /** Browsers pass a tap on a button that can't be pressed to the nearest other one. This ignores such taps. */
  private ignorePresses(): void {
    let isIgnored = false;
    listen('pointerdown', (press) => {
      isIgnored = [...this.aims.keys()].some(
        (button) => covers(placeOf(button), press) && isPressedThrough(button, press),
      );
    });
    listen('click', (click) => {
      if (isIgnored && !isByKeyboard(click)) ignore(click);
    });
  }
}

const whatOf = (button: Element) => button.getAttribute('aria-description');

function middleOf(button: Element): Point {
  const { x, y, width, height } = placeOf(button);
  return { x: x + width / 2, y: y + height / 2 };
}

/** Whether the press went through a held button to what lies behind it. */
function isPressedThrough(button: Element, { x, y }: Point): boolean {
  const reached = document.elementFromPoint(x, y);
  return reached !== button && reached !== null && reached.contains(button);
}

import { Directive, ElementRef, inject, output } from '@angular/core';

/** How far sideways a finger or the mouse has to go, in pixels. */
const DISTANCE = 40;

/** Tells of swipes to either side, which then count as no press. Up and down, the page scrolls as ever. */
@Directive({
  selector: '[qzSwipes]',
  host: {
    style: 'touch-action: pan-y pinch-zoom; user-select: none',
    '(pointerdown)': 'begin($event)',
    '(pointerup)': 'end($event)',
  },
})
export class Swipes {
  readonly swiped = output<'left' | 'right'>();

  private start: PointerEvent | undefined;
  private hasSwiped = false;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    element.addEventListener('click', (click) => this.swallow(click), { capture: true });
    element.addEventListener('touchmove', (move) => this.keepFromBrowser(move), { passive: false });
  }

  protected begin(start: PointerEvent): void {
    this.start = start;
    this.hasSwiped = false;
  }

  protected end(end: PointerEvent): void {
    const across = this.sideways(end);
    this.start = undefined;
    this.hasSwiped = Math.abs(across) >= DISTANCE;
    if (this.hasSwiped) this.swiped.emit(across > 0 ? 'right' : 'left');
  }

  /** How far to the right it has gone; 0 when it has gone further up or down. */
  private sideways({ clientX, clientY }: PointerEvent | Touch): number {
    if (!this.start) return 0;
    const across = clientX - this.start.clientX;
    return Math.abs(across) > Math.abs(clientY - this.start.clientY) ? across : 0;
  }

  /** It would let a brisk swipe glide on unseen, and take the next tap for stopping that. */
  private keepFromBrowser(move: TouchEvent): void {
    if (move.cancelable && this.sideways(move.touches[0])) move.preventDefault();
  }

  /** A mouse ends its swipe with a click. */
  private swallow(click: MouseEvent): void {
    const isByKeyboard = click.detail === 0;
    if (!this.hasSwiped || isByKeyboard) return;
    click.preventDefault();
    click.stopPropagation();
  }
}

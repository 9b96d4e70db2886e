import { Directive, ElementRef, inject, output } from '@angular/core';

/** How far sideways a finger or the mouse has to go, in pixels. */
const DISTANCE = 40;

/** Emits swipes to the left and right, which then don't count as presses. Moves up and down scroll as usual. */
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

  /** How far the pointer has moved to the right; 0 if it has moved more up or down. */
  private sideways({ clientX, clientY }: PointerEvent | Touch): number {
    if (!this.start) return 0;
    const across = clientX - this.start.clientX;
    return Math.abs(across) > Math.abs(clientY - this.start.clientY) ? across : 0;
  }

  /** Otherwise the browser would go on with a fast swipe by itself, and use the next tap to stop that. */
  private keepFromBrowser(move: TouchEvent): void {
    if (move.cancelable && this.sideways(move.touches[0])) move.preventDefault();
  }

  /** Ignores the click with which a mouse ends a swipe. */
  private swallow(click: MouseEvent): void {
    const isByKeyboard = click.detail === 0;
    if (!this.hasSwiped || isByKeyboard) return;
    click.preventDefault();
    click.stopPropagation();
  }
}

import { Directive, ElementRef, inject, output } from '@angular/core';

/** How far sideways a finger or the mouse has to go, in pixels. */
const DISTANCE = 40;

/** Tells of swipes to either side, which then count as no press. Up and down, the page scrolls as ever. */
@Directive({
  selector: '[qzSwipes]',
  host: {
    style: 'touch-action: pan-y pinch-zoom; user-select: none',
    '(pointerdown)': 'start = $event',
    '(pointerup)': 'end($event)',
  },
})
export class Swipes {
  readonly swiped = output<'left' | 'right'>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected start: PointerEvent | undefined;

  protected end({ clientX, clientY }: PointerEvent): void {
    if (!this.start) return;
    const [across, down] = [clientX - this.start.clientX, clientY - this.start.clientY];
    this.start = undefined;
    if (Math.abs(across) < Math.max(DISTANCE, Math.abs(down))) return;
    // A mouse's click comes right after this; a finger that has moved makes none.
    this.element.addEventListener('click', swallow, { capture: true });
    setTimeout(() => this.element.removeEventListener('click', swallow, { capture: true }));
    this.swiped.emit(across > 0 ? 'right' : 'left');
  }
}

function swallow(click: Event): void {
  click.preventDefault();
  click.stopPropagation();
}

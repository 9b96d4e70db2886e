/*
 * Runs the carousel with the real Embla library inside a small host component. As Embla works from
 * measured positions, layOut() supplies sizes and browser observers before the component is
 * created. The test then follows one press from the dot through the animation to the rested event
 * and the marked dot.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Carousel } from './carousel';

@Component({
  imports: [Carousel],
  template: `
    <qz-carousel label="Your teams" (rested)="shown.set($event)">
      @for (team of teams(); track team) {
        <p style="margin: 0">{{ team }}</p>
      }
    </qz-carousel>
  `,
})
class Teams {
  readonly teams = signal(['Herons', 'Rovers', 'Owls']);
  readonly shown = signal(0);
}

/** Lays every element out beside the last, as a browser would. */
function layOut(): void {
  // Slides are 400 wide with the 16 pixel gap of the carousel's styles, so they start at 0, 416
  // and 832. These are not arrow functions because the getter needs the element as this.
  const sizes = {
    offsetWidth: () => 400,
    offsetHeight: () => 100,
    offsetLeft() {
      return this.localName === 'p' ? 416 * [...(this.parentElement?.children ?? [])].indexOf(this) : 0;
    },
  } satisfies Record<string, (this: HTMLElement) => number>;
  for (const [name, get] of Object.entries(sizes)) {
    vi.spyOn(HTMLElement.prototype, name as 'offsetWidth', 'get').mockImplementation(get);
  }
  // It never reports a change, so the sizes measured at the start stand for the whole test.
  class Observer {
    readonly observe = vi.fn();
    readonly disconnect = vi.fn();
  }
  vi.stubGlobal('ResizeObserver', Observer);
  vi.stubGlobal('IntersectionObserver', Observer);
  // No media query matches, so reduced motion is off and the slides really animate.
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener: vi.fn(), removeEventListener: vi.fn() }));
}

describe('Carousel', () => {
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  it('moves to the slide whose dot is pressed and tells when it has come to rest', async () => {
    // Must come first, since the carousel measures its slides right after the first render.
    layOut();
    const screen = TestBed.createComponent(Teams);
    await screen.whenStable();
    const page: HTMLElement = screen.nativeElement;
    const dots = () => [...page.querySelectorAll('button')];
    expect(dots().map((dot) => dot.ariaLabel)).toEqual(['Show 1 of 3', 'Show 2 of 3', 'Show 3 of 3']);
    dots()[1].click();
    // The animation takes real time, and rested emits only once it settles.
    await vi.waitFor(() => expect(screen.componentInstance.shown()).toBe(1), 3000);
    await screen.whenStable();
    expect(page.querySelector('[aria-current=true]')).toBe(dots()[1]);
  });
});

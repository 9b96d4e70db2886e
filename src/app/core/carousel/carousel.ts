import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import Embla, { EmblaCarouselType, EmblaOptionsType } from 'embla-carousel';
import AutoHeight from 'embla-carousel-auto-height';

/** A finger that moves less, in pixels, is scrolling the page or pressing something. */
const DRAG_START = 50;

const options: EmblaOptionsType = {
  dragThreshold: DRAG_START,
  duration: 20,
  breakpoints: { '(prefers-reduced-motion: reduce)': { duration: 0 } },
};

/** Shows the elements inside it one at a time, as high as the one in view; swiping or the dots below move on. */
@Component({
  selector: 'qz-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div #frame class="frame" role="group" aria-roledescription="carousel" [attr.aria-label]="label()">
      <div class="slides"><ng-content /></div>
    </div>
    @if (slides().length > 1) {
      <div class="dots">
        @for (slide of slides(); track slide) {
          <button
            type="button"
            [attr.aria-label]="'Show ' + (slide + 1) + ' of ' + slides().length"
            [attr.aria-current]="slide === selected()"
            (click)="carousel?.scrollTo(slide)"
          ></button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .frame {
      overflow: hidden;
    }
    .slides {
      display: grid;
      grid-auto-columns: 100%;
      grid-auto-flow: column;
      align-items: start;
      column-gap: 16px;
      transition: height 0.2s;
    }
    .dots {
      display: flex;
      justify-content: center;
    }
    button {
      flex: 0 1 28px;
      min-width: 0;
      height: 44px;
      padding: 0;
      border: 0;
      background: none;
      cursor: pointer;
    }
    button::before {
      content: '';
      display: block;
      width: 10px;
      height: 10px;
      margin: auto;
      border-radius: 50%;
      /* Shows only with forced colours, which leave no background. */
      outline: 1px solid transparent;
      background: var(--mat-sys-outline-variant);
    }
    button[aria-current='true']::before {
      background: var(--mat-sys-primary);
    }
  `,
})
export class Carousel {
  readonly label = input.required<string>();
  /** Each step of a movement. */
  readonly moved = output();
  /** The number of the slide that has come to rest. */
  readonly rested = output<number>();

  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  protected carousel: EmblaCarouselType | undefined;
  protected readonly slides = signal<number[]>([]);
  protected readonly selected = signal(0);

  constructor() {
    afterNextRender(() => this.build());
    inject(DestroyRef).onDestroy(() => this.carousel?.destroy());
  }

  private build(): void {
    let isMoving = false;
    let isHeld = false;
    // Measuring anew ends a swipe: another height waits for that.
    const isOutdated = (): boolean =>
      hasOther('width', carousel) || (!isMoving && !isHeld && hasOther('height', carousel));
    // By itself it heeds only widths, and answers within the browser's report of them, which that takes for an error.
    const watchResize = () => {
      requestAnimationFrame(() => isOutdated() && carousel.reInit());
      return false;
    };
    // The slide in view stays there, whatever comes or goes beside it. If it has gone itself, the next one follows.
    const watchSlides = () => {
      const left = carousel.slideNodes().slice(carousel.selectedScrollSnap());
      const places = left.map((slide) => [...carousel.containerNode().children].indexOf(slide));
      carousel.reInit({ startIndex: places.find((place) => place >= 0) ?? 0 });
      rest();
      return false;
    };
    const frame = this.frame().nativeElement;
    const watchDrag = holdBackDrags(frame);
    const carousel = (this.carousel = Embla(frame, { ...options, watchDrag, watchResize, watchSlides }, [
      AutoHeight(),
    ]));
    const follow = () => {
      this.slides.set([...carousel.scrollSnapList().keys()]);
      this.selected.set(carousel.selectedScrollSnap());
    };
    const rest = () => {
      isMoving = false;
      watchResize();
      this.rested.emit(carousel.selectedScrollSnap());
    };
    follow();
    carousel
      .on('reInit', () => {
        isHeld = false;
        follow();
        if (isMoving) rest();
      })
      .on('pointerDown', () => (isHeld = true))
      .on('pointerUp', () => {
        isHeld = false;
        watchResize();
      })
      .on('select', () => {
        isMoving = true;
        follow();
      })
      .on('scroll', () => {
        isMoving = true;
        this.moved.emit();
      })
      .on('settle', rest);
  }
}

function hasOther(side: 'width' | 'height', carousel: EmblaCarouselType): boolean {
  const { slideRects } = carousel.internalEngine();
  const size = side === 'width' ? 'offsetWidth' : 'offsetHeight';
  return carousel.slideNodes().some((slide, index) => slide[size] !== slideRects[index][side]);
}

/** By itself it follows a pointer from the first pixel, and the shortest flick turns it. */
function holdBackDrags(frame: HTMLElement): (carousel: unknown, press: MouseEvent | TouchEvent) => boolean {
  let start: Point | undefined;
  const holdBack = (move: MouseEvent | TouchEvent) => {
    if (!start) return;
    const { clientX, clientY } = pointOf(move);
    const [across, down] = [Math.abs(clientX - start.clientX), Math.abs(clientY - start.clientY)];
    if (across >= DRAG_START || across <= down) {
      start = undefined;
      return;
    }
    move.stopPropagation();
    // Or else the browser takes the finger for its own.
    move.preventDefault();
  };
  frame.addEventListener('mousemove', holdBack, { capture: true });
  frame.addEventListener('touchmove', holdBack, { capture: true, passive: false });
  return (_, press) => {
    start = pointOf(press);
    return true;
  };
}

type Point = Pick<Touch, 'clientX' | 'clientY'>;

const pointOf = (event: MouseEvent | TouchEvent): Point => ('touches' in event ? event.touches[0] : event);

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

/** How far a finger must move to turn the slides, in pixels. Smaller moves scroll the page or press something. */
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
  /** Emits at each step while the slides move. */
  readonly moved = output();
  /** The number of the slide that has come to rest. */
  readonly rested = output<number>();

  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private isMoving = false;
  private isHeld = false;
  protected carousel: EmblaCarouselType | undefined;
  protected readonly slides = signal<number[]>([]);
  protected readonly selected = signal(0);

  constructor() {
    afterNextRender(() => this.build());
    inject(DestroyRef).onDestroy(() => this.carousel?.destroy());
  }

  private build(): void {
    const frame = this.frame().nativeElement;
    const watches: EmblaOptionsType = {
      watchDrag: holdBackDrags(frame),
      watchResize: (carousel) => this.followSizes(carousel),
      watchSlides: (carousel) => this.followSlides(carousel),
    };
    const carousel = Embla(frame, { ...options, ...watches }, [AutoHeight()]);
    this.carousel = carousel;
    this.show(carousel);
    carousel
      .on('reInit', () => {
        this.isHeld = false;
        this.show(carousel);
        if (this.isMoving) this.rest(carousel);
      })
      .on('pointerDown', () => (this.isHeld = true))
      .on('pointerUp', () => {
        this.isHeld = false;
        this.followSizes(carousel);
      })
      .on('select', () => {
        this.isMoving = true;
        this.show(carousel);
      })
      .on('scroll', () => {
        this.isMoving = true;
        this.moved.emit();
      })
      .on('settle', () => this.rest(carousel));
  }

  private show(carousel: EmblaCarouselType): void {
    this.slides.set([...carousel.scrollSnapList().keys()]);
    this.selected.set(carousel.selectedScrollSnap());
  }

  private rest(carousel: EmblaCarouselType): void {
    this.isMoving = false;
    this.followSizes(carousel);
    this.rested.emit(carousel.selectedScrollSnap());
  }

  /** The library itself follows only widths, and in a way that browsers report as an error. */
  private followSizes(carousel: EmblaCarouselType): false {
    requestAnimationFrame(() => this.isOutdated(carousel) && carousel.reInit());
    return false;
  }

  /** Keeps the same slide in view when slides are added or removed. If it was removed itself, the next one follows. */
  private followSlides(carousel: EmblaCarouselType): false {
    const left = carousel.slideNodes().slice(carousel.selectedScrollSnap());
    const places = left.map((slide) => [...carousel.containerNode().children].indexOf(slide));
    carousel.reInit({ startIndex: places.find((place) => place >= 0) ?? 0 });
    this.rest(carousel);
    return false;
  }

  /** Measuring the slides again would end a swipe, so a changed height waits until the swipe is over. */
  private isOutdated(carousel: EmblaCarouselType): boolean {
    const isInUse = this.isMoving || this.isHeld;
    return hasOther('width', carousel) || (!isInUse && hasOther('height', carousel));
  }
}

function hasOther(side: 'width' | 'height', carousel: EmblaCarouselType): boolean {
  const { slideRects } = carousel.internalEngine();
  const size = side === 'width' ? 'offsetWidth' : 'offsetHeight';
  return carousel.slideNodes().some((slide, index) => slide[size] !== slideRects[index][side]);
}

/** The library itself would move the slides from the first pixel on, and turn them at the shortest flick. */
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
    // Otherwise the browser would scroll, and keep the finger's further moves to itself.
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

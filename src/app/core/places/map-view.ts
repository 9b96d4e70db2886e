/*
 * Shows a point on a map that is created once its element has a width. A `ResizeObserver` writes
 * the width to a signal and marks the element as seen, which gives `read` its parameter for
 * `create`. The effect around `show` then applies the point, zoom and label, and runs again when
 * one of them, the width or the created map changes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { LoadFailed } from '../loading/load-failed';
import { read } from '../loading/read';
import { MapsLibrary } from './maps-library';
import { Point } from './place';

const WORLD = { center: { lat: 25, lng: 0 }, zoom: 1 };

/** A map with one marker; the whole world while there is no point to show. */
@Component({
  selector: 'qz-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed],
  template: `
    @if (map.failure()) {
      <qz-load-failed what="The map" (again)="map.reload()" />
    }
    <div #canvas class="canvas" [hidden]="map.failure()"></div>
  `,
  styles: `
    :host {
      display: block;
      height: 200px;
    }

    .canvas {
      height: 100%;
      border-radius: 8px;
      background: var(--mat-sys-surface-container);
    }
  `,
})
export class MapView {
  /**
   * Null and undefined both show the world without a marker.
   */
  readonly point = input<Point | null>();
  /** The marker's title. */
  readonly label = input('');
  /**
   * Counts only while there is a point; the world has its own zoom.
   */
  readonly zoom = input(12);

  private readonly library = inject(MapsLibrary);
  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>('canvas');
  private readonly width = signal(0);
  /**
   * Stays true once set, so hiding the map later doesn't change the parameter of `read`.
   */
  private readonly wasSeen = signal(false);
  protected readonly map = read({
    params: () => this.wasSeen() || undefined,
    stream: () => this.create(),
  });

  constructor() {
    const sizes = new ResizeObserver(([{ contentRect }]) => {
      this.width.set(contentRect.width);
      if (contentRect.width > 0) this.wasSeen.set(true);
    });
    // The canvas is in the DOM only after the first rendering.
    afterNextRender(() => sizes.observe(this.canvas().nativeElement));
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
    effect(() => this.show());
  }

  private async create(): Promise<{ map: google.maps.Map; marker: google.maps.Marker }> {
    const [{ Map }, { Marker }] = await Promise.all([this.library.load('maps'), this.library.load('marker')]);
    const map = new Map(this.canvas().nativeElement, {
      ...WORLD,
      disableDefaultUI: true,
      zoomControl: true,
      gestureHandling: 'none',
    });
    // Without a map the marker is invisible; `show` puts it on one.
    return { map, marker: new Marker() };
  }

  private show(): void {
    // Also after a change of size, because a map that was hidden doesn't know its middle.
    const created = this.map.value();
    // At width 0 the map is left alone. The effect has read both signals by then, so it runs again
    // when the element appears.
    if (this.width() === 0 || !created) return;
    const { map, marker } = created;
    const point = this.point();
    map.setOptions(point ? { center: point, zoom: this.zoom() } : WORLD);
    // A null map takes the marker off again.
    marker.setOptions({ map: point ? map : null, position: point, title: this.label() });
  }
}

import { Component, DestroyRef, ElementRef, effect, inject, input, resource, viewChild } from '@angular/core';
import { LoadFailed } from '../loading/load-failed';
import { MapsLibrary } from './maps-library';
import { Point } from './place';

const WORLD = { center: { lat: 25, lng: 0 }, zoom: 1 };

/** A map with one marker; the whole world while there is no point to show. */
@Component({
  selector: 'qz-map',
  imports: [LoadFailed],
  template: `
    @if (map.error()) {
      <qz-load-failed what="The map" (again)="map.reload()" />
    }
    <div #canvas class="canvas" [hidden]="map.error()"></div>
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
  readonly point = input<Point | null>();
  /** The marker's title. */
  readonly label = input('');
  readonly zoom = input(12);

  private readonly library = inject(MapsLibrary);
  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>('canvas');
  protected readonly map = resource({ loader: () => this.create() });

  constructor() {
    effect(() => this.show());
    const resizes = new ResizeObserver(() => this.show());
    effect(() => resizes.observe(this.canvas().nativeElement));
    inject(DestroyRef).onDestroy(() => resizes.disconnect());
  }

  private async create(): Promise<{ map: google.maps.Map; marker: google.maps.Marker }> {
    const [{ Map }, { Marker }] = await Promise.all([this.library.load('maps'), this.library.load('marker')]);
    const map = new Map(this.canvas().nativeElement, {
      ...WORLD,
      disableDefaultUI: true,
      zoomControl: true,
      gestureHandling: 'none',
    });
    return { map, marker: new Marker() };
  }

  /** Also after a change of size: a map that was hidden doesn't know its middle. */
  private show(): void {
    if (!this.map.hasValue()) return;
    const { map, marker } = this.map.value();
    const point = this.point();
    map.setOptions(point ? { center: point, zoom: this.zoom() } : WORLD);
    marker.setOptions({ map: point ? map : null, position: point, title: this.label() });
  }
}

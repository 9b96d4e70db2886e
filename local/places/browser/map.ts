/*
 * Shows a map as one still picture that can be zoomed with two buttons. A Map keeps its centre and
 * zoom; setOptions merges new values into them and requests a picture of the element's size. The
 * zoom buttons take the same path. A Marker is an element laid over the middle of the map, with no
 * coordinates of its own.
 */
import type { Point } from '../../../src/app/core/places/place';
import { address } from './service';

interface View {
  center: Point;
  zoom: number;
}

/** A still picture of a map, with buttons to come nearer and to go away. */
export class Map {
  private readonly view: View = { center: { lat: 0, lng: 0 }, zoom: 1 };
  private readonly picture = document.createElement('img');

  constructor(
    private readonly element: HTMLElement,
    options: Partial<View>,
  ) {
    // The relative position makes this element the frame for the buttons, credits and marker,
    // which are placed absolutely; adding to cssText keeps the styles already there.
    element.style.cssText += 'position: relative; overflow: hidden';
    this.picture.alt = '';
    this.picture.style.cssText = 'display: block; width: 100%; height: 100%';
    element.append(this.picture, credits(), this.zoomButtons());
    this.setOptions(options);
  }

  setOptions(options: Partial<View>): void {
    // Only the options given are changed, so a zoom button leaves the centre where it is.
    Object.assign(this.view, options);
    const { center, zoom } = this.view;
    const { clientWidth: width, clientHeight: height } = this.element;
    // An element that is not laid out has no width. The view is kept, but a picture is requested
    // only by a later setOptions, as nothing here watches the size.
    if (width === 0) return;
    this.picture.src = address('staticmap', { center: `${center.lat},${center.lng}`, zoom, width, height });
  }

  /** The client's maps always show their marker in the middle. */
  mark(marker: HTMLElement): void {
    this.element.append(marker);
  }

  private zoomButtons(): HTMLElement {
    const buttons = document.createElement('div');
    buttons.style.cssText = 'position: absolute; right: 8px; bottom: 24px; display: grid; gap: 1px';
    for (const [sign, label, step] of [
      ['+', 'Zoom in', 1],
      ['−', 'Zoom out', -1],
    ] as const) {
      const button = document.createElement('button');
      // The type keeps a click from submitting a form around the map.
      Object.assign(button, { type: 'button', textContent: sign, title: label, ariaLabel: label });
      button.style.cssText = 'width: 32px; height: 32px; border: 0; background: #fff; font: 20px sans-serif';
      // Stays within 1 and 20: at zoom 20, another step nearer gives 20 again.
      button.onclick = () => this.setOptions({ zoom: Math.min(20, Math.max(1, this.view.zoom + step)) });
      buttons.append(button);
    }
    return buttons;
  }
}

function credits(): HTMLElement {
  const line = document.createElement('div');
  line.textContent = 'Local stand-in for the map. Places: GeoNames';
  line.style.cssText =
    'position: absolute; right: 0; bottom: 0; padding: 2px 6px; background: #fffc; color: #46464c; font: 11px sans-serif';
  return line;
}

export class Marker {
  private readonly pin = document.createElement('div');

  constructor() {
    // Moving the pin back by half its width and up by its full height puts its tip, not its
    // corner, on the middle of the map.
    this.pin.style.cssText = 'position: absolute; left: 50%; top: 50%; translate: -50% -100%; width: 28px';
    this.pin.innerHTML = `<svg viewBox="0 0 28 38" style="display: block">
      <path d="M14 37C14 28 2 24 2 14a12 12 0 0 1 24 0c0 10-12 14-12 23z" fill="#d93025" stroke="#fff" stroke-width="1.5" />
      <circle cx="14" cy="14" r="4.5" fill="#fff" />
    </svg>`;
  }

  setOptions({ map, title }: { map: Map | null; title: string }): void {
    this.pin.title = title;
    // Appending an element that is already on a page moves it, so a marker given another map
    // leaves no copy on the first.
    if (map) map.mark(this.pin);
    else this.pin.remove();
  }
}

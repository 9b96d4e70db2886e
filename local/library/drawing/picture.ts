/*
 * Writes a drill's shapes as SVG text, each as one polyline over a coloured background.
 */
import type { Drill } from '../catalogue';
import { diagram } from './diagram';
import { groundOf } from './grounds';
import { Shape } from './shapes';

/** A drill's diagram as SVG, in the middle of a picture of this size. */
export function picture(drill: Drill, width: number, height: number): string {
  // The background reaches half a ground beyond every edge, so it still fills pictures that are
  // wider or taller than 4 to 3.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 120 90" stroke-linejoin="round">
<rect x="-60" y="-45" width="240" height="180" fill="${groundOf(drill.activity).around}"/>
${diagram(drill).map(polyline).join('\n')}
</svg>`;
}

/**
 * SVG fills a shape in black unless told otherwise, hence the explicit "none".
 */
function polyline({ points, fill = 'none', stroke = 'none', width = 0, isDashed }: Shape): string {
  const places = points.flat().map((value) => value.toFixed(2));
  const dashes = isDashed ? ' stroke-dasharray="2 1.5"' : '';
  return `<polyline points="${places.join(' ')}" fill="${fill}" stroke="${stroke}" stroke-width="${width}"${dashes}/>`;
}

export type Point = [x: number, y: number];

/** Every part of a diagram has this form, so that drawing one in a picture or a document takes few lines. */
export interface Shape {
  points: Point[];
  fill?: string;
  stroke?: string;
  width?: number;
  isDashed?: boolean;
}

export const box = (left: number, top: number, right: number, bottom: number): Point[] => [
  [left, top],
  [right, top],
  [right, bottom],
  [left, bottom],
  [left, top],
];

export const towards = ([x, y]: Point, angle: number, distance: number): Point => [
  x + Math.cos(angle) * distance,
  y + Math.sin(angle) * distance,
];

export const angleOf = ([x, y]: Point, [toX, toY]: Point): number => Math.atan2(toY - y, toX - x);

/** Clockwise, in degrees from three o'clock. */
export function arc(centre: Point, radius: number, from = 0, to = 360): Point[] {
  const steps = radius > 5 ? 48 : 20;
  const angle = (step: number) => ((from + ((to - from) * step) / steps) * Math.PI) / 180;
  return Array.from({ length: steps + 1 }, (_, step) => towards(centre, angle(step), radius));
}

/** A smooth line through all these points: a Catmull-Rom spline. */
export function curve(points: Point[]): Point[] {
  const at = (index: number) => points[Math.min(Math.max(index, 0), points.length - 1)];
  return Array.from({ length: (points.length - 1) * 12 + 1 }, (_, step) => {
    const [index, t] = [Math.floor(step / 12), (step % 12) / 12];
    return [0, 1].map((axis) => {
      const [a, b, c, d] = [-1, 0, 1, 2].map((offset) => at(index + offset)[axis]);
      return b + (t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)))) / 2;
    }) as Point;
  });
}

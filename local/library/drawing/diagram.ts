/*
 * Turns the text of a drill's play into shapes on the ground of its sport. `diagram` splits the
 * text into parts, looks up the first word of each in `words` and hands the points to that entry,
 * which builds its shapes from players, cones and arrows. The result is in painting order, with
 * what comes later lying on top, and knows nothing of the format it will be drawn in.
 */
import type { Drill } from '../catalogue';
import { Ground, groundOf } from './grounds';
import { Point, Shape, angleOf, arc, curve, towards } from './shapes';

const US = '#2f3f8f';
const THEM = '#f0743a';

/** A play is a list of these words, each with its points: "cones 40,30 60,30; carry 20,40 70,20; shot 70,20 108,45". */
const words: Record<string, (points: Point[], ground: Ground) => Shape[]> = {
  cones: (points) => points.map(cone),
  us: (points) => points.map((at) => player(at, US)),
  them: (points) => points.map((at) => player(at, THEM)),
  run: (points, { ink }) => [...arrow(curve(points), ink, 0.6), player(points[0], US)],
  chase: (points) => [...arrow(curve(points), THEM, 0.6), player(points[0], THEM)],
  // The ball, of radius 1.5, sits 4.8 from the player's centre towards the second point, so it
  // shows beside the player's disc of radius 3.
  carry: (points, { ink, ball }) => [
    ...arrow(curve(points), ink, 1.1),
    player(points[0], US),
    { points: arc(towards(points[0], angleOf(points[0], points[1]), 4.8), 1.5), fill: ball },
  ],
  // `slice` shifts the index by one, so `points[index]` is the point before `to`. Three points
  // give two straight arrows, unlike the curves of the other moves.
  pass: (points, { ink }) =>
    points.slice(1).flatMap((to, index) => arrow([points[index], to], ink, 0.7, { isDashed: true })),
  shot: (points) => arrow(points, '#e5322d', 1.1),
};

export function diagram({ activity, play }: Drill): Shape[] {
  const ground = groundOf(activity);
  const drawn = play.split('; ').flatMap((part) => {
    // The word has to be a key of `words`, and parts must be parted by exactly a semicolon and a
    // space.
    const [word, ...places] = part.split(' ');
    return words[word](
      places.map((place) => place.split(',').map(Number) as Point),
      ground,
    );
  });
  // Player discs are the drawn shapes with both fill and stroke. Sorting them last puts them over
  // the arrows that start at their centres, and the stable sort keeps the written order otherwise.
  const isPlayer = ({ fill, stroke }: Shape) => Number(Boolean(fill && stroke));
  return [...ground.markings, ...drawn.toSorted((one, other) => isPlayer(one) - isPlayer(other))];
}

const player = (at: Point, fill: string): Shape => ({ points: arc(at, 3), fill, stroke: '#ffffff', width: 0.7 });

/**
 * The angles are in radians, a third of a turn apart. As y grows downwards, -1.57 points up.
 */
const cone = (at: Point): Shape => ({
  points: [-1.57, 0.52, 2.62].map((angle) => towards(at, angle, 2.3)),
  fill: '#ffb020',
});

/** It ends before its target, where a player may stand. */
function arrow(way: Point[], stroke: string, width: number, more: Partial<Shape> = {}): Shape[] {
  const end = way[way.length - 1];
  // The direction is taken from a point more than 6 away, so that the head follows the curve's
  // approach. A way needs such a point, or the index is -1. From 20,45 to 60,45 the tip lands on
  // 57,45 and the line stops at 55,45, inside the head.
  const last = way.findLastIndex(([x, y]) => Math.hypot(x - end[0], y - end[1]) > 6);
  const angle = angleOf(way[last], end);
  const tip = towards(end, angle, -3);
  return [
    { points: [...way.slice(0, last + 1), towards(tip, angle, -2)], stroke, width, ...more },
    { points: [tip, towards(tip, angle - 0.45, -3.6), towards(tip, angle + 0.45, -3.6)], fill: stroke },
  ];
}

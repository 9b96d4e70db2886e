/*
 * Holds the two grounds that diagrams are drawn on and picks one by sport. Markings are painted in
 * their order, so the filled surfaces come before the lines on them. Both grounds use the same
 * measures and put the goal at the same height on the right, so a play's points mean the same on
 * either.
 */
import { Point, Shape, arc, box } from './shapes';

/** One end of a playing surface, 120 by 90, with its goal on the right. */
export interface Ground {
  around: string;
  /** The colours of the lines of play and of the puck or ball. */
  ink: string;
  ball: string;
  markings: Shape[];
}

const line = (stroke: string, width: number, points: Point[]): Shape => ({ points, stroke, width });
/**
 * Runs between mirrored heights: `upright(42, 4)` goes from 42,4 to 42,86.
 */
const upright = (x: number, from: number): Point[] => [
  [x, from],
  [x, 90 - from],
];

/**
 * Only the right-hand corners are rounded. The first point is repeated at the end to close the
 * outline.
 */
const boards: Point[] = [[4, 4], ...arc([96, 24], 20, -90, 0), ...arc([96, 66], 20, 0, 90), [4, 86], [4, 4]];

const rink: Ground = {
  around: '#dbe4f2',
  ink: '#202436',
  ball: '#111111',
  markings: [
    { points: boards, fill: '#f9fcff' },
    line('#a9c3ee', 1.8, upright(42, 4)),
    line('#efb3b3', 0.5, upright(108, 8)),
    line('#efb3b3', 0.5, arc([4, 45], 14, -90, 90)),
    ...[24, 66].flatMap((y) => [
      line('#efb3b3', 0.5, arc([86, y], 14)),
      { points: arc([86, y], 1.2), fill: '#efb3b3' },
    ]),
    { points: arc([108, 45], 7, 90, 270), fill: '#cfe3fb' },
    line('#d34545', 0.8, box(108, 40.5, 112, 49.5)),
    line('#8794b3', 0.9, boards),
  ],
};

/**
 * The strips are 13.5 wide and start every 27: 4 to 17.5, 31 to 44.5, and so on.
 */
const pitch: Ground = {
  around: '#3c8a52',
  ink: '#ffffff',
  ball: '#ffffff',
  markings: [
    ...[0, 1, 2, 3].map((strip) => ({ points: box(4 + strip * 27, 4, 17.5 + strip * 27, 86), fill: '#45955b' })),
    ...[
      box(4, 4, 112, 86),
      box(86, 19, 112, 71),
      box(103, 33, 112, 57),
      arc([4, 45], 14, -90, 90),
      arc([94, 45], 13, 128, 232),
    ].map((points) => line('#a5d3b1', 0.6, points)),
    line('#ffffff', 0.9, box(112, 38, 116, 52)),
  ],
};

/**
 * Any activity other than hockey gets the pitch.
 */
export const groundOf = (activity: string): Ground => (activity === 'hockey' ? rink : pitch);

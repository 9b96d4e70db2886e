import type { Club } from '../club';
import { refuse } from '../refusal';

/** A media item, as the library holds it. Its pictures and its sheet are drawn from its play. */
export interface Drill {
  src_id: string;
  activity: string;
  category: string;
  filter: string;
  title: string;
  text: string;
  cues: string[];
  /** The players and their moves: see `drawing/diagram.ts`. */
  play: string;
}

export interface Plan {
  src_id: string;
  activity: string;
  division: string;
  title: string;
  theme: string;
  time: string;
  bring: string;
  text: string;
  warmUp?: { title: string; summary: string };
  setup: Drill[];
  drills: Drill[];
}

export const drillOf = (club: Club, id: unknown): Drill => withId(club.drills, id);
export const planOf = (club: Club, id: unknown): Plan => withId(club.plans, id);

function withId<T extends Drill | Plan>(all: T[], id: unknown): T {
  const found = all.find(({ src_id }) => src_id === id);
  if (!found) throw refuse(404, 'The library has no such item.');
  return found;
}

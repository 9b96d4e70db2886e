/*
 * Completes written drills with sport, category and an id from the title: "Give & Go" becomes
 * "give-go".
 */
import type { Drill } from '../catalogue';

type Written = Pick<Drill, 'filter' | 'title' | 'text' | 'cues' | 'play'>;

export const drillsOf = (activity: string, category: string, written: Written[]): Drill[] =>
  written.map((drill) => ({ ...drill, activity, category, src_id: drill.title.toLowerCase().replaceAll(/\W+/g, '-') }));

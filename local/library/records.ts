/*
 * Turns drills and plans of the catalogue into the records that the client reads. Plan records
 * build on drill records: the short form serves lists, and the whole form adds the drills
 * themselves. Links to files are made from the request, so they lead to the host that the client
 * has called.
 */
import type { TrainoraMediaItem, TrainoraPracticePlan } from '../../src/app/library/library-item';
import type { Person } from '../club';
import { text as escaped } from '../page';
import type { Call } from '../service';
import type { Drill, Plan } from './catalogue';
import { FILES, hasClip } from './files';

/**
 * A drill with a clip is published as mp4, any other as its PDF sheet; the address and the
 * container type must agree on this.
 */
export function mediaRecord(drill: Drill, call: Call): TrainoraMediaItem {
  const { src_id, activity, category, filter, title, text, cues } = drill;
  const points = cues.map((cue) => `<li>${escaped(cue)}</li>`).join('');
  return {
    src_id,
    activity,
    category,
    filter,
    title,
    description: `<p>${escaped(text)}</p><p><strong>Watch for</strong></p><ul>${points}</ul>`,
    description_plain: text,
    thumbs: thumbsOf(drill, call),
    publish_uri: fileAt(call, hasClip(drill) ? `clips/${src_id}.mp4` : `sheets/${src_id}.pdf`),
    primary_file_container: hasClip(drill) ? 'mp4' : 'pdf',
  };
}

/** As lists have it: without its media. */
export function planRecord(plan: Plan, call: Call & { person?: Person }): TrainoraPracticePlan {
  // The plan needs at least one drill, since the first one lends it the thumbnail. Without a
  // person the completion mark looked up starts with "undefined", so the plan counts as not done.
  const { src_id, activity, division, title, theme, time, bring, text, warmUp, drills } = plan;
  const file = fileAt(call, `plans/${src_id}.pdf`);
  return {
    src_id,
    activity,
    division,
    title,
    theme,
    time,
    bring,
    description: `<p>${escaped(text)} Take <a href="${escaped(file)}">the printed plan</a> along.</p>`,
    description_plain: text,
    warm_up_title: warmUp?.title,
    warm_up_summary: warmUp?.summary,
    thumbs: thumbsOf(drills[0], call),
    publish_uri: file,
    primary_file_container: 'pdf',
    is_complete: call.club.completedPlans.has(`${call.person?.id} ${src_id}`),
  };
}

export const wholePlanRecord = (plan: Plan, call: Call & { person?: Person }): TrainoraPracticePlan => ({
  ...planRecord(plan, call),
  setup_contents: plan.setup.map((drill) => mediaRecord(drill, call)),
  drill_contents: plan.drills.map((drill) => mediaRecord(drill, call)),
});

/**
 * The folder names must match the picture routes, small and large.
 */
const thumbsOf = ({ src_id }: Drill, call: Call) => ({
  s_4x3: fileAt(call, `small/${src_id}.svg`),
  _720p: fileAt(call, `large/${src_id}.svg`),
});

const fileAt = ({ request }: Call, path: string) => `${request.protocol}://${request.host}${FILES}/${path}`;

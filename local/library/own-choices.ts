/*
 * Stores each signed-in person's choices for the library: a default division, a default filter,
 * finished plans and likes. The defaults go through ownRecord, which gets a function for the value
 * before any choice and one that checks or shapes what was sent. Finished plans and likes are
 * marks in two sets of the club, which share the same helpers.
 */
import type {
  TrainoraDefaultDivision,
  TrainoraDefaultMediaFilter,
} from '../../src/app/library/user-trainora-repository';
import { ownRecord } from '../identity/own-records';
import { requireFields } from '../refusal';
import { Service, SignedInCall } from '../service';
import { planOf } from './catalogue';
import { sportOf } from './content-sports';

const own = '/api/v1/identity/self/trainora';

/** What people chose, liked and finished in the library. */
export function ownChoiceRoutes(service: Service): void {
  // The comma drops the result of sportOf, which is called here for its look-up alone.
  ownRecord<TrainoraDefaultDivision>(
    service,
    `${own}/:activity/default-division`,
    (call) => (sportOf(call), { division: '' }),
    ({ division }, call) => {
      const isKnown = sportOf(call).trainora_divisions.some(({ short_name }) => short_name === division);
      requireFields({ division: !isKnown && 'There is no such division.' });
      return { division };
    },
  );
  ownRecord<TrainoraDefaultMediaFilter>(
    service,
    `${own}/:activity/:category/default-media-filter`,
    ({ params: { activity, category } }) => ({ activity, category, filter: '' }),
    ({ filter }, { params: { activity, category } }) => ({ activity, category, filter }),
  );

  service.signedIn('POST', `${own}/completed-practice-plans/:item`, (call) => {
    // Looks the plan up before anything is marked; the result itself isn't needed.
    planOf(call.club, call.params['item']);
    return { is_complete: keep(call.club.completedPlans, call, call.body.is_complete) };
  });

  const like = `${own}/:activity/likes/:item`;
  service.signedIn('GET', like, (call) => ({ is_liked: call.club.likes.has(markOf(call)) }));
  service.signedIn('POST', like, (call) => ({ is_liked: keep(call.club.likes, call, call.body.is_liked) }));
  service.open('GET', '/api/v1/trainora/:activity/like-counts/:item', ({ club, params: { item } }) => {
    const fromOtherClubs = item.length;
    return { like_count: String(fromOtherClubs + [...club.likes].filter((mark) => mark.endsWith(` ${item}`)).length) };
  });
}

/**
 * The like count finds marks by their ending, space included, so item 12 doesn't match the mark
 * "101 112". The plan records look up finished plans in this form too.
 */
const markOf = ({ person, params }: SignedInCall) => `${person.id} ${params['item']}`;

/**
 * Repeating a request changes nothing, as a set holds a mark once.
 */
function keep(marks: Set<string>, call: SignedInCall, isSet: unknown): boolean {
  if (isSet) marks.add(markOf(call));
  else marks.delete(markOf(call));
  return Boolean(isSet);
}

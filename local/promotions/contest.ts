/*
 * Lets a signed-in person enter a contest and read their latest entries. The club's map holds at
 * most one entry per platform for each person, because a new one replaces the former.
 */
import { ContestPlatforms, hasEnteredContestToday } from '../../src/app/promotions/contest/contest-entry';
import { refuse, requireFields } from '../refusal';
import { Service, SignedInCall, ownTeams } from '../service';

const entriesOf = ({ club, person }: SignedInCall) => club.contestEntries.get(person.id) ?? [];

/** One entry a day on each platform. A person's day is that of their first team. */
export function contestRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/contest/entry/latest', entriesOf);

  service.signedIn('POST', '/api/v1/contest/entry', (call) => {
    const { platform, hasAcceptedTAC } = call.body;
    // A check yields false when the field is fine and a message when it isn't; all messages go out
    // together in one refusal.
    requireFields({
      platform: !Object.values(ContestPlatforms).includes(platform) && 'This platform is not known.',
      hasAcceptedTAC: hasAcceptedTAC !== true && 'Please accept the terms and conditions.',
    });
    const former = entriesOf(call).find((entry) => entry.platform === platform);
    if (former && hasEnteredContestToday(former)) throw refuse(409, 'You have already entered today.');
    // Stored with the entry; someone without a team gets UTC.
    const timezone = ownTeams(call).at(0)?.team.time_zone ?? 'UTC';
    const entry = { platform, timezone, entered_date: new Date().toISOString() };
    // Only the former entry for this platform is dropped, so those for other platforms remain.
    call.club.contestEntries.set(call.person.id, [...entriesOf(call).filter((other) => other !== former), entry]);
    return entry;
  });
}

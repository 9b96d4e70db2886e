/*
 * Fills the example club with chat content and one event's change log, all dated backwards from
 * the moment of the call, so the data looks equally recent whenever it is made. `addConversations`
 * has to come before `addChatter`, because it replaces `club.chat` as a whole with what
 * `followRosters` returns. Messages, statuses and read marks then go into that tree through `put`,
 * which sets a new tree in place of the old one. `addChangeLog` leaves the chat alone and works on
 * the first team's events.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import { DAY, HOUR, MINUTE } from '../../src/app/core/dates/durations';
import { isPast } from '../../src/app/team/events/event-dates';
import { Club } from '../club';
import { eventFile } from '../schedule/event-file';
import { followRosters } from './channels';
import { Branch, Tree, childrenOf, valueAt, withValueAt } from './tree';

const [MORGAN, SAM, PRIYA, ALEX] = [1, 2, 3, 9];
const [HERONS, RIVERSIDE, ROVERS] = [1, 2, 43];

/** How long ago, who, and what. */
type Line = [number, number, string];

/**
 * The first number counts back from now, so a larger one is older: `26 * HOUR - 5 * MINUTE` is
 * five minutes after the line before it. It also becomes part of the message's key, so it must be
 * unique within a channel.
 */
const herons: Line[] = [
  [50 * HOUR, MORGAN, 'Well skated last night, everyone. That third period was our best so far.'],
  [49 * HOUR, 1110, 'My legs disagree, but thank you'],
  [27 * HOUR, SAM, 'Is anybody driving from the east end? Mine is at the garage until Friday.'],
  [26 * HOUR, 1120, 'I can take two, and their bags if they are aired first.'],
  [26 * HOUR - 5 * MINUTE, SAM, 'Deal. I owe you a coffee.'],
  [5 * HOUR, PRIYA, 'The north lot is closed this week: https://rink.example.com/parking'],
  [3 * HOUR, MORGAN, 'Good to know. For new sweaters, send your size to kit@example.com by Sunday.'],
  [40 * MINUTE, 1130, 'Someone left a pair of black gloves in room 4. I have them.'],
];

const riverside: Line[] = [
  [30 * HOUR, SAM, 'The field is soft after the rain, so cleats and a change of socks, please.'],
  [29 * HOUR, MORGAN, 'Noted. We will bring the oranges.'],
  [2 * HOUR, 2110, 'Could anyone give us a lift home after practice?'],
  [90 * MINUTE, SAM, 'We have a seat free.'],
];

/** The channel of the page at /vivev, for people who are in it. */
const rovers: Line[] = [
  [52 * HOUR, ALEX, 'Is anybody else here yet?'],
  [31 * HOUR, ALEX, 'The sweaters have come. Our name goes round them twice.'],
  [6 * HOUR, ALEX, 'We have the ice on Friday at eight.'],
];

export function addConversations(club: Club): void {
  const now = Date.now();
  club.chat = followRosters(club, now - 90 * DAY);
  // The remainder spreads people over 1 to 47 hours ago; id 1110 gives 29 + 1, so 30 hours.
  for (const { id } of club.people) put(club, `users_status/${id}`, { lastOnline: now - ((id % 47) + 1) * HOUR });
  // Sorted from the oldest to the newest, because each `put` replaces the status before it. Sam's
  // ends at 90 minutes ago, the latest of his lines in both channels.
  for (const [ago, user] of [...riverside, ...herons].sort(([a], [b]) => b - a)) {
    put(club, `users_status/${user}`, { lastOnline: now - ago });
  }
  addMessages(club, HERONS, herons);
  addMessages(club, RIVERSIDE, riverside);
  addMessages(club, ROVERS, rovers);
  put(club, `users_channels/${MORGAN}/${HERONS}/lastseen`, now - 3 * HOUR);
  // With a mark one day old, the Riverside lines of 2 hours and 90 minutes ago are newer than what
  // Morgan has seen. Sam's mark there is one hour old, so nothing is new to him.
  put(club, `users_channels/${MORGAN}/${RIVERSIDE}/lastseen`, now - DAY);
  put(club, `users_channels/${SAM}/${HERONS}/lastseen`, now - 4 * HOUR);
  put(club, `users_channels/${SAM}/${RIVERSIDE}/lastseen`, now - HOUR);
}

export function addChangeLog({ teams: [file] }: Club): void {
  // Takes the first event in the file's own order that isn't past. Without one there is no change
  // log.
  const event = file.events.find(({ start_time }) => !isPast(start_time));
  if (!event) return;
  const change = (ago: number, type: string, content: string) =>
    eventFile(file, event).changes.push({
      type,
      content,
      event_title: event.title,
      created_at: wireTime(new Date(Date.now() - ago)),
    });
  change(28 * HOUR, 'opened', 'Answers are open');
  change(4 * HOUR, 'default', 'Morgan Reyes changed the notes');
}

/** Gives the first team's chat a long past, to test that. "Message 1" is the oldest. */
export function addChatter(club: Club, count: number): void {
  const lines = Array.from({ length: count }, (_, index): Line => {
    // With a count of 3 these are 3 days and 3, 2 and 1 minutes old. That is before the oldest
    // line of `herons`, at 50 hours, and no key occurs twice.
    return [3 * DAY + (count - index) * MINUTE, [MORGAN, SAM, PRIYA][index % 3], `Message ${index + 1}`];
  });
  addMessages(club, HERONS, lines);
}

function addMessages(club: Club, channel: number, lines: Line[]): void {
  const now = Date.now();
  // A copy, because objects in the tree must not change. It starts from the messages already
  // there, since `put` replaces the whole channel and would otherwise drop them.
  const messages: Branch = { ...childrenOf(valueAt(club.chat, ['channels_messages', String(channel)])) };
  for (const [ago, user, message] of lines) {
    messages[`example-${ago}`] = { channel_id: String(channel), user_id: String(user), created_on: now - ago, message };
  }
  put(club, `channels_messages/${channel}`, messages);
}

/**
 * Slashes separate the steps of the place, so no id in it may contain one.
 */
function put(club: Club, place: string, value: Tree): void {
  club.chat = withValueAt(club.chat, place.split('/'), value);
}

/*
 * Builds sample push notifications from one team's file, with the fields that each type needs to
 * lead somewhere in the app. The last has a type outside pushTypes, to try out news that the app
 * cannot place.
 */
import { PushNote, pushTypes } from '../../src/app/phone/push/push-note';
import { TeamFile } from '../club';

/** A push notification of each type, about a team and its next event. */
export function exampleNotes({ team, events }: TeamFile): PushNote[] {
  // Takes the first future event in the order of the list, which is the nearest one only if the
  // events are sorted by start.
  const next = events.find(({ start_time }) => Date.parse(start_time) > Date.now());
  const ofEvent = { team_token: team.token, event_id: next?.id };
  // The fields of about join the type in additionalData; a note without them, such as the one for
  // a payment, carries its type alone.
  const note = (type: string, message: string, about = {}) => ({ message, additionalData: { type, ...about } });
  return [
    note(pushTypes.EVENT_INVITE, `You are invited: ${next?.title}`, ofEvent),
    note(pushTypes.EVENT_REMINDER, `Are you in or out? ${next?.title}`, ofEvent),
    note(pushTypes.EVENT_CANCELLED, `Cancelled: ${next?.title}`, ofEvent),
    note(pushTypes.ATTENDANCE_CHANGE, `Sam Okafor is out: ${next?.title}`, ofEvent),
    note(pushTypes.REFRESHMENTS_AND_GEAR, `You bring the oranges: ${next?.title}`, ofEvent),
    note(pushTypes.TEAM_MESSAGE, `A new message to ${team.name}`, { team_token: team.token }),
    note(pushTypes.VIVEV_MESSAGE, 'Sam Okafor: Who can give me a lift?', { msg_channel_id: team.id }),
    note(pushTypes.PAYMENT, `${team.name} asks you for a fee`),
    note(pushTypes.DISCOVERY_SEARCH_NEW_MATCHES, 'New teams match your search'),
    note('UNKNOWN', 'News that this app has no screen for'),
  ];
}

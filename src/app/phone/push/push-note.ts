/*
 * Decides which screen a push note opens. The note's type picks a state and its parameters, and
 * the router's states then decide whether that can be entered; if not, the home takes its place.
 * The note's fields may be missing or null, so they are turned into parameters in one place.
 */
import type { RawParams, StateService } from '@uirouter/core';
import { canEnter } from '../../core/navigation/can-enter';

export interface PushNote {
  message: string;
  additionalData: {
    /** True if it came while the app was in use. Otherwise the person has opened the app by it. */
    foreground?: boolean;
    type?: string;
    event_id?: number | string | null;
    team_token?: string | null;
    msg_channel_id?: number | string | null;
  };
}

/**
 * The values are what a note carries, and they don't all match their keys: a payment says
 * "payment", a chat message "CHAT_MESSAGE".
 */
export const pushTypes = {
  TEAM_MESSAGE: 'TEAM_MESSAGE',
  EVENT_CANCELLED: 'EVENT_CANCELLED',
  EVENT_INVITE: 'EVENT_INVITE',
  EVENT_REMINDER: 'EVENT_REMINDER',
  PAYMENT: 'payment',
  DISCOVERY_SEARCH_NEW_MATCHES: 'DISCOVERY_SEARCH_NEW_MATCHES',
  ATTENDANCE_CHANGE: 'ATTENDANCE_CHANGE',
  REFRESHMENTS_AND_GEAR: 'REFRESHMENTS_AND_GEAR',
  VIVEV_MESSAGE: 'CHAT_MESSAGE',
} as const;

export interface Destination {
  name: string;
  params: RawParams;
}

const HOME: Destination = { name: 'user.home', params: {} };

/** The screen that a note is about, or the home if the note doesn't say enough. */
export function buildDestStateForNote({ additionalData }: PushNote, states: StateService): Destination {
  const destination = named(additionalData);
  // Missing details aren't checked type by type. An event note without an event id gets an
  // undefined eventId, can't enter its state, and so ends at the home.
  return canEnter(states, destination.name, destination.params) ? destination : HOME;
}

function named({ type, event_id, team_token, msg_channel_id }: PushNote['additionalData']): Destination {
  switch (type) {
    case pushTypes.TEAM_MESSAGE:
      return { name: 'team.dashboard', params: { team_token: asParam(team_token) } };
    case pushTypes.EVENT_CANCELLED:
    case pushTypes.EVENT_INVITE:
    case pushTypes.EVENT_REMINDER:
    case pushTypes.ATTENDANCE_CHANGE:
    case pushTypes.REFRESHMENTS_AND_GEAR:
      return { name: 'team.events.show', params: { team_token: asParam(team_token), eventId: asParam(event_id) } };
    case pushTypes.PAYMENT:
      return { name: 'user.fees', params: {} };
    case pushTypes.DISCOVERY_SEARCH_NEW_MATCHES:
      return { name: 'discovery', params: {} };
    case pushTypes.VIVEV_MESSAGE:
      return { name: 'user.vivev', params: { channelId: asParam(msg_channel_id) } };
    // Also covers a note without a type.
    default:
      return HOME;
  }
}

/**
 * Null, undefined and an empty text all become undefined, which the router takes as not given. The
 * number 0 is kept, as the text "0", because it is turned into text before the check for
 * emptiness.
 */
const asParam = (value?: number | string | null): string | undefined => String(value ?? '') || undefined;

/*
 * Shows the free places of an open event and lets people without an account register for it.
 * Registering checks the form, then the event, then whether the address already belongs to someone
 * on the team. It adds a spare to the roster and mails a link that carries the answer "in". The
 * same count of places serves both the display and the refusal when the event is full.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import type { AvailablePositions, OpenEventRegistration } from '../../src/app/team/events/event-details';
import { attendanceSummary } from '../attendance/attendance-summary';
import type { TeamFile } from '../club';
import { findByEmail } from '../identity/accounts';
import { newPerson } from '../identity/new-person';
import { oneTapLink } from '../identity/one-tap-links';
import { requireFields } from '../refusal';
import { member } from '../roster/new-member';
import { Service, TeamCall, ownMemberships } from '../service';
import { eventOf } from './event-file';

/** Events that people from outside the team may join, without an account. */
export function openEventRoutes(service: Service): void {
  const event = '/api/v1/teams/:team/events/:event';
  // With isOpenEvent true, nobody has to sign in. Otherwise the service asks for a member of the
  // team, who may still look.
  service.visitor('GET', `${event}/availablePositions`, (call) => available(call, eventOf(call)), isOpenEvent);

  service.visitor(
    'POST',
    `${event}/register`,
    (call) => {
      const { name = '', email = '', position_name } = call.body as OpenEventRegistration;
      requireFields({
        name: !name && 'Please give your name.',
        email: !email.includes('@') && 'Please give your e-mail address.',
      });
      const stored = eventOf(call);
      const known = findByEmail(call.club, email);
      // The first reason that is not empty wins. Someone with an account but no membership here
      // may go on; deleted memberships do not count.
      const error = reasonAgainst(call, stored) || (known && ownMemberships(call, known).length > 0 && KNOWN);
      // Comes back as an ordinary answer, not as a thrown refusal, so the client must look at
      // hasError and not at the status.
      if (error) return { hasError: true, error };
      // An address that is known keeps its account, so the new membership is tied to the person
      // who has it.
      const person = known ?? newPerson(call.club, name, email);
      const spare = member(call.club.nextId(), person, {
        status: 2,
        player_name: name,
        primary_position: position_name,
      });
      // The spare is on the roster from here on, but no answer is stored yet: "in" travels in the
      // link below.
      call.members.push(spare);
      call.club.mail.unshift({
        to: email,
        subject: `Please confirm that you are in for ${stored.title}`,
        text: 'Open this link to confirm your e-mail address. You are then in for this event.',
        // The link signs them in, as they have no password yet.
        link: oneTapLink(call.club, person, 'team.events.show', {
          team_token: call.team.token,
          eventId: String(stored.id),
          m: String(spare.id),
          u: String(person.id),
          resp: 'in',
        }),
      });
      return { hasError: false };
    },
    isOpenEvent,
  );
}

/** Whether people from outside the team may see and join it. */
export const isOpenEvent = (call: Pick<TeamCall, 'events' | 'params'>): boolean => eventOf(call).is_open_event ?? false;

const KNOWN = 'You are on this team already. Please sign in to answer.';

/**
 * Gives an empty string when nothing stands against joining. It tests is_open_event again because
 * members reach the route for events that are not open too. A missing is_open counts as open; just
 * false closes the event.
 */
function reasonAgainst(file: TeamFile, event: TeamEvent): string {
  if (!event.is_open_event) return 'This event is for members of the team.';
  if (isPast(event.end_time)) return 'This event is over.';
  if (event.is_open === false) return 'This event takes no answers.';
  return available(file, event).count > 0 ? '' : 'There are no available spots for this event.';
}

/** The number of free places that an event without a limit names. */
const PLENTY = 99;

/**
 * With 12 places and 10 players in, the count is 2. A limit of 0 or none gives PLENTY, and more
 * players than places give a negative count, which reasonAgainst treats as full. A position
 * without a maximum stays on the list; one with 2 of 2 taken leaves it.
 */
function available(file: TeamFile, event: TeamEvent): AvailablePositions {
  const { total_in_count, position_counts } = attendanceSummary(file, event);
  return {
    count: event.max_players ? event.max_players - total_in_count : PLENTY,
    positions: position_counts.filter(({ in_count, max }) => !max || in_count < max).map(({ name }) => ({ name })),
  };
}

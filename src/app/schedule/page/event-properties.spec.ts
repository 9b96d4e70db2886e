/*
 * Checks that the two sets of event properties differ in where they take the place from and in how
 * they split the start.
 */
import { anEvent } from '../../../testing/event';
import { aTeam } from '../../../testing/team';
import { eventProperties, eventPropertiesV2 } from './event-properties';

describe('what analytics are told of an event', () => {
  // Half past midnight UTC on 8 March is still 7:30 PM on 7 March in EST, so a day taken in UTC
  // would fail the test.
  const event = anEvent({ event_location: { name: 'Rink' }, address: '1 Quay', date: '2018-03-08T00:30:00Z' });
  const common = {
    'team token': 'herons',
    'event id': 12,
    'event name': 'Herons vs. Otters',
    'rsvp open': true,
    'event description': 'N/A',
  };

  it('comes from its place in one set, and from its own fields in the other', () => {
    expect(eventProperties(event, aTeam())).toEqual({
      ...common,
      'event address': 'N/A',
      'event location': 'Rink',
      'event start time': '3/7/2018 7:30 PM EST',
    });
    expect(eventPropertiesV2(event, aTeam())).toEqual({
      ...common,
      v2: true,
      'event address': '1 Quay',
      'event location': 'N/A',
      'event start date': '3/7/2018',
      'event start time': '7:30 PM EST',
    });
  });
});

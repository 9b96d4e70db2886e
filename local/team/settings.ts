/*
 * Answers requests about a team's subscriptions, features and event defaults, and lists some
 * example organizations. Members read these settings and managers change them. Some features also
 * have a field in the team's record, and switching one of them updates both.
 */
import { requireFields } from '../refusal';
import { Service } from '../service';
import { saveEventDefaults } from './event-defaults';
import { availableFeatures, eventDefaultFeatures } from './features';

const organizations = [
  { id: 1, name: 'Lakeshore Minor Hockey Association' },
  { id: 2, name: 'Toronto Adult Rec League' },
  { id: 3, name: 'Pacific Coast Youth Soccer' },
];

/** What a manager switches and sets beside the team's record. */
export function teamSettingRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/organizations', () => organizations);

  service.member('GET', '/api/v1/teams/:team/subscriptions', ({ subscriptions }) => subscriptions);
  service.manager('POST', '/api/v1/teams/:team/subscriptions', ({ subscriptions, body }) => {
    // Empties the array and fills it again in place, because the team's file holds this same
    // array.
    subscriptions.splice(0, Infinity, ...body.subscriptions);
  });

  service.member('GET', '/api/v1/teams/:team/features', ({ features }) => features);
  service.member('GET', '/api/v1/teams/:team/features/available', () => availableFeatures);
  service.member('GET', '/api/v1/teams/:team/features/event_defaults', () =>
    eventDefaultFeatures.map(({ feature }) => feature),
  );
  service.manager('POST', '/api/v1/teams/:team/features/:name', ({ team, features, params, body }) => {
    // A feature that is stored already takes over the sent values; otherwise the body becomes a
    // new entry.
    const stored = features.find(({ name }) => name === params['name']);
    if (stored) Object.assign(stored, body);
    else features.push(body);
    // Only features listed among the event defaults have such a field. For others nothing is
    // copied to the team.
    const field = eventDefaultFeatures.find(({ feature }) => feature.name === params['name'])?.field;
    if (field) Object.assign(team, { [field]: body.value });
    return body;
  });

  service.member('GET', '/api/v1/teams/:team/event_defaults', ({ eventDefaults }) => eventDefaults);
  service.manager('POST', '/api/v1/teams/:team/event_defaults', (call) => {
    const { min_players: min, max_players: max } = call.body;
    // A maximum of 0 or none sets no limit: 12 to 10 players is refused, 12 to 0 is not.
    requireFields({
      max_players: max > 0 && min > max && 'Max Players can’t be fewer than Min Players.',
    });
    return saveEventDefaults(call, call.body);
  });
}

import { wireTime } from '../../src/app/core/dates/dates';
import type { AutoAssignment, Duty, PlayerSelection } from '../../src/app/duties/duty-repository';
import type { Membership } from '../../src/app/roster/membership';
import type { TeamEvent } from '../../src/app/schedule/event';
import { recordRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { attended, playersOf } from '../roster/member-history';
import { statusOf } from '../attendance/answers';
import { eventOf } from '../schedule/event-file';
import { Service, TeamCall } from '../service';

/** How the service hands a duty out, as far as a manager has said so. */
export interface DutySettings {
  autoAssignment?: AutoAssignment;
  playerSelection?: PlayerSelection;
}

export function dutyRoutes(service: Service): void {
  const duties = '/api/v1/teams/:team/refreshments_and_gear';
  service.member('GET', duties, (call) => call.duties);
  recordRoutes<Duty>(service, duties, (call) => call.duties, {
    checked: (sent, { dutySettings }) => {
      requireFields({
        name: !sent.name ? 'Please name the item.' : sent.name.length > 16 && 'The name has at most 16 characters.',
        description: (sent.description ?? '').length > 100 && 'The description has at most 100 characters.',
      });
      return { ...sent, ...shown(dutySettings.get(sent.id)?.playerSelection) };
    },
  });

  service.member('GET', `${duties}/:duty/auto-assignment-configuration`, (call) => settingsOf(call).autoAssignment);
  service.manager('POST', `${duties}/:duty/auto-assignment-configuration`, (call) => {
    const sent = call.body as AutoAssignment;
    requireFields({
      max_assignments: !(sent.max_assignments > 0) && 'At least one member must bring it.',
      assignment_interval: !(sent.assignment_interval > 0) && 'Please say how long before the event.',
    });
    return (settingsOf(call).autoAssignment = { created_at: wireTime(new Date()), ...sent });
  });
  service.member('GET', `${duties}/:duty/player-selection-configuration`, (call) => settingsOf(call).playerSelection);
  service.manager('POST', `${duties}/:duty/player-selection-configuration`, (call) => {
    const sent = call.body as PlayerSelection;
    requireFields({ max_selections: !(sent.max_selections > 0) && 'At least one member must be able to choose it.' });
    const playerSelection = { created_at: wireTime(new Date()), ...sent };
    settingsOf(call).playerSelection = playerSelection;
    Object.assign(dutyOf(call), shown(playerSelection));
    return playerSelection;
  });

  service.member('GET', '/api/v1/teams/:team/events/:event/refreshments_and_gear_assignments/summary', (call) => {
    const event = eventOf(call);
    const coming = playersOf(call).filter((member) => statusOf(call, event, member) === 'in');
    return call.duties.map(({ id, name }) => ({
      name,
      assigned_memberships: coming.filter((one) => brings(event, one, id)).map(({ player_name }) => player_name ?? ''),
    }));
  });
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${duties}/:duty/assignment-counts${season}`, (call) => {
      const { id } = dutyOf(call);
      return playersOf(call).map((member) => {
        const turns = attended(call, member).filter((event) => brings(event, member, id)).length;
        const forgot_count = Math.floor(turns / 5);
        return { membership_name: member.player_name ?? '', brought_count: turns - forgot_count, forgot_count };
      });
    });
  }
}

/** Whose turn it is; the same whenever it is asked for. */
const brings = (event: TeamEvent, member: Membership, duty: number) => (event.id + member.id + duty) % 4 === 0;

function dutyOf({ duties, params }: TeamCall): Duty {
  const duty = duties.find(({ id }) => id === Number(params['duty']));
  if (!duty) throw refuse(404, 'This item has been removed.');
  return duty;
}

function settingsOf(call: TeamCall): DutySettings {
  const { id } = dutyOf(call);
  const settings = call.dutySettings.get(id) ?? {};
  call.dutySettings.set(id, settings);
  return settings;
}

/** What a duty's own record tells of its settings. */
const shown = (selection?: PlayerSelection): Partial<Duty> => ({
  is_player_selection_enabled: selection?.is_enabled ?? false,
  max_player_selections: Number(selection?.max_selections ?? 1),
});

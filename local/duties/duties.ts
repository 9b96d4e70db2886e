/*
 * Serves a team's duties and the two configurations that go with a duty. The general record routes
 * handle the duties, and four further routes read and store the configurations in the team's
 * dutySettings, keyed by the duty's id. The player selection is held twice, in those settings and
 * as two fields on the duty itself, and both copies are written whenever it is saved. Members may
 * read the configurations, while saving them takes a manager.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import type { AutoAssignment, Duty, PlayerSelection } from '../../src/app/team/duty-repository';
import { recordRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { Service, TeamCall } from '../service';
import { DutySettings, assignWhatIsDue } from './assignments';

export function dutyRoutes(service: Service): void {
  const duties = '/api/v1/teams/:team/refreshments_and_gear';
  service.member('GET', duties, (call) => call.duties);
  recordRoutes<Duty>(service, duties, (call) => call.duties, {
    checked: (sent, { dutySettings }) => {
      requireFields({
        name: !fits(sent.name, 16) && 'Please name the item, in at most 16 characters.',
        description: !fits(sent.description, 100) && 'Please describe the item, in at most 100 characters.',
      });
      // The selection fields are spread last, so they come from the stored settings and not from
      // what the client sent. An id without settings gets false and 1.
      return { ...sent, ...shown(dutySettings.get(sent.id)?.playerSelection) };
    },
  });

  // Answers undefined until a configuration has been saved for the duty.
  service.member('GET', `${duties}/:duty/auto-assignment-configuration`, (call) => settingsOf(call).autoAssignment);
  service.manager('POST', `${duties}/:duty/auto-assignment-configuration`, saveAutoAssignment);
  service.member('GET', `${duties}/:duty/player-selection-configuration`, (call) => settingsOf(call).playerSelection);
  service.manager('POST', `${duties}/:duty/player-selection-configuration`, savePlayerSelection);
}

/**
 * Route parameters are text, so the id is made a number before the strict comparison: "3" finds
 * duty 3. An id that matches nothing ends the call with a 404.
 */
export function dutyOf({ duties, params }: TeamCall, id: unknown = params['duty']): Duty {
  const duty = duties.find((one) => one.id === Number(id));
  if (!duty) throw refuse(404, 'This item has been removed.');
  return duty;
}

function saveAutoAssignment(call: TeamCall): AutoAssignment {
  const sent = call.body as AutoAssignment;
  const [max_assignments, assignment_interval] = [count(sent.max_assignments), count(sent.assignment_interval)];
  const season_id = count(sent.season_id);
  // Completeness matters only for a configuration that is switched on. A disabled one may be
  // stored with its numbers undefined.
  if (sent.is_enabled) {
    requireFields({
      max_assignments: !max_assignments && 'At least one member must bring it.',
      assignment_interval:
        !(assignment_interval && sent.assignment_interval_units) && 'Please say how long before the event.',
      player_groups: !sent.player_groups?.length && 'Please choose a player group.',
    });
  }
  // The order of the spreads decides: a created_at that was sent replaces the new one, and the
  // counted numbers replace the typed ones. "3" is stored as 3, while "0", "" and "2.5" become
  // undefined.
  const stored = { created_at: wireTime(new Date()), ...sent, max_assignments, assignment_interval, season_id };
  // Events that are due under the old settings get their assignments first. Storing then moves
  // assignedUntil to now, and events that began before that moment are no longer considered, such
  // as those that passed while the duty was switched off.
  assignWhatIsDue(call);
  Object.assign(settingsOf(call), { autoAssignment: stored, assignedUntil: Date.now() });
  return stored;
}

function savePlayerSelection(call: TeamCall): PlayerSelection {
  const sent = call.body as PlayerSelection;
  const max_selections = count(sent.max_selections);
  requireFields({
    max_selections: sent.is_enabled && !max_selections && 'At least one member must be able to choose it.',
  });
  const stored = { created_at: wireTime(new Date()), ...sent, max_selections };
  // The duty's own record has to follow, since lists of duties show these two fields without
  // looking at the settings.
  Object.assign(dutyOf(call), shown(stored));
  return (settingsOf(call).playerSelection = stored);
}

/**
 * Text of nothing but spaces fails. The length is that of the text as sent, with any spaces around
 * it.
 */
const fits = (text: string | undefined, longest: number) => text?.trim() && text.length <= longest;

/** Typed numbers come as their digits. */
const count = (sent: unknown) => (/^[1-9]\d*$/.test(String(sent)) ? Number(sent) : undefined);

/**
 * Puts an empty entry into the map when there is none, even for a read. Callers can therefore
 * write to the returned object, and the change is stored.
 */
function settingsOf(call: TeamCall): DutySettings {
  const { id } = dutyOf(call);
  const settings = call.dutySettings.get(id) ?? {};
  call.dutySettings.set(id, settings);
  return settings;
}

/** The settings that a duty's own record repeats. */
export const shown = (selection?: PlayerSelection): Partial<Duty> => ({
  is_player_selection_enabled: selection?.is_enabled ?? false,
  max_player_selections: Number(selection?.max_selections ?? 1),
});

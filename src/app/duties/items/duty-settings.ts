/*
 * Defines the forms of the two settings and ties each to its feature, its defaults and its record
 * in the repository. DutySetting does the reading, resetting and saving with what it is given
 * here. Both exported functions call inject, so they must run in an injection context, such as the
 * field initializers of DutyEditor.
 */
import { inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { IntervalUnit } from '../../core/dates/interval-choices';
import { AutoAssignment, DutyRepository, PlayerSelection } from '../../team/duty-repository';
import { TeamFeatures } from '../../team/features/team-features';
import { PlayerGroup } from '../../team/team';
import { TeamStore } from '../../team/team-store';
import { DutySetting } from './duty-setting';

/**
 * Accepts whole numbers from 1, with blanks around them. “ 12 ” passes, while “0”, “03” and “1.5”
 * fail. What is typed stays a string, hence the mixed type.
 */
const count = () =>
  new FormControl<number | string | null>(null, [Validators.required, Validators.pattern(/^\s*[1-9]\d*\s*$/)]);

const autoAssignmentForm = () =>
  new FormGroup({
    is_enabled: new FormControl(false),
    max_assignments: count(),
    assignment_interval: count(),
    assignment_interval_units: new FormControl<IntervalUnit | null>(null),
    player_groups: new FormControl<PlayerGroup[] | null>(null),
    season_id: new FormControl<number | string | null>(null),
  });

const playerSelectionForm = () => new FormGroup({ is_enabled: new FormControl(false), max_selections: count() });

export type AutoAssignmentSetting = DutySetting<AutoAssignment, ReturnType<typeof autoAssignmentForm>>;
export type PlayerSelectionSetting = DutySetting<PlayerSelection, ReturnType<typeof playerSelectionForm>>;

/**
 * The duty is passed as a function so that the setting follows the item's id. While that is
 * undefined, the setting starts from the defaults.
 */
export function autoAssignmentOf(duty: () => number | undefined): AutoAssignmentSetting {
  const [{ token, team }, repository] = [inject(TeamStore), inject(DutyRepository)];
  return new DutySetting(duty, autoAssignmentForm(), {
    feature: TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT,
    together: [['assignment_interval', 'assignment_interval_units']],
    lists: ['player_groups'],
    // Built anew at each call, so the interval is the team's current one: a team that is notified
    // 4 days ahead gets 4 and “days” here.
    defaults: (): AutoAssignment => ({
      is_enabled: false,
      max_assignments: 1,
      assignment_interval: team().notification_interval,
      assignment_interval_units: team().notification_unit,
      player_groups: [{ name: 'Full-Time' }],
    }),
    record: (id) => repository.autoAssignment(token, id),
  });
}

export function playerSelectionOf(duty: () => number | undefined): PlayerSelectionSetting {
  const [{ token }, repository] = [inject(TeamStore), inject(DutyRepository)];
  return new DutySetting(duty, playerSelectionForm(), {
    feature: TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION,
    defaults: (): PlayerSelection => ({ is_enabled: false, max_selections: 1 }),
    record: (id) => repository.playerSelection(token, id),
  });
}

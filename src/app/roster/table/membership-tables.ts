/*
 * Lays out the roster as one or two cards and gives each table its members and the state of its
 * loading from the same `RosterStore`. A member whose status changes therefore leaves one table
 * and appears in the other without a new request. `MemberActions` is provided here, so both tables
 * and their rows share one instance, which lives as long as this component.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import group from 'icons/group.svg';
import markEmailUnread from 'icons/mark_email_unread.svg';
import personRemove from 'icons/person_remove.svg';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { TeamStore } from '../../team/team-store';
import { RosterStore } from '../roster-store';
import { MemberActions } from './member-actions';
import { RosterTable } from './roster-table';

/** The team's roster; managers also see who has left it. */
@Component({
  selector: 'qz-membership-tables',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading, RosterTable],
  providers: [MemberActions],
  host: { class: 'stack' },
  template: `
    <section class="card" aria-label="Active Players">
      <qz-roster-table label="Active Players" [members]="roster.active()" [load]="roster.activeList">
        <h2 class="with-icon"><mat-icon [svg]="icons.group" />Active Players</h2>
        <p class="hint">
          Players with a <mat-icon class="unverified" [svg]="icons.markEmailUnread" label="letter" /> are unverified and
          must verify their email address before receiving notifications.
        </p>
        @if (isManager() && positions.failure()) {
          <qz-loading [of]="positions" what="The positions" />
        }
      </qz-roster-table>
    </section>
    @if (isManager()) {
      <section class="card" aria-label="Inactive Players">
        <qz-roster-table label="Inactive Players" [members]="roster.inactive()" [load]="roster.inactiveList">
          <h2 class="with-icon"><mat-icon [svg]="icons.personRemove" />Inactive Players</h2>
          <p class="hint">
            An Inactive player will be removed from all team messaging and will not be able to RSVP for events with this
            team. Their information will be saved should they wish to return to the team.
          </p>
        </qz-roster-table>
      </section>
    }
  `,
  styles: `
    .hint {
      margin: 4px 0 0;
    }

    .unverified {
      width: 18px;
      height: 18px;
      color: var(--mat-sys-tertiary);
      vertical-align: text-bottom;
    }
  `,
})
export class MembershipTables {
  protected readonly icons = { group, markEmailUnread, personRemove };
  /**
   * The template calls this function itself, so the inactive card comes and goes with the role.
   */
  protected readonly isManager = inject(TeamStore).isManager;
  /**
   * A failure to load the positions is told to managers alone, above the active players, because
   * it is managers whose rows have fields instead of texts.
   */
  protected readonly positions = inject(TeamStore).positions;
  /**
   * Not provided by this component, so it has to come from an injector further up, as the spec
   * does with its test module.
   */
  protected readonly roster = inject(RosterStore);
}

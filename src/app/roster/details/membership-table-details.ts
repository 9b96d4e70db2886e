/*
 * Decides what is shown of a member once the record has been read: the editor for managers, the
 * summary for others. Below either come the totals, if the team has the feature for them; a coach
 * gets the stars alone. The editor is given the RosterMember, as it has to save, while the summary
 * gets just the record.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { MembershipStarTotals } from '../../stats/totals/membership-star-totals';
import { MembershipStatTotals } from '../../stats/totals/membership-stat-totals';
import { TeamFeatures } from '../../team/features/team-features';
import { isCoach } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { RosterMember } from '../roster-member';
import { MemberEditor } from './member-editor';
import { MemberSummary } from './member-summary';

/** Everything about a member, below their row. It is read when it opens, as lists of members come without it. */
@Component({
  selector: 'qz-membership-table-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, MemberEditor, MembershipStarTotals, MembershipStatTotals, MemberSummary],
  template: `
    <qz-loading [of]="load" what="The details" />
    @if (load.isKnown()) {
      @if (isManager()) {
        <qz-member-editor [member]="member()" />
      } @else {
        <qz-member-summary [member]="member().saver.record()" />
      }
      @if (hasStats()) {
        <div class="totals">
          @if (!isCoach()) {
            <qz-membership-stat-totals [membership]="member().id" />
          }
          <qz-membership-star-totals [membership]="member().id" />
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
      margin: 4px 0 16px;
      padding: 16px;
      border-radius: 16px;
      background: var(--mat-sys-surface-container-low);
      /* Fields are bright spots here and need no lines around them. */
      --mat-sys-outline-variant: transparent;
    }

    .totals {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
  `,
  host: { class: 'among-fields' },
})
export class MembershipTableDetails {
  readonly member = input.required<RosterMember>();

  /**
   * Has to stay above isManager, which reads it while the fields are being initialized.
   */
  private readonly team = inject(TeamStore);

  protected readonly isManager = this.team.isManager;
  protected readonly hasStats = computed(() => this.team.hasFeature(TeamFeatures.STATS));
  /**
   * Follows the record, so a status that changes while the details are open also adds or removes
   * the stat totals.
   */
  protected readonly isCoach = computed(() => isCoach(this.member().saver.record()));
  /**
   * The template asks this only whether the record is known. The record itself reaches the editor
   * and the summary through the member's saver, so later edits show without another read.
   */
  protected readonly load = read({
    params: () => this.member(),
    stream: ({ params: member }) => member.load(),
  });
}

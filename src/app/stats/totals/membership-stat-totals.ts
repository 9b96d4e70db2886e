/*
 * Wraps the shared totals button for the team's own statistics, binding the loader to the team and
 * the membership and formatting the numbers for display.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MembershipRepository, MembershipTotals } from '../../team/members/membership-repository';
import { TeamStore } from '../../team/team-store';
import { formatTotal } from './format-total';
import { MemberTotals } from './member-totals';

/** What a member has achieved, in the team's own statistics. */
@Component({
  selector: 'qz-membership-stat-totals',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MemberTotals],
  host: { class: 'contents' },
  template: `<qz-member-totals label="Stats" [load]="load" [format]="format" />`,
})
export class MembershipStatTotals {
  /** The membership's id. */
  readonly membership = input.required<number>();

  private readonly repository = inject(MembershipRepository);
  private readonly token = inject(TeamStore).token;

  protected readonly load = (season?: number) => this.repository.statTotals(this.token, this.membership(), season);
  /**
   * The answer holds the member's name among the figures, so it is taken out before the rest
   * become rows. { name: 'Avery', Goals: 1234, Left: null } gives 1,234 for Goals and empty text
   * for Left.
   */
  protected readonly format = ({ name, ...totals }: MembershipTotals) =>
    Object.entries(totals).map(([label, value]) => ({ name: label, value: formatTotal(value) }));
}

/*
 * Wraps the shared totals button for stars: it supplies a loader bound to the team and the
 * membership, and a formatter that lists the answer's entries as they come.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MembershipRepository, MembershipTotals } from '../../team/members/membership-repository';
import { TeamStore } from '../../team/team-store';
import { MemberTotals } from './member-totals';

/** How often a member was a star of the game. */
@Component({
  selector: 'qz-membership-star-totals',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MemberTotals],
  host: { class: 'contents' },
  template: `<qz-member-totals label="Stars" [load]="load" [format]="format" />`,
})
export class MembershipStarTotals {
  /** The membership's id. */
  readonly membership = input.required<number>();

  private readonly repository = inject(MembershipRepository);
  private readonly token = inject(TeamStore).token;

  /**
   * An arrow function keeps its this when the template passes it on. It reads the membership at
   * call time, since a required input has no value during construction.
   */
  protected readonly load = (season?: number) => this.repository.starTotals(this.token, this.membership(), season);
  protected readonly format = (totals: MembershipTotals) =>
    Object.entries(totals).map(([name, value]) => ({ name, value }));
}

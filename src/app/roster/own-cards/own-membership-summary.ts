/*
 * Renders one membership read-only: name, email, facts and public note, recalculated when the
 * membership input changes. TeamStore decides what else appears: a manager also sees the rating,
 * and the STATS feature brings in the totals. For a coach the player facts and the stat totals are
 * left out, while the star totals stay. The one piece of state kept here is whether the info list
 * is unfolded.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import shieldPerson from 'icons/shield_person.svg';
import { Icon } from '../../core/icons/icon';
import { shortened } from '../../core/text/shortened';
import { MembershipStarTotals } from '../../stats/totals/membership-star-totals';
import { MembershipStatTotals } from '../../stats/totals/membership-stat-totals';
import { TeamFeatures } from '../../team/features/team-features';
import { EditedMembership } from '../../team/members/edited-membership';
import { isCoach } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { statusName } from '../table/roster-columns';

/** What a person's own card says while it isn't edited. Its parts take their places in the card's grid. */
@Component({
  selector: 'qz-own-membership-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButton, MembershipStarTotals, MembershipStatTotals],
  host: { class: 'contents' },
  template: `
    @let member = membership();
    <header>
      <h2 class="with-icon">
        {{ shortened(member.player_name, 20) }}
        @if (member.is_manager) {
          <mat-icon [svg]="icons.shieldPerson" label="Manager" />
        }
      </h2>
      <span class="hint">{{ shortened(member.users?.at(0)?.email, 20) }}</span>
    </header>
    <dl [class.wide-only]="!showsInfo()">
      @for (fact of facts(); track fact[0]) {
        <div>
          <dt class="hint">{{ fact[0] }}</dt>
          <dd>{{ fact[1] || '-' }}</dd>
        </div>
      }
      <div class="note">
        <dt class="hint">Public Note</dt>
        <dd>{{ member.public_note?.text || 'No Notes.' }}</dd>
      </div>
    </dl>
    <div class="more" [class.narrow-only]="!statsEnabled()">
      <button
        class="narrow-only"
        type="button"
        [matButton]="showsInfo() ? 'tonal' : 'outlined'"
        [attr.aria-expanded]="showsInfo()"
        (click)="showsInfo.set(!showsInfo())"
      >
        Info
      </button>
      @if (statsEnabled()) {
        @if (!isCoach()) {
          <qz-membership-stat-totals [membership]="member.id" />
        }
        <qz-membership-star-totals [membership]="member.id" />
      }
    </div>
  `,
  styles: `
    header {
      grid-area: name;
      align-self: center;
      overflow-wrap: anywhere;
    }

    mat-icon {
      color: var(--mat-sys-tertiary);
    }

    dl,
    .more {
      display: flex;
      flex-wrap: wrap;
      align-items: start;
      margin: 0;
    }

    dl {
      grid-area: facts;
      align-self: center;
      gap: 12px 32px;

      @media (width < 960px) {
        margin-top: 16px;
      }
    }

    dt {
      font: var(--mat-sys-body-small);
    }

    dd {
      margin: 2px 0 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    .note {
      flex: 1 1 160px;
    }

    .more {
      grid-area: more;
      gap: 8px;
      margin-top: 16px;
    }
  `,
})
export class OwnMembershipSummary {
  readonly membership = input.required<EditedMembership>();

  private readonly team = inject(TeamStore);

  protected readonly icons = { shieldPerson };
  protected readonly shortened = shortened;
  /**
   * While this is false the list of facts carries the wide-only class, so it starts folded where
   * that class hides it. The Info button flips it and reports it through aria-expanded.
   */
  protected readonly showsInfo = signal(false);
  /**
   * Inside the arrow the bare name is the imported function, not this signal.
   */
  protected readonly isCoach = computed(() => isCoach(this.membership()));
  /**
   * Gates the totals and also the narrow-only class of the block around them. Without stats that
   * block holds just the Info button, which is narrow-only itself, so the whole block can go.
   */
  protected readonly statsEnabled = computed(() => this.team.hasFeature(TeamFeatures.STATS));
  /**
   * Pairs of label and value, in the order shown. The label is also the track key of the loop, so
   * two facts must not share one. The template shows a dash for null or empty values.
   */
  protected readonly facts = computed(() => {
    const { status, player_jersey_number, primary_position, secondary_position, rating } = this.membership();
    const ofPlayers = [
      ['Jersey', player_jersey_number],
      ['Primary', primary_position],
      ['Secondary', secondary_position],
      ...(this.team.isManager() ? [['Rating', rating]] : []),
    ];
    // A player seen by a manager gets five facts: Class, Jersey, Primary, Secondary and Rating.
    // Without the manager role it is four, and for a coach Class alone.
    return [['Class', statusName(status)], ...(this.isCoach() ? [] : ofPlayers)];
  });
}

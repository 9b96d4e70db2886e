/*
 * Lists a team's applications and keeps the table in step with the answers given in its rows. The
 * repository supplies the list for the team's token, a filter keeps the applications still in the
 * waiting state, and each of those becomes a table body driven by the row directive. An answered
 * row is dropped from the loaded list without another request, while a failed one causes the whole
 * list to be loaded again. When no row is waiting, the card disappears, and its place is taken by
 * a loading notice if the list failed to load.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import hourglassTop from 'icons/hourglass_top.svg';
import { ApplicationEvents } from '../../core/events/application-events';
import { Icon } from '../../core/icons/icon';
import { withoutRecord } from '../../core/loading/list-changes';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { PendingMembership, TeamApplicationRepository } from '../../discovery/team-application-repository';
import { VerifiedOnly } from '../../identity/verification/verified-only';
import { TeamStore } from '../../team/team-store';
import { ApplicationAnswers } from './application-answers';
import { ApplicationRow } from './application-row';

/**
 * Compared by strict equality, so an application with a missing or null state stays out of the
 * table as well.
 */
const PROCESSING = 0;

/** The people who wait for a manager's answer. Shows nothing if there are none. */
@Component({
  selector: 'qz-pending-members',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ApplicationRow, Icon, Loading, VerifiedOnly],
  providers: [ApplicationAnswers],
  host: { class: 'contents' },
  template: `
    @if (waiting().length > 0) {
      <section class="card stack">
        <h2 class="with-icon"><mat-icon [svg]="icons.hourglassTop" />Pending Players</h2>
        <qz-verified-only message="You need to activate your account to repsond to pending players.">
          <table class="table stacks" aria-label="Pending Players">
            <thead class="wide-only">
              <tr>
                <th class="name">Name</th>
                <th class="name">Email</th>
                <th class="jersey">Jersey</th>
                <th>Class</th>
                <th>Primary</th>
                <th class="number">Actions</th>
              </tr>
            </thead>
            @for (application of waiting(); track application.id) {
              <tbody [qzApplicationRow]="application" (answered)="drop(application)" (failed)="reread()"></tbody>
            }
          </table>
        </qz-verified-only>
      </section>
    } @else if (applications.failure()) {
      <qz-loading [of]="applications" what="The pending players" />
    }
  `,
  styles: `
    .name {
      width: 24%;

      @media (max-width: 1023px) {
        width: 20%;
      }

      @media (max-width: 719px) {
        width: 18%;
      }
    }

    .jersey {
      width: 64px;
    }
  `,
})
export class PendingMembers {
  private readonly events = inject(ApplicationEvents);
  private readonly repository = inject(TeamApplicationRepository);
  private readonly token = inject(TeamStore).token;

  protected readonly icons = { hourglassTop };
  /**
   * Keep this below the repository and the token, because field initialisers run from top to
   * bottom and the callback reads both.
   */
  protected readonly applications = readList(() => this.repository.pending(this.token));
  /**
   * Derived from the loaded list, so dropping or reloading updates the card with no further step.
   * With states 0, 1 and 0 the table shows two rows; with 1 alone the card is gone.
   */
  protected readonly waiting = computed(() => this.applications.value().filter(({ state }) => state === PROCESSING));

  protected drop(application: PendingMembership): void {
    // Changes the list held here and sends nothing: the row has reported the answer as done by
    // then.
    this.applications.update(withoutRecord(application));
  }

  /**
   * After a failed answer the list held here may differ from the stored one, so it is fetched anew
   * instead of being patched.
   */
  protected reread(): void {
    this.applications.reload();
    this.events.announce('qz.team.membership.bulkAdded', this.token);
  }
}

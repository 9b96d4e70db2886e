/*
 * Puts the form for a new message beside the list of recent ones. The two share no data: when the
 * form emits `sent`, the history is read anew, which is how a new message gets into the list. The
 * form sits inside the element for verified users, while the history is shown to others as well.
 * Times are formatted in the time zone of the team in the store.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import mail from 'icons/mail.svg';
import { FormatTimezone } from '../../core/dates/date-pipes';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { CurrentUser } from '../../identity/current-user';
import { VerifiedOnly } from '../../identity/verification/verified-only';
import { TeamStore } from '../team-store';
import { TeamEmailForm } from './team-email-form';
import { TeamEmailRepository } from './team-email-repository';

/** Where managers write to their players, and see what was written lately. */
@Component({
  selector: 'qz-email-team',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatTimezone, Icon, Loading, TeamEmailForm, VerifiedOnly],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.mail" />Email Team</h1>
    @if (me().is_activated) {
      <p class="hint">
        Your message will be sent all Full-time and Spare players who are currently active on your roster.
      </p>
    }
    <div class="cards two">
      <qz-verified-only class="card" message="You need to verify your account before you can send a team email.">
        <qz-team-email-form (sent)="history.reload()" />
      </qz-verified-only>
      <section class="card">
        <h2>History</h2>
        <qz-loading [of]="history" what="The history" [isEmpty]="history.value().length === 0">
          Your team has no recent messages
        </qz-loading>
        <ul>
          @for (email of history.value(); track $index) {
            @let time = email.created_at | qzFormatTimezone: store.team().time_zone : 'MMM do, h:mm a';
            <li>
              <h3>{{ email.subject }}</h3>
              <p>{{ email.body }}</p>
              <small class="hint">Sent by: {{ email.name }} at {{ time }}</small>
            </li>
          }
        </ul>
      </section>
    </div>
  `,
  styles: `
    ul {
      margin: 0;
      padding: 0;
      list-style: none;
      overflow-wrap: anywhere;
    }

    li {
      padding-top: 16px;

      + li {
        margin-top: 16px;
        border-top: 1px solid var(--mat-sys-outline-variant);
      }

      p {
        margin: 4px 0;
        white-space: pre-line;
      }
    }

    small {
      font: var(--mat-sys-body-small);
    }
  `,
})
export class EmailTeam {
  /**
   * Stands above `history`, as does the store, because field initialisers run in order and the
   * reader of the history uses both.
   */
  private readonly repository = inject(TeamEmailRepository);

  /**
   * A template reaches only members of its class, so the imported icon needs a field.
   */
  protected readonly icons = { mail };
  /**
   * Decides whether the hint about the recipients is shown. It has no part in whether the form may
   * be used.
   */
  protected readonly me = inject(CurrentUser).user;
  protected readonly store = inject(TeamStore);
  /**
   * The template asks for value().length from its first rendering on, so this has to hold a list
   * even before an answer has arrived or when there are no messages.
   */
  protected readonly history = readList(() => this.repository.recent(this.store.token));
}

/*
 * Draws two facts of the given record side by side, each term above its value, and offers to send
 * a verification e-mail as long as `is_activated` is not set. It reads and changes nothing itself:
 * the date, the warning icon and the button all follow the `user` input, so they change when the
 * parent passes a newer record.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import warning from 'icons/warning.svg';
import { FormatDateTime } from '../../core/dates/date-pipes';
import { Icon } from '../../core/icons/icon';
import { User } from '../../identity/user';
import { SendUserVerificationEmailButton } from '../../identity/verification/send-verification-email-button';

/** Shows since when the account exists, and whether its e-mail address is verified. */
@Component({
  selector: 'qz-account-standing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatDateTime, Icon, SendUserVerificationEmailButton],
  host: { class: 'stack' },
  template: `
    <dl>
      <dt>Member Since</dt>
      <dd>{{ user().created_at | qzFormatDateTime: 'MM/dd/yyyy' }}</dd>
      <dt>Verified</dt>
      <dd>
        @if (user().is_activated) {
          Yes
        } @else {
          No <mat-icon [svg]="icons.warning" />
        }
      </dd>
    </dl>
    @if (!user().is_activated) {
      <qz-send-user-verification-email-button
        message="You cannot send any notifications until you verify your account."
        [showMessage]="true"
      />
    }
  `,
  styles: `
    dl {
      display: grid;
      grid-template: auto auto / auto auto;
      grid-auto-flow: column;
      justify-content: start;
      column-gap: 48px;
      padding-top: 16px;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
    }

    dd {
      margin: 0;
      font: var(--mat-sys-body-large);
    }

    mat-icon {
      color: var(--mat-sys-error);
      vertical-align: top;
    }
  `,
})
export class AccountStanding {
  /**
   * Must be bound by the parent, because Angular throws if a required input is read before it has
   * a value.
   */
  readonly user = input.required<User>();
  /**
   * Templates can only reach members of the class, so the imported icon is kept on the instance.
   */
  protected readonly icons = { warning };
}

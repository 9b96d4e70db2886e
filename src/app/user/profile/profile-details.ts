/*
 * Lists the e-mail address, telephone number, gender and birthday of the given record, one per
 * row. A missing value, except for the e-mail address, is replaced by a placeholder in the style
 * of a hint. The input alone decides what is drawn, including whether the field for a telephone
 * code appears.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import cake from 'icons/cake.svg';
import call from 'icons/call.svg';
import mail from 'icons/mail.svg';
import person from 'icons/person.svg';
import verified from 'icons/verified.svg';
import { Icon } from '../../core/icons/icon';
import { User } from '../../identity/user';
import { TelephoneVerification } from './telephone-verification';

/**
 * The code is asked for only if there is a number and it is not verified yet; without a number,
 * both the check mark and the question are left out. The text is fixed to the second grid column,
 * so the e-mail address stays in line with the other rows even when its icon is missing.
 */
@Component({
  selector: 'qz-profile-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, TelephoneVerification],
  template: `
    @let known = user();
    <p>
      @if (known.is_activated) {
        <mat-icon label="Verified email" [svg]="icons.mail" />
      }
      <span>{{ known.email }}</span>
    </p>
    <p>
      <mat-icon label="Telephone" [svg]="icons.call" />
      <span [class.hint]="!known.telephone">
        {{ known.telephone || 'Add Phone' }}
        @if (known.telephone && known.has_verified_telephone) {
          <mat-icon class="verified" label="Verified telephone" [svg]="icons.verified" />
        }
      </span>
    </p>
    @if (known.telephone && !known.has_verified_telephone) {
      <qz-telephone-verification />
    }
    <p>
      <mat-icon label="Gender" [svg]="icons.person" />
      <span [class.hint]="!known.gender">{{ known.gender || 'Unknown' }}</span>
    </p>
    <p>
      <mat-icon label="Birthday" [svg]="icons.cake" />
      <span [class.hint]="!known.dob_string">{{ known.dob_string || 'Add Birthday' }}</span>
    </p>
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }

    p {
      display: grid;
      grid-template-columns: 24px minmax(0, 1fr);
      gap: 12px;
      margin: 0;
      font: var(--mat-sys-body-large);
      overflow-wrap: anywhere;
    }

    span {
      grid-column: 2;
    }

    mat-icon {
      color: var(--mat-sys-on-surface-variant);
    }

    .verified {
      color: var(--qz-in);
      vertical-align: top;
    }
  `,
})
export class ProfileDetails {
  readonly user = input.required<User>();
  /**
   * The icons for the template, which can't see the imports of the module.
   */
  protected readonly icons = { cake, call, mail, person, verified };
}

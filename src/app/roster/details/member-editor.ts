/*
 * Lets a manager edit one member: birthdate, both notes, accounts, telephones and emergency
 * contacts, with a button to the attendance history for those who aren't coaches. Everything hangs
 * on the one RosterMember that is passed in. Its saver supplies the record that is shown, and the
 * birthdate field is bound to that same saver. The notes and the three lists get the member itself
 * and look after their own changes.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { wireDay } from '../../core/dates/typed-day';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { SavedText } from '../../core/saved-fields/saved-text';
import { isCoach } from '../../team/members/membership-statuses';
import { RosterMember } from '../roster-member';
import { EditMembershipUsers } from './accounts/edit-membership-users';
import { EditMembershipEmergencyContacts } from './entries/edit-membership-emergency-contacts';
import { EditMembershipTelephones } from './entries/edit-membership-telephones';
import { AttendanceHistory } from './history/attendance-history';
import { MemberNote } from './member-note';
import { UnverifiedNotice } from './unverified-notice';

/** All that managers can change of a member, except what is in the row. */
@Component({
  selector: 'qz-member-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    EditMembershipEmergencyContacts,
    EditMembershipTelephones,
    EditMembershipUsers,
    MatButton,
    MemberNote,
    SavedText,
    UnverifiedNotice,
  ],
  template: `
    <qz-unverified-notice [member]="member()" />
    <div class="columns">
      <section class="stack">
        <h3>Player Information</h3>
        <label>
          Birthdate:
          <input
            class="plain-field"
            placeholder="MM/DD/YYYY"
            [qzSavedText]="member().saver"
            field="dob_string"
            [attr.aria-describedby]="member().reasonOf('dob_string')"
            [fallback]="membership().users?.[0]?.dob_string ?? ''"
            [spelling]="wireDay"
          />
        </label>
        <qz-member-note [member]="member()" field="public_note" />
        <qz-member-note [member]="member()" field="private_note" />
      </section>
      <section class="stack">
        <h3>User Information</h3>
        <div>
          <h4>Users:</h4>
          <qz-edit-membership-users [member]="member()" />
        </div>
        <div>
          <h4>Phone Numbers(s):</h4>
          <qz-edit-membership-telephones [member]="member()" />
        </div>
        <div>
          <h4>Emergency Contact(s):</h4>
          <qz-edit-membership-emergency-contacts [member]="member()" />
        </div>
      </section>
      @if (!isCoach()) {
        <section class="stack">
          <h3>Additional Information</h3>
          <div>
            <h4>Attendance:</h4>
            <button matButton="tonal" type="button" (click)="showHistory()">History</button>
          </div>
        </section>
      }
    </div>
  `,
  styles: `
    .columns {
      display: grid;
      gap: 24px 32px;

      @media (min-width: 960px) {
        grid-template-columns: 3fr 5fr auto;
      }
    }

    label,
    h4 {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-medium);
    }

    label {
      display: flex;
      flex-direction: column;
      gap: 4px;
    }

    input {
      color: var(--mat-sys-on-surface);
    }

    h4 {
      margin: 0 0 4px;
    }
  `,
})
export class MemberEditor {
  readonly member = input.required<RosterMember>();

  /**
   * Stands in a field initializer, which runs in the injection context. showHistory runs at a
   * click, outside of it.
   */
  private readonly openDialog = injectOpenDialog();

  /**
   * A template reaches only members of the class, so the imported function needs this field. It
   * spells the birthdate for the service: 5/22/1994 goes out as 05/22/1994.
   */
  protected readonly wireDay = wireDay;
  /**
   * The birthdate field takes its fallback from here: the first account's birthdate, or an empty
   * text if there are no accounts or the first one has none.
   */
  protected readonly membership = computed(() => this.member().saver.record());
  /**
   * Inside the arrow function, isCoach is the imported function and not this field, which is
   * reached through "this". Coaches don't get the section with the attendance.
   */
  protected readonly isCoach = computed(() => isCoach(this.membership()));

  protected showHistory(): void {
    // Hands over the member and not the input signal, so an open history stays with the member it
    // was opened for.
    this.openDialog(AttendanceHistory, {
      data: this.member(),
      closedBy: ['escape'],
      size: 'full-screen-when-narrow',
      width: '640px',
    });
  }
}

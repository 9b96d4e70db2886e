/*
 * Lets a manager add an account to a membership by its address and lists the accounts that share
 * it. Submitting the form first asks for confirmation, and then the addition is sent through the
 * service, which updates the member's record. The list is derived from that record, so a new
 * account appears without being inserted here. Managers whose own account isn't activated get a
 * verification button instead of the form, but still see the list.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { tap } from 'rxjs';
import { AddingRing } from '../../../core/adding/adding-ring';
import { Additions } from '../../../core/adding/additions';
import { NotAdded } from '../../../core/adding/not-added';
import { reactiveEntry } from '../../../core/adding/reactive-entry';
import { task } from '../../../core/tasks/task';
import { ToastService } from '../../../core/toasts/toast-service';
import { CurrentUser } from '../../../identity/current-user';
import { newAddress } from '../../../identity/new-address';
import { SendUserVerificationEmailButton } from '../../../identity/verification/send-verification-email-button';
import { injectAskToAddUser } from '../../add-user-modal';
import { RosterMember } from '../../roster-member';
import { EditUser } from './edit-user';
import { MemberUsers } from './member-users';

/** The accounts that share a membership, for managers to change. The last one can't be removed. */
@Component({
  selector: 'qz-edit-membership-users',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddingRing, EditUser, MatButton, NotAdded, ReactiveFormsModule, SendUserVerificationEmailButton],
  providers: [MemberUsers],
  template: `
    @if (me().is_activated) {
      <span class="hint narrow-only" aria-hidden="true">Add User: </span>
      <form aria-label="Add User: " (submit)="$event.preventDefault(); confirm()">
        <input
          class="plain-field"
          type="email"
          placeholder="Add Shared Users Email"
          aria-label="Add Shared Users Email"
          [formControl]="email"
        />
        <button matButton [disabled]="email.invalid">Add <qz-adding-ring [of]="additions" /></button>
        @if (email.dirty && email.invalid) {
          <small class="missing">Email is required.</small>
        }
      </form>
      <qz-not-added [of]="additions" />
    } @else {
      <qz-send-user-verification-email-button
        [showMessage]="true"
        message="You need to verify your account before you can add a user to this membership."
      />
    }
    @for (user of users(); track user.id) {
      <qz-edit-user [member]="member()" [user]="user" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 4px;
    }

    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 80px;
      gap: 4px 8px;
    }

    .missing {
      color: var(--mat-sys-error);
    }
  `,
})
export class EditMembershipUsers {
  readonly member = input.required<RosterMember>();

  private readonly ask = injectAskToAddUser();
  /**
   * Provided by this component, so the rows below share this one instance. They depend on that:
   * each row's removal must be known to the others when they work out whether another account
   * would stay.
   */
  private readonly service = inject(MemberUsers);
  private readonly toasts = inject(ToastService);

  protected readonly me = inject(CurrentUser).user;
  /**
   * Reads the record through the saver, so changes made by additions and removals show at once. A
   * record without accounts gives an empty list.
   */
  protected readonly users = computed(() => this.member().saver.record().users ?? []);
  /**
   * Being non-nullable, the control goes back to an empty string on reset, never to null, so the
   * code that reads it needs no null check.
   */
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: newAddress(),
  });

  /**
   * Joins the text field to the sending of an address. The address itself serves as the name of an
   * addition, so several of them can be told apart in messages.
   */
  protected readonly additions = new Additions({
    ...reactiveEntry(() => this.email),
    nameOf: (email) => email,
    // The toast sits in a tap on the result, so a failed request doesn't claim success.
    send: (email) =>
      this.service
        .add(this.member(), email)
        .pipe(tap(() => this.toasts.toast('You successfully added a new user to the membership!'))),
  });

  /**
   * Puts the confirmation in front of the addition: nothing is sent by submitting the form, since
   * the addition starts from this task's done step.
   */
  private readonly question = task('The account', 'added', this.ask, { done: () => this.additions.add() });

  protected confirm(): void {
    // The button is disabled for an invalid address too; this check keeps the rule for any other
    // way of submitting the form.
    if (this.email.invalid) return;
    // The flag comes from the membership as it stands now, because a new account gets the
    // privileges of the membership it joins.
    const { is_manager } = this.member().saver.record();
    this.question.run({ email: this.email.value, is_manager, member: this.member().name() });
  }
}

/*
 * Lists the accounts that share a membership and lets the person add one by its e-mail address or
 * remove one. The list and the address being typed both live in the draft; this component only
 * remembers whether the address was edited. Adding takes two steps: `add` asks for confirmation,
 * and `addEmail` changes the draft once an address comes back. Until then the typed address stays
 * where it is.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { focusFirstField } from '../../../core/fields/first-field';
import { TypedText } from '../../../core/fields/typed-text';
import { Deletes } from '../../../core/tasks/deletes';
import { newAddress } from '../../../identity/new-address';
import { VerifiedOnly } from '../../../identity/verification/verified-only';
import { injectAskToAddUser } from '../../add-user-modal';
import { MembershipDraft } from '../membership-draft';
import { ResendVerification } from './resend-verification';

/** The accounts that share a membership, on a card that is being edited. The last one can't be removed. */
@Component({
  selector: 'qz-draft-users',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, MatButton, ResendVerification, TypedText, VerifiedOnly],
  host: { role: 'group', 'aria-label': 'Users' },
  template: `
    <h3>Users:</h3>
    <qz-verified-only message="You need to verify your account before you can add a user to this membership.">
      <span class="hint narrow-only">Add User:</span>
      <form class="line" novalidate aria-label="Add User:" (submit)="$event.preventDefault(); add()">
        <div>
          <input
            #address
            class="plain-field"
            inputmode="email"
            autocapitalize="none"
            placeholder="Add Shared Users Email"
            aria-label="Add Shared Users Email"
            [qzTypedText]="draft().record().newEmail"
            (typed)="draft().edit({ newEmail: $event }); isEdited.set(true)"
          />
          @if (isEdited() && !isAddress()) {
            <small class="missing">Email is required.</small>
          }
        </div>
        <button matButton disabledInteractive [disabled]="!isAddress()">Add</button>
      </form>
    </qz-verified-only>
    @for (user of users(); track draft().lineOf(user)) {
      <div class="line" role="group" [attr.aria-label]="user.email">
        <div class="text account">
          <div>{{ user.email }}</div>
          <small class="hint">
            @if (!user.id) {
              This user will be invited to share this membership after you click SAVE below.
            } @else if (!user.is_activated) {
              <qz-resend-verification [membership]="draft().stored().id" [user]="user.id" />
            }
          </small>
        </div>
        <button
          matButton
          type="button"
          [qzDeletes]="user.email"
          [disabled]="users().length === 1"
          (click)="draft().remove('users', $index)"
        >
          Remove
        </button>
      </div>
    }
  `,
  styleUrl: './lists.scss',
  styles: `
    .account {
      align-self: center;
    }
  `,
})
export class DraftUsers {
  readonly draft = input.required<MembershipDraft>();

  private readonly ask = injectAskToAddUser();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly address = viewChild<ElementRef<HTMLInputElement>>('address');

  /**
   * Includes those added since the last save, which have no id yet. They count as well when the
   * template disables "Remove" for a single remaining user.
   */
  protected readonly users = computed(() => this.draft().entries('users'));
  /**
   * Holds back "Email is required." until someone has typed in the field.
   */
  protected readonly isEdited = signal(false);
  /**
   * Borrows a form control just to run the `newAddress` validator on the draft's text; the control
   * is thrown away and made again when the draft's record changes.
   */
  protected readonly isAddress = computed(() => new FormControl(this.draft().record().newEmail, newAddress()).valid);

  /** Asks whether to add the typed address. Gives false if there is one, since the answer is still to come. */
  add(): boolean {
    const { newEmail, is_manager } = this.draft().record();
    // An empty field leaves nothing to ask, so nothing is in the way.
    if (!newEmail) return true;
    // `is_manager` goes along because the new user gets the same rights as the membership has. An
    // address that isn't valid raises no question and gets the focus instead.
    if (this.isAddress()) this.ask({ email: newEmail, is_manager }).subscribe((email) => this.addEmail(email));
    else this.address()?.nativeElement.focus();
    // False even for a valid address: it isn't among the draft's users before the question is
    // answered, so a save at this moment would leave it out.
    return false;
  }

  /**
   * The user is added without an id. By that the template tells an invitation that is still to be
   * sent from an account that only lacks verification.
   */
  private addEmail(email: string): void {
    this.draft().add('users', { email });
    this.draft().edit({ newEmail: '' });
    // Without this, the field that was just emptied would count as edited, and could ask for an
    // address right after a successful add.
    this.isEdited.set(false);
    focusFirstField(this.element);
  }
}

/*
 * Shows a person's emergency contacts as a table and swaps the table for a set of forms while they
 * are being edited. The rows come from the ContactList that this component provides for itself,
 * and a separate ContactDraft holds what is typed for a new contact until "Add" or "Save" copies
 * it into that list. Both saving and loading replace the whole card with a busy sign, so whatever
 * must outlast them lives in signals and in the list, not in the forms. Editing ends through
 * "Cancel" or through a finished save.
 */
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { MatButton } from '@angular/material/button';
import contactEmergency from 'icons/contact_emergency.svg';
import { focusFirstField } from '../../core/fields/first-field';
import { keepFocus } from '../../core/fields/keep-focus';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { Deletes } from '../../core/tasks/deletes';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { ContactDraft } from './contact-draft';
import { ContactFields } from './contact-fields';
import { ContactList } from './contact-list';

/** Whom to call when something happens to the signed-in person. */
@Component({
  selector: 'qz-emergency-contacts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, ContactFields, Deletes, FailureList, Icon, LoadFailed, MatButton],
  providers: [ContactList],
  host: { class: 'card stack' },
  template: `
    @if (loading()) {
      <qz-busy class="hint" label="Loading">Loading...</qz-busy>
    } @else if (list.contacts.failure()) {
      <qz-load-failed what="Your emergency contacts" (again)="list.contacts.reload()" />
    } @else {
      <div class="heading">
        <h2 class="with-icon"><mat-icon [svg]="icons.contactEmergency" />Emergency Contacts</h2>
        @if (isEditing()) {
          <button matButton class="wide-only" type="button" (click)="cancel()">Cancel</button>
          <button matButton="filled" type="button" (click)="save()">Save</button>
        } @else {
          <button matButton="tonal" type="button" (click)="isEditing.set(true)">
            {{ contacts().length > 0 ? 'Edit' : 'Add' }}
          </button>
        }
      </div>
      @if (isEditing()) {
        <form class="stack" novalidate aria-labelledby="new-contact" (submit)="$event.preventDefault(); add()">
          <h3 id="new-contact">New Emergency Contact</h3>
          <qz-contact-fields #added [contact]="newContact()">
            <button matButton="tonal" [disabled]="newContact().fields.invalid">Add</button>
          </qz-contact-fields>
        </form>
        @for (contact of contacts(); track contact) {
          <div class="listed stack" role="group" [attr.aria-label]="contact.typed.name">
            <qz-contact-fields [contact]="contact">
              <button matButton type="button" [qzDeletes]="contact.typed.name" (click)="list.remove(contact)">
                Remove
              </button>
            </qz-contact-fields>
            <qz-failure-list [failure]="contact.failure()" withStatus />
          </div>
        }
      } @else {
        <table class="table">
          <thead>
            <tr>
              <th>Name</th>
              <th>Telephone</th>
              <th class="wide-only">Relationship</th>
            </tr>
          </thead>
          <tbody>
            @for (contact of contacts(); track contact) {
              <tr>
                <th scope="row">{{ contact.stored?.name }}</th>
                <td>{{ contact.stored?.telephone }}</td>
                <td class="wide-only">{{ contact.stored?.relationship }}</td>
              </tr>
            } @empty {
              <tr>
                <td class="hint" colspan="3">No Emergency Contacts</td>
              </tr>
            }
          </tbody>
        </table>
      }
    }
  `,
  styles: `
    .heading {
      flex-wrap: nowrap;
    }

    h2 {
      @media (max-width: 599px) {
        font-size: 18px;
      }
    }

    tbody > tr > * {
      overflow-wrap: anywhere;
    }

    .listed {
      padding-top: 20px;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class EmergencyContacts {
  protected readonly icons = { contactEmergency };
  protected readonly list = inject(ContactList);
  /**
   * The list's own signal and not a copy, so additions and removals show without further work
   * here.
   */
  protected readonly contacts = this.list.contacts.value;
  protected readonly isEditing = signal(false);
  /**
   * Lives outside the list, so an unfinished contact is no row of its own and isn't saved
   * unnoticed.
   */
  protected readonly newContact = signal(new ContactDraft());
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Undefined while the table shows, because the form stands in the editing branch.
   */
  private readonly newFields = viewChild<ContactFields>('added');

  /** Fails with the first contact's failure, which that contact shows. */
  private readonly saving = formTask('Your emergency contacts', 'saved', () => this.list.save(), {
    // A failed save stays in editing. The failure lists of the contacts are drawn there only, so
    // the table would hide them.
    done: () => this.isEditing.set(false),
  });
  /**
   * Counts a running save as loading. That takes the "Save" and "Remove" buttons off the screen,
   * so neither can be pressed in the meantime.
   */
  protected readonly loading = computed(() => this.list.contacts.isLoading() || this.saving.running());

  constructor() {
    // Each change between busy, forms and table destroys the element that had the focus. The
    // selector names its successor: the first input in editing, otherwise the "Edit" or "Add"
    // button, and none while loading.
    keepFocus(() => (this.loading() ? undefined : this.isEditing() ? 'input' : '.heading button'));
  }

  /**
   * Moves the typed contact into the list and empties the form for the next one.
   */
  protected add(): void {
    // After a double click, the second click comes before the button is disabled.
    if (this.newContact().fields.invalid) return;
    // The copy has to come before the reset. The draft object is used again, so without a copy the
    // list would hold the very contact that the next line empties.
    this.list.add(this.newContact().copy());
    this.newContact().fields.reset();
    // The form for a new contact precedes the listed ones, so the first field of the host is the
    // one to type in next.
    focusFirstField(this.host);
  }

  /**
   * Drops both places where changes may be: the draft and the list. If the draft stayed, its text
   * would be back at the next "Edit".
   */
  protected cancel(): void {
    this.isEditing.set(false);
    this.newContact.set(new ContactDraft());
    this.list.dropChanges();
  }

  /** Saves all contacts, also a new one for which "Add" wasn't pressed. */
  protected save(): void {
    // Three cases: a valid draft is added and saved with the rest, a partly filled one stops the
    // save and points out what is missing, and an untouched one is ignored. Both values are taken
    // before add() resets the draft.
    const { fields, isEmpty } = this.newContact();
    if (fields.valid) this.add();
    else if (!isEmpty) return this.newFields()?.tellMissing();
    // Also reached with an untouched draft, so that edits to the listed contacts alone can be
    // saved.
    this.saving.run();
  }
}

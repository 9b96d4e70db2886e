/*
 * Shows a member without letting anything be changed: e-mail addresses, birthdate, public note,
 * telephones and emergency contacts. All of it derives from the one membership that is passed in.
 * The lists join what the accounts hold with what the membership holds, as ready texts, so the
 * template needn't know where an entry comes from. The private note isn't rendered.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Membership } from '../../team/members/membership';

/** What a team's members can see of each other. */
@Component({
  selector: 'qz-member-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let membership = member();
    <section>
      <h3>Player Information</h3>
      <h4>{{ users().length > 1 ? 'Emails:' : 'Email:' }}</h4>
      <ul class="emails">
        @for (user of users(); track user.id) {
          <li>{{ user.email }}</li>
        }
      </ul>
      @if (membership.dob_string || users()[0]?.dob_string; as birthdate) {
        <h4>Birthdate:</h4>
        <p>{{ birthdate }}</p>
      }
      @if (membership.public_note?.text; as note) {
        <h4>Public Note:</h4>
        <p class="note">{{ note }}</p>
      } @else {
        <p class="hint">No Notes.</p>
      }
    </section>
    <section>
      @if (telephones().length > 0) {
        <h3>Telephones</h3>
        <ul>
          @for (telephone of telephones(); track $index) {
            <li>{{ telephone }}</li>
          }
        </ul>
      }
      @if (contacts().length > 0) {
        <h3>Emergency Contacts</h3>
        <ul>
          @for (contact of contacts(); track $index) {
            <li>{{ contact }}</li>
          }
        </ul>
      }
    </section>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 280px), 1fr));
      gap: 16px 32px;
    }

    h4 {
      margin: 12px 0 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-medium);
    }

    p,
    ul {
      margin: 4px 0 0;
      padding: 0;
      overflow-wrap: anywhere;
      list-style: none;
    }

    .emails {
      padding-inline-start: 20px;
      list-style: disc;
    }
    .note {
      white-space: pre-line;
    }

    h3 + ul + h3 {
      margin-top: 16px;
    }
  `,
})
export class MemberSummary {
  readonly member = input.required<Membership>();

  /**
   * A list that is null or missing becomes an empty one here, so neither the template nor the two
   * lists below have to check for it.
   */
  protected readonly users = computed(() => this.member().users ?? []);
  protected readonly telephones = computed(() => [
    ...this.users()
      .filter(({ telephone }) => telephone)
      .map(({ name, email, telephone }) => line(name || email, telephone)),
    ...(this.member().telephones ?? []).map(({ name, number }) => line(name, number)),
  ]);
  /**
   * The membership stands first in the array, so its contacts precede those of the accounts, and
   * each of them may have null for its list. A contact with just the name Dr. Singh becomes "Dr.
   * Singh", without a dash. Equal contacts aren't merged, which the template allows for by
   * tracking them by index.
   */
  protected readonly contacts = computed(() =>
    [this.member(), ...this.users()].flatMap(({ emergency_contacts }) =>
      (emergency_contacts ?? []).map(({ name, telephone, relationship }) => line(name, telephone, relationship)),
    ),
  );
}

/** Some entries lack a part. */
const line = (...parts: (string | undefined)[]): string => parts.filter(Boolean).join(' - ');

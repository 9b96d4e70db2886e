/*
 * Draws the form for a draft and writes what is typed or chosen back into it, without sending
 * anything. Values come from the draft's merged record, so a reload shows through where the person
 * has changed nothing. Managers get additional fields, and a coach has no jersey, positions or
 * rating. Before saving, the card calls `addTyped`, which moves entries still being typed into the
 * draft.
 */
import { CdkTextareaAutosize } from '@angular/cdk/text-field';
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild, viewChildren } from '@angular/core';
import { MatSelectModule } from '@angular/material/select';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { FormFields } from '../../core/fields/form-fields';
import { TypedText } from '../../core/fields/typed-text';
import { Loading } from '../../core/loading/loading';
import { ANY_POSITION } from '../../team/members/membership';
import { MembershipStatusValues, isCoach, isInactive } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { emergencyContacts, telephones } from '../entry-kinds';
import { positionNames } from '../position-names';
import { statusName } from '../table/roster-columns';
import { DraftEntries } from './lists/draft-entries';
import { DraftUsers } from './lists/draft-users';
import { MembershipDraft } from './membership-draft';

const { FULLTIME, SPARE, COACH, INACTIVE } = MembershipStatusValues;

/** The fields of a person's own card. They only change the draft. */
@Component({
  selector: 'qz-own-membership-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CdkTextareaAutosize,
    DraftEntries,
    DraftUsers,
    FormFields,
    Loading,
    MatSelectModule,
    MatSlideToggle,
    TypedText,
  ],
  host: { class: 'stack' },
  template: `
    @let member = draft().record();
    @if (isManager() && !isInactive(member)) {
      <mat-slide-toggle
        title="Add/Remove Player As Manager"
        [checked]="member.type === 'Managership'"
        [disabled]="!member.canResign && member.type === 'Managership'"
        (change)="draft().edit({ type: $event.checked ? 'Managership' : 'Playership' })"
      >
        MGR.
      </mat-slide-toggle>
    }
    <div class="fields">
      <mat-form-field class="name" floatLabel="always">
        <mat-label>Name</mat-label>
        <input
          matInput
          placeholder="Full Name"
          [qzTypedText]="member.player_name"
          (typed)="draft().edit({ player_name: $event })"
        />
      </mat-form-field>
      <mat-form-field>
        <mat-label>Class</mat-label>
        <mat-select [disabled]="!isManager()" [value]="+member.status" (valueChange)="draft().edit({ status: $event })">
          @for (status of classes(); track status) {
            <mat-option [value]="status">{{ statusName(status) }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
      @if (!isCoach(member)) {
        <mat-form-field floatLabel="always">
          <mat-label>Jersey</mat-label>
          <input
            matInput
            placeholder="#"
            [qzTypedText]="member.player_jersey_number"
            (typed)="draft().edit({ player_jersey_number: $event })"
          />
        </mat-form-field>
        <mat-form-field>
          <mat-label>Primary</mat-label>
          <mat-select [value]="member.primary_position" (valueChange)="draft().choosePrimary($event)">
            @for (name of primaries(); track name) {
              <mat-option [value]="name" [disabled]="name === member.secondary_position && name !== anyPosition">
                {{ name }}
              </mat-option>
            }
          </mat-select>
        </mat-form-field>
        <mat-form-field>
          <mat-label>Secondary</mat-label>
          <mat-select
            [disabled]="member.primary_position === anyPosition"
            [value]="member.secondary_position"
            (valueChange)="draft().edit({ secondary_position: $event })"
          >
            @for (name of secondaries(); track name) {
              <mat-option [value]="name" [disabled]="name === member.primary_position">{{ name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
        @if (isManager()) {
          <mat-form-field>
            <mat-label>Rating</mat-label>
            <mat-select [value]="member.rating ?? 0" (valueChange)="draft().edit({ rating: $event || null })">
              @for (rating of ratings; track rating) {
                <mat-option [value]="rating">{{ rating || '-' }}</mat-option>
              }
            </mat-select>
          </mat-form-field>
        }
      }
      <mat-form-field floatLabel="always">
        <mat-label>Birthday</mat-label>
        <input
          matInput
          placeholder="MM/DD/YYYY"
          [qzTypedText]="member.dob_string || draft().account()?.dob_string"
          (typed)="draft().typeBirthday($event)"
        />
        <mat-hint aria-live="polite">{{ member.invalidDateMessage }}</mat-hint>
      </mat-form-field>
    </div>
    @if (team.positions.failure()) {
      <qz-loading [of]="team.positions" what="The positions" />
    }
    <qz-draft-users [draft]="draft()" />
    @for (kind of entryKinds; track kind.list) {
      <qz-draft-entries [draft]="draft()" [kind]="kind" />
    }
    <mat-form-field floatLabel="always">
      <mat-label>Public Note</mat-label>
      <textarea
        matInput
        cdkTextareaAutosize
        cdkAutosizeMinRows="2"
        [qzTypedText]="member.public_note?.text"
        (typed)="draft().writeNote('public_note', $event)"
      ></textarea>
    </mat-form-field>
    @if (isManager()) {
      <mat-form-field floatLabel="always">
        <mat-label>Manager's Note</mat-label>
        <textarea
          matInput
          cdkTextareaAutosize
          cdkAutosizeMinRows="2"
          [qzTypedText]="member.private_note?.text"
          (typed)="draft().writeNote('private_note', $event)"
        ></textarea>
      </mat-form-field>
    }
  `,
  styles: `
    .fields {
      grid-template-columns: repeat(2, minmax(0, 1fr));

      @media (min-width: 960px) {
        grid-template-columns: repeat(4, minmax(0, 1fr));
      }
    }

    .name {
      grid-column: span 2;
    }

    mat-hint {
      color: var(--mat-sys-error);

      &:empty {
        display: none;
      }
    }
  `,
})
export class OwnMembershipFields {
  /**
   * The card owns the draft. These fields are destroyed whenever the picture editor or the summary
   * is shown, and the edits outlive them there.
   */
  readonly draft = input.required<MembershipDraft>();

  /**
   * Can be required because the template draws this list without a condition.
   */
  private readonly users = viewChild.required(DraftUsers);
  /**
   * One for each of `entryKinds`, in the order of the template, which is also the order in which
   * `addTyped` asks them.
   */
  private readonly entries = viewChildren(DraftEntries);

  protected readonly team = inject(TeamStore);
  /**
   * A template reaches only members of its class, so this constant and the imported functions
   * below are repeated as fields.
   */
  protected readonly anyPosition = ANY_POSITION;
  protected readonly isCoach = isCoach;
  protected readonly isInactive = isInactive;
  protected readonly statusName = statusName;
  /**
   * The signal itself, so the form follows a change of role. Has to come after `team`, because
   * fields are initialised in order.
   */
  protected readonly isManager = this.team.isManager;
  protected readonly entryKinds = [telephones, emergencyContacts];
  /**
   * 0 means no rating. It shows as "-" and is stored as null, which the template turns back into
   * 0: choosing 3 stores 3, and choosing "-" stores null.
   */
  protected readonly ratings = [0, 1, 2, 3, 4, 5];
  /**
   * Inactive is offered only to someone who may resign, by the same flag that keeps a manager's
   * toggle from being switched off. It is read from the stored record, so edits don't change the
   * choice. The select compares strictly, hence the `+` before the status in the template: a
   * status held as the text "2" still finds the option 2.
   */
  protected readonly classes = computed(() => [
    FULLTIME,
    SPARE,
    COACH,
    ...(this.draft().stored().canResign ? [INACTIVE] : []),
  ]);
  /**
   * Built from the team's positions and the stored position, not the edited one, so the options
   * don't shift while someone chooses. The template disables the name that is already the
   * secondary position, except `ANY_POSITION`: it has to stay available here, and choosing it sets
   * both positions.
   */
  protected readonly primaries = computed(() =>
    positionNames(this.team.positions.value(), this.draft().stored().primary_position),
  );
  /**
   * Works like `primaries`, but the name chosen as primary is disabled without exception. When
   * that is `ANY_POSITION`, the whole select is disabled, because the draft has set the secondary
   * position to the same.
   */
  protected readonly secondaries = computed(() =>
    positionNames(this.team.positions.value(), this.draft().stored().secondary_position),
  );

  /** Adds what was typed for the lists but not added yet. Tells whether nothing is left. */
  addTyped(): boolean {
    // `every` stops at the first list that can't add its entry, so one list at a time complains
    // and takes the person to its gap. With "Work" typed as a telephone's type and no number, the
    // telephones answer false, the emergency contacts aren't asked, and the card doesn't save.
    // Entries that earlier lists have added by then stay in the draft.
    return [this.users(), ...this.entries()].every((list) => list.add());
  }
}

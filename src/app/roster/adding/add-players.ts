/*
 * Draws the card for adding players one at a time, from a pasted list or through a team link. The
 * single and bulk ways both pass through `confirm`, which opens a dialog and lets just a yes
 * through; then the single form does its own adding, or `bulkAdd` runs. `way` tells which panel is
 * visible and `drawn` which have been shown so far. While `bulkAdd` runs, a busy sign takes the
 * panels' place.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import personAdd from 'icons/person_add.svg';
import { Observable, filter, tap } from 'rxjs';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { refusal } from '../../core/failures/failure';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { VerifiedOnly } from '../../identity/verification/verified-only';
import { NewMembership } from '../../team/members/membership-repository';
import { AddMembersModal, Invitations } from './add-members-modal';
import { Invitee, findAddresses } from './find-addresses';
import { OpenTeamLink } from './open-team-link';
import { PlayerAdditions } from './player-additions';
import { SinglePlayerForm } from './single-player-form';

type Way = 'single' | 'bulk' | 'link';

const BULK_HINT =
  'Copy and paste email addresses from Gmail, Outlook, Apple Mail, or anything other email client. ' +
  "Separate emails with commas. Follow this format to add your player's names in addition to their email: " +
  'First Last <first.last@example.com>, Robin Park <robin@example.com>';

/** Three ways to add players. What was entered in one stays there while another is shown. */
@Component({
  selector: 'qz-add-players',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FailureList,
    FormFields,
    Icon,
    MatButton,
    MatButtonToggleModule,
    OpenTeamLink,
    ReactiveFormsModule,
    SinglePlayerForm,
    VerifiedOnly,
  ],
  providers: [PlayerAdditions],
  host: {
    class: 'card stack',
    role: 'region',
    'aria-label': 'Add Players',
    '[class.ng-dirty]': 'isAdding() || bulkAdd.failure()',
  },
  template: `
    <div class="heading">
      <h2 class="with-icon"><mat-icon [svg]="icons.personAdd" />Add Players</h2>
      <mat-button-toggle-group aria-label="Way to add players" hideSingleSelectionIndicator [(value)]="way">
        <mat-button-toggle value="single">Single</mat-button-toggle>
        <mat-button-toggle value="bulk">Bulk</mat-button-toggle>
        <mat-button-toggle value="link">Link</mat-button-toggle>
      </mat-button-toggle-group>
    </div>
    @if (isAdding()) {
      <qz-busy label="Adding players">Adding...</qz-busy>
    }
    <qz-verified-only [hidden]="isAdding()" message="You need to verify your account before you can add players.">
      @if (drawn().has('single')) {
        <div class="stack" [hidden]="way() !== 'single'">
          <qz-single-player-form (entered)="confirmAdd($event)" />
        </div>
      }
      @if (drawn().has('bulk')) {
        <div class="stack" [hidden]="way() !== 'bulk'">
          <mat-form-field>
            <textarea
              matInput
              rows="7"
              spellcheck="false"
              aria-label="Email addresses"
              [placeholder]="bulkHint"
              [formControl]="bulkList"
            ></textarea>
          </mat-form-field>
          <div class="actions">
            <button matButton="filled" type="button" (click)="confirmBulk()">Add Players</button>
          </div>
        </div>
      }
      <qz-open-team-link [hidden]="way() !== 'link'" />
    </qz-verified-only>
    <qz-failure-list [failure]="bulkAdd.failure()" />
  `,
  styles: `
    qz-busy {
      justify-content: center;
      padding: 24px;
    }
  `,
})
export class AddPlayers {
  private readonly additions = inject(PlayerAdditions);
  private readonly openDialog = injectOpenDialog();
  /**
   * The form exists only once `drawn` holds 'single', and reading this earlier throws.
   * `confirmAdd` can read it because that form's own event calls it.
   */
  private readonly singleForm = viewChild.required(SinglePlayerForm);

  protected readonly icons = { personAdd };
  protected readonly bulkHint = BULK_HINT;
  protected readonly way = signal<Way>('link');
  /**
   * Collects the ways shown so far: it starts with 'link', holds 'link' and 'single' after a
   * switch to Single, and keeps both after a switch back. A form is thus created when first shown
   * and merely hidden later, which preserves its input.
   */
  protected readonly drawn = linkedSignal<Way, ReadonlySet<Way>>({
    source: this.way,
    // Builds a new set, because signals compare by identity and the same set, changed in place,
    // would not update the template. On the first run `before` is undefined, which gives an empty
    // set to add to.
    computation: (way, before) => new Set(before?.value).add(way),
  });
  /**
   * `nonNullable` makes `reset` return to the empty string and not to null, so the value stays a
   * string for `findAddresses`.
   */
  protected readonly bulkList = new FormControl('', { nonNullable: true });

  /**
   * Takes the unusable text along so that it is reported together with the addresses that could
   * not be added.
   */
  protected readonly bulkAdd = formTask('The players', 'added', (invitees: Invitee[], unusable: string[]) =>
    this.additions.addBulkMembers(invitees).pipe(
      tap((failed) => {
        const notAdded = [...unusable, ...failed];
        if (notAdded.length > 0) throw refusal(`Failed to add players: ${notAdded.join(', ')}`);
      }),
    ),
  );
  protected readonly isAdding = this.bulkAdd.running;

  protected confirmAdd(member: NewMembership): void {
    const invited = [`${member.player_name} - [${member.user.email}]`];
    // `member` serves the dialog alone; after a yes, the form's own `additions` does the adding.
    this.confirm({ action: 'Add Player', invited }).subscribe(() => this.singleForm().additions.add());
  }

  protected confirmBulk(): void {
    const { invitees, unusable } = findAddresses(this.bulkList.value);
    this.confirm({ action: 'Add Players', invited: invitees.map(({ email }) => email), unusable }).subscribe(() => {
      // The field is emptied only after a yes, so a cancelled list can still be corrected. Both
      // lists were read before the dialog opened and are not affected.
      this.bulkList.reset();
      this.bulkAdd.run(invitees, unusable);
    });
  }

  /**
   * Emits on a yes only. `autoFocus` looks for the attribute that the dialog sets for 'Add
   * Player'.
   */
  private confirm(data: Invitations): Observable<unknown> {
    return this.openDialog(AddMembersModal, {
      data,
      closedBy: [],
      autoFocus: '[cdkFocusInitial]',
      size: 'full-screen-when-narrow',
      width: '560px',
    })
      .beforeClosed()
      .pipe(filter(Boolean));
  }
}

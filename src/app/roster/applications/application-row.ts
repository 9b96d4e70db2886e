/*
 * Shows one application as an editable table row and sends the manager's decision on it. The
 * stored application feeds a draft, the fields write their corrections into that draft, and a
 * decision goes through a confirming dialog before the draft is sent. While the request runs, a
 * busy sign replaces the fields and buttons, so the draft can't change and no second answer can be
 * started. The parent learns the outcome through one of two outputs and is left to update the
 * list. The host is a table body because the applicant's note takes a second row.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import checkCircle from 'icons/check_circle.svg';
import doNotDisturbOn from 'icons/do_not_disturb_on.svg';
import info from 'icons/info.svg';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { TypedText } from '../../core/fields/typed-text';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { same } from '../../core/saving/differences';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { PendingMembership } from '../../discovery/team-application-repository';
import { ANY_POSITION } from '../../team/members/membership';
import { ApplicationResponse } from '../../team/members/membership-repository';
import { MembershipStatusValues } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { positionNames } from '../position-names';
import { Applicant, applicantOf, withPrimary } from './applicant';
import { ApplicationAnswers } from './application-answers';
import { PendingMembershipModal } from './pending-membership-modal';

type Response = ApplicationResponse['response'];

/** An application to correct and answer, and below it what the applicant wrote. */
@Component({
  selector: 'tbody[qzApplicationRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, MatTooltip, TypedText],
  host: { '[class.ng-dirty]': 'isCorrected()' },
  template: `
    @let person = applicant();
    @if (answering.running()) {
      <tr>
        <td colspan="6" class="busy"><qz-busy /></td>
      </tr>
    } @else {
      <tr [attr.aria-label]="application().name" [class.with-note]="showsNote()">
        <th scope="row">
          <input
            class="plain-field"
            aria-label="Name"
            placeholder="Full Name"
            [qzTypedText]="person.name"
            (typed)="correct({ name: $event })"
          />
        </th>
        <td data-label="Email" class="email">{{ email() }}</td>
        <td data-label="Jersey">
          <input
            class="plain-field"
            aria-label="Jersey"
            placeholder="#"
            [qzTypedText]="person.jersey"
            (typed)="correct({ jersey: $event })"
          />
        </td>
        <td data-label="Class">
          <select #status class="plain-field" aria-label="Class" (change)="correct({ status: +status.value })">
            @for (one of classes; track one.value) {
              <option [value]="one.value" [selected]="one.value === person.status">{{ one.name }}</option>
            }
          </select>
        </td>
        <td [attr.data-label]="hasPositions() ? 'Primary' : null">
          @if (hasPositions()) {
            <select #primary class="plain-field" aria-label="Primary" (change)="choosePrimary(primary.value)">
              @if (!person.primaryPosition) {
                <option selected disabled hidden></option>
              }
              @for (one of positions(); track one) {
                <option [value]="one" [selected]="one === person.primaryPosition" [disabled]="isSecondary(one)">
                  {{ one }}
                </option>
              }
            </select>
          }
        </td>
        <td class="tight buttons">
          @if (application().message) {
            <button
              class="plain-icon"
              aria-label="Player Note"
              matTooltip="Player Note"
              [attr.aria-expanded]="showsNote()"
              (click)="showsNote.set(!showsNote())"
            >
              <mat-icon [svg]="icons.info" />
            </button>
          }
          <button class="plain-icon approve" aria-label="Approve" matTooltip="Approve" (click)="prompt('add')">
            <mat-icon [svg]="icons.checkCircle" />
          </button>
          <button class="plain-icon reject" aria-label="Reject" matTooltip="Reject" (click)="prompt('reject')">
            <mat-icon [svg]="icons.doNotDisturbOn" />
          </button>
        </td>
      </tr>
      @if (showsNote()) {
        <tr>
          <td colspan="6">
            <blockquote>
              <b>{{ person.name }} wrote:</b>
              <p>{{ application().message }}</p>
            </blockquote>
          </td>
        </tr>
      }
    }
  `,
  styleUrl: './application-row.scss',
})
export class ApplicationRow {
  /**
   * The alias equals the attribute in the selector, so one binding both picks the component and
   * hands it the application.
   */
  readonly application = input.required<PendingMembership>({ alias: 'qzApplicationRow' });
  readonly answered = output();
  /** The request failed. The answer may have been stored anyway, or another manager has already answered. */
  readonly failed = output();

  private readonly answers = inject(ApplicationAnswers);
  private readonly openDialog = injectOpenDialog();
  /**
   * Holds the signal and not its present value, so positions that arrive later still show up.
   */
  private readonly teamPositions = inject(TeamStore).positions.value;
  private readonly toasts = inject(ToastService);

  protected readonly icons = { checkCircle, doNotDisturbOn, info };
  protected readonly classes = [
    { value: MembershipStatusValues.FULLTIME, name: 'Full-Time' },
    { value: MembershipStatusValues.SPARE, name: 'Spare' },
    { value: MembershipStatusValues.COACH, name: 'Coach' },
  ];
  /** Compared by value, so that reading the list again doesn't undo corrections. */
  private readonly stored = computed(this.application, { equal: same });
  /**
   * A draft that can be written to and starts over only when the stored application really
   * changes. If the manager has typed "Julia" and the list is read again with the same content,
   * "Julia" stays; if the application itself now differs, the corrections give way to it.
   */
  protected readonly applicant = linkedSignal(() => applicantOf(this.stored()));
  /**
   * Compared by value with a fresh draft, so putting a field back to what was stored makes the row
   * count as uncorrected again. The host shows the state as the class ng-dirty.
   */
  protected readonly isCorrected = computed(() => !same(this.applicant(), applicantOf(this.stored())));
  protected readonly email = computed(() => this.application().user?.email);
  protected readonly showsNote = signal(false);
  /**
   * Without team positions the select is left out, but its cell stays so that the columns still
   * line up.
   */
  protected readonly hasPositions = computed(() => this.teamPositions().length > 0);
  protected readonly positions = computed(() => positionNames(this.teamPositions(), this.applicant().primaryPosition));

  /**
   * Application and draft are read when the task runs, so the request carries the corrections as
   * they stand after the dialog. The draft lives in the component and not in the fields, so it
   * survives their removal during the request and is there again after a failure.
   */
  protected readonly answering = task(
    (_) => `Your answer to ${this.applicant().name}`,
    'saved',
    (response: Response) => this.answers.send(this.application(), this.applicant(), response),
    {
      done: () => this.answered.emit(),
      // The manager is asked to try again, and the parent is told as well, because the list on
      // screen may no longer match what is stored.
      tells: () => {
        this.toasts.toast('There was a problem with your pending player request. Please try again.');
        this.failed.emit();
      },
    },
  );

  /**
   * Disables the applicant's secondary position in the primary list: with Goalie second, Goalie
   * can't be chosen as primary too. Any position is exempt, since it may stand in both places.
   */
  protected isSecondary(position: string): boolean {
    return position !== ANY_POSITION && position === this.applicant().secondaryPosition;
  }

  /**
   * Builds a new object, because a signal doesn't notify when the same one is set again. The
   * primary position goes through choosePrimary instead, since the secondary may have to change
   * with it.
   */
  protected correct(changes: Partial<Applicant>): void {
    this.applicant.update((applicant) => ({ ...applicant, ...changes }));
  }

  /**
   * From Wing with Goalie second, choosing any position also clears Goalie, while choosing another
   * particular position keeps it.
   */
  protected choosePrimary(position: string): void {
    this.applicant.update((applicant) => withPrimary(applicant, position));
  }

  /**
   * The dialog names the person as corrected. Its result is true only on confirmation; closing it
   * otherwise gives a falsy result and nothing is sent. Listening before the close starts the
   * request without waiting for the closing animation.
   */
  protected prompt(response: Response): void {
    const data = { response, name: this.applicant().name };
    this.openDialog(PendingMembershipModal, { data, closedBy: [], size: 'full-screen-when-narrow' })
      .beforeClosed()
      .subscribe((isConfirmed) => isConfirmed && this.answering.run(response));
  }
}

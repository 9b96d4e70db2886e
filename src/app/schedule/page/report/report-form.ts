/*
 * Lets a manager edit score, stars and summary and send the report, while EventReport does the
 * loading, saving and sending. A pick goes to pickStar() and comes back through chosenAs(), and
 * the text is bound to the saver in written. A part that failed before it was ever known shows a
 * button to load it again and stays disabled. When the document becomes visible again, everything
 * is refreshed, since others may have changed it meanwhile.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { FormFields } from '../../../core/fields/form-fields';
import { SelectByTab } from '../../../core/fields/select-by-tab';
import { Busy } from '../../../core/loading/busy';
import { LoadFailed } from '../../../core/loading/load-failed';
import { NotSaved } from '../../../core/saved-fields/not-saved';
import { SavedText } from '../../../core/saved-fields/saved-text';
import { SettledChoice } from '../../../core/saved-fields/settled-choice';
import { Tells } from '../../../core/telling/tells';
import { readable } from '../../../core/text/readable';
import { CurrentUser } from '../../../identity/current-user';
import { SendUserVerificationEmailButton } from '../../../identity/verification/send-verification-email-button';
import { StarType, starNames, starTypes } from '../../../team/events/stars';
import { EventStore } from '../event-store';
import { EventReport } from './event-report';
import { ScoreFields } from './score-fields';

/** A manager's side of the report. What could not be loaded can't be edited, so nothing is stored over it. */
@Component({
  selector: 'qz-report-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FormFields,
    LoadFailed,
    MatButton,
    NotSaved,
    SavedText,
    ScoreFields,
    SelectByTab,
    SendUserVerificationEmailButton,
    SettledChoice,
    Tells,
  ],
  host: { class: 'stack', '(document:visibilitychange)': "page.visibilityState === 'visible' && report.refresh()" },
  template: `
    <qz-score-fields />
    @if (report.stars.failure() && !report.stars.isKnown()) {
      <qz-load-failed what="The stars" (again)="report.stars.reload()" />
    }
    @if (candidates.failure()) {
      <qz-load-failed what="The players" (again)="candidates.reload()" />
    }
    <div class="fields">
      @for (type of starTypes; track type) {
        @let chosen = chosenAs(type);
        <mat-form-field floatLabel="always">
          <mat-label>{{ starNames[type] }}</mat-label>
          <select
            matNativeControl
            #choice
            [disabled]="!canPick()"
            (qzSettledChoice)="report.pickStar(type, +choice.value)"
          >
            @if (!chosen) {
              <option selected disabled hidden></option>
            }
            @for (member of candidates.value(); track member.id) {
              <option [value]="member.id" [selected]="member === chosen">{{ member.player_name || 'N/A' }}</option>
            }
          </select>
        </mat-form-field>
      }
    </div>
    @if (report.summary.failure() && !report.summary.isKnown()) {
      <qz-load-failed what="The summary" (again)="report.summary.reload()" />
    }
    <div class="stack">
      <mat-form-field floatLabel="always">
        <mat-label>Event Summary</mat-label>
        <textarea
          matInput
          rows="5"
          field="summary"
          [qzSavedText]="written.saver"
          [disabled]="!report.summary.isKnown()"
          qzSelectByTab
        ></textarea>
      </mat-form-field>
      @let refusal = written.saver.refusal();
      @if (refusal && written.isUndecided()) {
        <div class="notice">
          <span [qzTells]="refusal">The summary was changed meanwhile, so yours is not saved.</span> It now says:
          <blockquote>{{ readable(written.saver.stored().summary) }}</blockquote>
          <button matButton="tonal" (click)="written.saver.discard()">Keep this one</button>
          <button matButton (click)="written.replaceOther()">Replace it with mine</button>
        </div>
      } @else {
        <qz-not-saved [saver]="written.saver" />
      }
    </div>
    @if (!user().is_activated) {
      <qz-send-user-verification-email-button
        message="You need to verify your account before you can send the post event report."
        [showMessage]="true"
      />
    }
    <div class="heading">
      <span class="hint">*Stars and summary save automatically</span>
      @if (report.isBusy()) {
        <qz-busy />
      }
      @if (user().is_activated && !store.event().was_post_event_summary_sent) {
        @let why = report.failure()?.message;
        <!-- The reason also stops the second half of a double click, which would send what nobody has read yet. -->
        <button matButton="filled" [attr.aria-description]="why" [disabled]="!canSend()" (click)="report.sending.run()">
          Send To Team
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      gap: 20px;
      padding-top: 8px;
    }

    .fields {
      padding-top: 24px;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    blockquote {
      margin: 8px 0;
      font-weight: 500;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class ReportForm {
  protected readonly report = inject(EventReport);
  /**
   * A refused text has two outcomes below the field. If isUndecided() holds, the stored text is
   * quoted with a button for either choice; other refusals are just listed by qz-not-saved.
   * Testing refusal() alone would offer a choice after a mere network failure.
   */
  protected readonly written = this.report.written;
  protected readonly store = inject(EventStore);
  protected readonly user = inject(CurrentUser).user;
  /**
   * The host listener reads visibilityState from it, as a template can reach members of the class
   * but no globals. Only 'visible' refreshes; hiding the page is no reason to read.
   */
  protected readonly page = inject(DOCUMENT);

  protected readonly readable = readable;
  protected readonly starTypes = starTypes;
  protected readonly starNames = starNames;
  /**
   * The options and chosenAs() go through value() even while the members load or have failed, so
   * it has to be a list at that time too.
   */
  protected readonly candidates = this.store.members;
  /**
   * Both are needed: without the members there is nothing to pick, and without the stars a pick
   * could go over an award that nobody here has seen. If the stars fail with a 404, the three
   * fields stay disabled even with the members loaded.
   */
  protected readonly canPick = computed(() => this.report.stars.isKnown() && this.candidates.isKnown());
  /**
   * Three things hold the button back: a part that is not known, a sending that still runs, and a
   * summary with an open choice between two texts. A failed save does not, so that pressing again
   * can retry it.
   */
  protected readonly canSend = computed(
    () => this.report.isKnown() && !this.report.sending.running() && !this.written.isUndecided(),
  );

  /** Undefined also when the star went to someone who has left the team. */
  protected chosenAs(type: StarType) {
    // Both ids are turned into numbers, so '2' and 2 are the same member. Without an award,
    // undefined becomes NaN, which equals no id, and the select shows its empty option.
    const memberId = Number(this.report.memberOf(type));
    return this.candidates.value().find(({ id }) => Number(id) === memberId);
  }
}

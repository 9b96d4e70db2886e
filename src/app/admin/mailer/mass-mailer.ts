/*
 * Lets an administrator write an e-mail, choose its recipients, and send it or export the
 * recipients as CSV. The filter, texts and picture paths live in signals and a form here, and the
 * child components change them through two-way bindings. submit() checks the input and starts the
 * sending task, whose send() waits for pictures, counts the recipients and only then posts. Both
 * sending and exporting end in outcomeOf(), which also refreshes the recent mailings. As a
 * repeated e-mail could reach everybody twice, a request without a clear end is kept apart from a
 * failed one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChildren } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { Observable, defer, firstValueFrom } from 'rxjs';
import { failureOf } from '../../core/failures/failure';
import { FormFields } from '../../core/fields/form-fields';
import { Busy } from '../../core/loading/busy';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { task } from '../../core/tasks/task';
import { MailPicture } from './mail-picture';
import { MailerRepository } from './mailer-repository';
import { Email, Mailing, RecipientFilter } from './mailing';
import { RecentMailings } from './recent-mailings';
import { RecipientFilterFields } from './recipient-filter-fields';
import { RichTextEditor } from './rich-text-editor';

/**
 * "unclear" means that the server may have done the work although no usable answer came. The page
 * then points to the recent mailings instead of inviting another try.
 */
type Outcome = 'success' | 'failure' | 'unclear';

@Component({
  selector: 'qz-mass-mailer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FormFields,
    Loading,
    MailPicture,
    MatButton,
    ReactiveFormsModule,
    RecentMailings,
    RecipientFilterFields,
    RichTextEditor,
  ],
  host: { class: 'stack' },
  template: `
    <section class="card stack" aria-label="Recipients">
      <div class="heading">
        <h2>Recipients</h2>
        <button matButton="outlined" disabledInteractive [disabled]="emailProgress()" (click)="exportCSV()">
          Export CSV
        </button>
      </div>
      <qz-recipient-filter-fields [(queryData)]="queryData" [inert]="sending.running()" />
      @if (exporting.running()) {
        <qz-busy label="Exporting">Creating the CSV file...</qz-busy>
      }
      @switch (csvOutcome()) {
        @case ('success') {
          <p class="notice good" role="status">The CSV file was created.</p>
        }
        @case ('failure') {
          <p class="failures" role="alert">The CSV file could not be created.</p>
        }
        @case ('unclear') {
          <p class="notice" role="alert">The CSV file may still be created: it will stand in Recent Mailings.</p>
        }
      }
    </section>

    <section class="card stack" aria-label="Email">
      <h2>Email</h2>
      <!-- No form element: Enter in the subject must not write to everybody. -->
      <!-- No autocomplete: after "Back" the browser would show the former text, which nothing else knows. -->
      <div class="stack" [formGroup]="emailForm" [inert]="sending.running()">
        <mat-form-field>
          <mat-label>Subject</mat-label>
          <input matInput formControlName="subject" required autocomplete="off" />
        </mat-form-field>
        <qz-rich-text-editor label="Body" [(content)]="content" />
        <mat-form-field>
          <mat-label>Second body</mat-label>
          <textarea matInput formControlName="content2" rows="3" autocomplete="off"></textarea>
        </mat-form-field>
        <div class="fields">
          <qz-mail-picture name="Banner Picture" [(path)]="bannerImgPath" />
          <qz-mail-picture name="Body Picture" [(path)]="bodyImgPath" />
        </div>
      </div>
      @switch (emailOutcome()) {
        @case ('success') {
          <p class="notice good" role="status">The email was sent.</p>
        }
        @case ('failure') {
          <p class="failures" role="alert">The email could not be sent.</p>
        }
        @case ('to nobody') {
          <p class="failures" role="alert">No user matches, so the email was not sent.</p>
        }
        @case ('unclear') {
          <p class="notice" role="alert">
            The email may have been sent. Please look for it in Recent Mailings before you send it again.
          </p>
        }
      }
      <div class="actions">
        @if (sending.running()) {
          <qz-busy label="Sending">Sending...</qz-busy>
        }
        <button matButton="filled" disabledInteractive [disabled]="emailProgress()" (click)="submit()">
          Send Email
        </button>
      </div>
    </section>

    <section class="card stack" aria-label="Recent Mailings">
      <div class="heading">
        <h2>Recent Mailings</h2>
        @if (emailOutcome() === 'unclear' || csvOutcome() === 'unclear') {
          <button matButton="outlined" (click)="recentEmails.reload()">Check again</button>
        }
      </div>
      <qz-loading [of]="recentEmails" what="The recent mailings" [isEmpty]="recentEmails.value().length === 0">
        No mailings yet.
      </qz-loading>
      @if (recentEmails.value().length > 0) {
        <qz-recent-mailings [mailings]="recentEmails.value()" />
      }
    </section>
  `,
})
export class MassMailer {
  private readonly repository = inject(MailerRepository);
  private readonly question = inject(LeaveQuestion);
  private readonly pictures = viewChildren(MailPicture);

  /**
   * Null until a filter is chosen. Sending and exporting turn null into {}, which matches
   * everybody too.
   */
  protected readonly queryData = signal<RecipientFilter | null>(null);
  protected readonly emailForm = inject(NonNullableFormBuilder).group({ subject: '', content2: '' });
  protected readonly content = signal('');
  protected readonly bannerImgPath = signal('');
  protected readonly bodyImgPath = signal('');

  protected readonly recentEmails = readList(() => this.repository.recentEmails());

  /**
   * Undefined shows no message: nothing was tried yet, or a new try is running.
   */
  protected readonly emailOutcome = signal<Outcome | 'to nobody' | undefined>(undefined);
  protected readonly csvOutcome = signal<Outcome | undefined>(undefined);
  /**
   * defer() starts send() when the stream is subscribed to, so that the question about leaving the
   * page covers the whole sending, with its uploads and count. Whatever send() throws shows as
   * "failure".
   */
  protected readonly sending = task('The email', 'sent', () => this.question.during(defer(() => this.send())), {
    done: (outcome) => this.emailOutcome.set(outcome),
    tells: () => this.emailOutcome.set('failure'),
  });
  protected readonly exporting = task(
    'The CSV file',
    'created',
    () => this.outcomeOf(this.repository.exportCSV(this.queryData() ?? {})),
    { done: (outcome) => this.csvOutcome.set(outcome), tells: () => this.csvOutcome.set('failure') },
  );
  /**
   * One lock for both tasks: no export starts during a sending, and no sending during an export.
   */
  protected readonly emailProgress = computed(() => this.sending.running() || this.exporting.running());

  protected submit(): void {
    // The buttons are only disabled interactively, so a click can still arrive here. Without this
    // line, a double click could send twice.
    if (this.emailProgress()) return;
    const { subject, content } = this.email();
    if (!subject.trim() || !wordsOf(content)) return alert('Please Fill Out Email');
    // Read before the outcome is cleared below. If the user declines, "unclear" stays, and the
    // next press asks again.
    const wasUnclear = this.emailOutcome() === 'unclear';
    if (wasUnclear && !confirm('Your last email may have reached everybody already. Send this one too?')) return;
    this.emailOutcome.set(undefined);
    this.sending.run();
  }

  protected exportCSV(): void {
    if (this.emailProgress()) return;
    this.csvOutcome.set(undefined);
    this.exporting.run();
  }

  /**
   * Reads the form as it is at the moment of the call. An empty path of the body picture becomes
   * false, while the banner's stays an empty text.
   */
  private email(): Email {
    return {
      ...this.emailForm.getRawValue(),
      content: this.content(),
      bannerImgPath: this.bannerImgPath(),
      bodyImgPath: this.bodyImgPath() || false,
    };
  }

  /**
   * Gives "to nobody" without posting the e-mail if the filter matches no one. An error in the
   * upload or the count is thrown on as a failure even if that request's own end is unclear, since
   * the e-mail itself was not posted by then.
   */
  private async send(): Promise<Outcome | 'to nobody'> {
    const filter = this.queryData() ?? {};
    // This must come before email() is called, because an upload sets its picture's path only when
    // it ends. If one fails, nothing is sent.
    await Promise.all(this.pictures().map((picture) => picture.uploaded()));
    // Counted afresh, as the number on the page may be old or may have failed to load.
    if ((await firstValueFrom(this.repository.count(filter))) === 0) return 'to nobody';
    const outcome = await this.outcomeOf(this.repository.send(this.email(), filter));
    if (outcome === 'success') {
      // The form returns to empty texts. The filter stays, and after any other outcome the e-mail
      // does too, for another try.
      this.emailForm.reset();
      for (const text of [this.content, this.bannerImgPath, this.bodyImgPath]) text.set('');
    }
    return outcome;
  }

  /** Says how a request ended. If that isn't clear, the list of mailings is read again, which may show it. */
  private async outcomeOf(request: Observable<Mailing[]>): Promise<Outcome> {
    try {
      const mailings = await firstValueFrom(request);
      // The answer is itself the list of mailings, so it replaces the one shown.
      this.recentEmails.update(() => mailings);
      // If the list was never loaded, the update above did nothing.
      if (this.recentEmails.failure()) this.recentEmails.reload();
      return 'success';
    } catch (thrown) {
      // A request that was refused or never left did nothing, so it goes on to the task, which
      // reports a failure.
      if (failureOf(thrown).kind !== 'unclear') throw thrown;
      this.recentEmails.reload();
      return 'unclear';
    }
  }
}

/**
 * Gives the text without its markup: "<p>&nbsp;</p><hr>" gives an empty one, as trim() also
 * removes spaces that don't break. A body with nothing but a picture is empty too.
 */
const wordsOf = (markup: string) => new DOMParser().parseFromString(markup, 'text/html').body.textContent.trim();

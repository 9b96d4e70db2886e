import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChildren } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { Observable, firstValueFrom } from 'rxjs';
import { FormFields } from '../../core/fields/form-fields';
import { Busy } from '../../core/loading/busy';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { task } from '../../core/tasks/task';
import { MailPicture } from './mail-picture';
import { MailerRepository } from './mailer-repository';
import { Email, Mailing, RecipientFilter } from './mailing';
import { RecentMailings } from './recent-mailings';
import { RecipientFilterFields } from './recipient-filter-fields';
import { RichTextEditor } from './rich-text-editor';

type Progress = 'emailSendingText' | 'emailSuccess' | 'emailFailure' | 'csvCreate' | 'csvSuccess' | 'csvFailure';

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
      @switch (progress()) {
        @case ('csvCreate') {
          <qz-busy label="Exporting">Creating the CSV file...</qz-busy>
        }
        @case ('csvSuccess') {
          <p class="notice good" role="status">The CSV file was created.</p>
        }
        @case ('csvFailure') {
          <p class="failures" role="alert">The CSV file could not be created.</p>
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
      @switch (progress()) {
        @case ('emailSuccess') {
          <p class="notice good" role="status">The email was sent.</p>
        }
        @case ('emailFailure') {
          <p class="failures" role="alert">The email could not be sent.</p>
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
      <h2>Recent Mailings</h2>
      @if (recentEmails().length > 0) {
        <qz-recent-mailings [mailings]="recentEmails()" />
      } @else {
        <qz-loading [of]="atStart" what="The recent mailings" [isEmpty]="true">No mailings yet.</qz-loading>
      }
    </section>
  `,
})
export class MassMailer {
  private readonly repository = inject(MailerRepository);
  private readonly pictures = viewChildren(MailPicture);

  protected readonly queryData = signal<RecipientFilter | null>(null);
  protected readonly emailForm = inject(NonNullableFormBuilder).group({ subject: '', content2: '' });
  protected readonly content = signal('');
  protected readonly bannerImgPath = signal('');
  protected readonly bodyImgPath = signal('');

  protected readonly atStart = read({ stream: () => this.repository.recentEmails() });
  private readonly refreshed = signal<Mailing[] | undefined>(undefined);
  protected readonly recentEmails = computed(() => this.refreshed() ?? this.atStart.value() ?? []);

  /** How far the latest send or export has come. */
  protected readonly progress = signal<Progress | undefined>(undefined);
  protected readonly sending = task(() => this.send(), {
    done: () => this.progress.set('emailSuccess'),
    failed: () => this.progress.set('emailFailure'),
  });
  private readonly exporting = task(() => this.refreshBy(this.repository.exportCSV(this.queryData() ?? {})), {
    done: () => this.progress.set('csvSuccess'),
    failed: () => this.progress.set('csvFailure'),
  });
  protected readonly emailProgress = computed(() => this.sending.running() || this.exporting.running());

  protected submit(): void {
    if (this.emailProgress()) return;
    const { subject, content } = this.email();
    if (!subject.trim() || !content) return alert('Please Fill Out Email');
    this.progress.set('emailSendingText');
    this.sending.run();
  }

  protected exportCSV(): void {
    if (this.emailProgress()) return;
    this.progress.set('csvCreate');
    this.exporting.run();
  }

  private email(): Email {
    return {
      ...this.emailForm.getRawValue(),
      content: this.content(),
      bannerImgPath: this.bannerImgPath(),
      bodyImgPath: this.bodyImgPath() || false,
    };
  }

  private async send(): Promise<void> {
    await Promise.all(this.pictures().map((picture) => picture.uploaded()));
    await this.refreshBy(this.repository.send(this.email(), this.queryData() ?? {}));
    this.emailForm.reset();
    for (const text of [this.content, this.bannerImgPath, this.bodyImgPath]) text.set('');
  }

  private async refreshBy(request: Observable<Mailing[]>): Promise<void> {
    this.refreshed.set(await firstValueFrom(request));
  }
}

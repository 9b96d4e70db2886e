/*
 * Lets the user choose, see and remove one picture of an e-mail. Choosing a file runs the upload,
 * and the path that the server answers goes into the two-way bound path, which the parent reads
 * when it builds the e-mail. Before that, the parent awaits uploaded(), so that a picture still
 * under way isn't left out.
 */
import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { firstValueFrom, tap } from 'rxjs';
import { FileChosen } from '../../core/fields/file-chosen';
import { Busy } from '../../core/loading/busy';
import { formTask } from '../../core/tasks/task';
import { Tells } from '../../core/telling/tells';
import { MailerRepository } from './mailer-repository';

/** One of an e-mail's pictures. It is uploaded as soon as it is chosen. */
@Component({
  selector: 'qz-mail-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FileChosen, MatButton, Tells],
  host: { class: 'stack' },
  template: `
    <div class="row">
      <input #chooser hidden type="file" accept="image/*" (qzFileChosen)="upload.run($event)" />
      <button matButton="outlined" [disabled]="upload.running()" (click)="chooser.click()">Upload {{ name() }}</button>
      @if (upload.running()) {
        <qz-busy label="Uploading" />
      } @else if (path()) {
        <button matButton [attr.aria-label]="'Remove ' + name()" (click)="path.set('')">Remove</button>
      }
    </div>
    @if (upload.failure(); as failure) {
      <p class="failures" [qzTells]="failure">The picture could not be uploaded.</p>
    }
    @if (path()) {
      <img [src]="path()" [alt]="name()" />
    }
  `,
  styles: `
    img {
      align-self: start;
      max-width: 100%;
      max-height: 120px;
      border-radius: 8px;
    }
  `,
})
export class MailPicture {
  readonly name = input.required<string>();
  readonly path = model.required<string>();

  private readonly repository = inject(MailerRepository);
  /**
   * The promise of the last upload that was started, kept so that uploaded() can wait for the same
   * request instead of sending another.
   */
  private latest: Promise<string> | undefined;

  protected readonly upload = formTask(
    (_: File) => `The ${this.name()}`,
    'uploaded',
    (picture: File) => {
      // The path is set within the stream, so it is there before the promise resolves for whoever
      // waits.
      this.latest = firstValueFrom(this.repository.upload(picture).pipe(tap((path) => this.path.set(path))));
      return this.latest;
    },
  );

  /** Resolves when a running upload has ended, and fails if that fails. */
  async uploaded(): Promise<void> {
    // An upload that failed earlier is no longer running, so it doesn't hold up a later e-mail.
    if (this.upload.running()) await this.latest;
  }
}

import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { catchError, firstValueFrom, tap, throwError } from 'rxjs';
import { FileChosen } from '../../core/fields/file-chosen';
import { Busy } from '../../core/loading/busy';
import { FailureList } from '../../core/requests/failure-list';
import { formTask } from '../../core/tasks/task';
import { MailerRepository } from './mailer-repository';

/** One of an e-mail's pictures. It is uploaded as soon as it is chosen. */
@Component({
  selector: 'qz-mail-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, FileChosen, MatButton],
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
    <qz-failure-list [failure]="upload.failure()" />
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
  private latest: Promise<string> | undefined;

  protected readonly upload = formTask((picture: File) => {
    const uploaded = this.repository.upload(picture).pipe(
      tap((path) => this.path.set(path)),
      catchError(() => throwError(() => ['The picture could not be uploaded.'])),
    );
    this.latest = firstValueFrom(uploaded);
    return this.latest;
  });

  /** Resolves when a running upload has ended, and fails if that fails. */
  async uploaded(): Promise<void> {
    if (this.upload.running()) await this.latest;
  }
}

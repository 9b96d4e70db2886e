import { Injectable, inject, signal } from '@angular/core';
import { Observable, catchError, of, tap, throwError } from 'rxjs';
import { ApplicationEvents } from '../../core/events/application-events';
import { refusal } from '../../core/failures/failure';
import { pngFile } from '../../core/pictures/png-file';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamRecords } from '../team-records';
import { TeamRepository } from '../team-repository';

/** The picture that someone has chosen as a team's banner. For a new team it waits until the team is stored. */
@Injectable()
export class TeamBanner {
  private readonly records = inject(TeamRecords);
  private readonly repository = inject(TeamRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);

  /** The whole picture, as it was chosen. */
  readonly picture = signal('');
  /** The part of it that is to become the banner. */
  readonly cropped = signal('');
  /** The cropper is still working on a new picture. */
  readonly isLoading = signal(false);

  choose(picture: string): void {
    if (picture === this.picture()) return;
    this.picture.set(picture);
    this.isLoading.set(true);
  }

  crop(part: string): void {
    this.cropped.set(part);
    this.isLoading.set(false);
  }

  /** Does nothing while no picture is chosen. */
  save(): Observable<unknown> {
    const { token } = this.records.team();
    const file = pngFile(this.cropped());
    if (!file || !token) return of(undefined);
    return this.repository.uploadBanner(file, token).pipe(
      tap(({ banner }) => {
        this.takeOver(token, banner);
        this.toasts.toast('You have successfully updated your team banner!');
      }),
      catchError(() => throwError(() => refusal('Could not upload team banner.'))),
    );
  }

  remove(): Observable<unknown> {
    const { token } = this.records.team();
    if (!token) return of(this.clear());
    return this.repository.removeBanner(token).pipe(
      tap(() => {
        this.takeOver(token, '');
        this.toasts.toast('You have successfully removed your team banner!');
      }),
    );
  }

  clear(): void {
    this.picture.set('');
    this.crop('');
  }

  private takeOver(token: string, banner_file_path: string): void {
    this.clear();
    this.records.takeOver({ team: { banner_file_path } });
    this.events.announce('qz.team.updated', { token, banner_file_path });
  }
}

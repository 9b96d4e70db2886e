/*
 * Works out which picture to show, and which single request a save needs, from the choice that the
 * base class holds. `store` looks for a new picture first, then for a removal, and otherwise
 * completes without a request. A request that fails comes out as a `Failure` with words for the
 * person.
 */
import { Injectable, computed, inject } from '@angular/core';
import { Observable, catchError, of, tap, throwError } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Failure } from '../../core/failures/failure';
import { PictureChoice } from '../../core/pictures/picture-choice';
import { CurrentUser } from '../../identity/current-user';
import { UserProfileService } from '../../identity/user-profile-service';

const refuse = (words: string) => throwError(() => new Failure('refused', 0, words));

/** What happens to the person's picture when they save their profile. */
@Injectable()
export class ProfilePicture extends PictureChoice {
  private readonly user = inject(CurrentUser).user;
  private readonly profiles = inject(UserProfileService);
  private readonly analytics = inject(Analytics);

  /**
   * A new cropping goes before a removal, and a removal before the stored picture.
   */
  readonly shown = computed(() => this.cropped() || (this.isRemoved() ? '' : this.user().avatar_file_path));

  /**
   * Without a stored picture there is nothing to remove, so that case sends no request.
   */
  store(): Observable<unknown> {
    if (this.chosen()) return this.upload();
    return this.isRemoved() && this.user().avatar_file_path ? this.remove() : of(undefined);
  }

  private upload(): Observable<unknown> {
    // Read before the upload starts, so that the event has the picture of this attempt even if the
    // choice changes meanwhile.
    const [image, file] = [this.cropped(), this.croppedFile()];
    const invalid = refuse('Invalid Image, Please Try Again');
    // Something was chosen but there is no cropped file, so the save fails without a request.
    if (!file) return invalid;
    return this.profiles.uploadAvatar(file).pipe(
      tap(() => this.analytics.record(AnalyticsEvents.userUpdatedAvatar, { image })),
      catchError(() => invalid),
    );
  }

  private remove(): Observable<unknown> {
    return this.profiles.removeAvatar().pipe(
      tap(() => this.analytics.record(AnalyticsEvents.userRemovedAvatar)),
      catchError(() => refuse('Could Not Remove Image, Please Try Again')),
    );
  }
}

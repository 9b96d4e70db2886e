import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, catchError, of, tap, throwError } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { b64toBlob } from '../../core/pictures/b64-to-blob';
import { CurrentUser } from '../../identity/current-user';
import { UserProfileService } from '../../identity/user-profile-service';

const PNG = 'data:image/png;base64,';

const refusal = (avatar: string) => throwError(() => ({ avatar }));

/** What is to become of the person's picture when they save their profile. */
@Injectable()
export class ProfilePicture {
  private readonly user = inject(CurrentUser).user;
  private readonly profiles = inject(UserProfileService);
  private readonly analytics = inject(Analytics);

  private readonly isRemoved = signal(false);
  /** The cropper's part of the chosen file: undefined until it has given one, empty for a file that is no picture. */
  private readonly cropped = signal<string | undefined>(undefined);

  /** The whole file, as it was chosen. */
  readonly chosen = signal('');
  readonly isBeingRead = computed(() => this.chosen() !== '' && this.cropped() === undefined);
  readonly shown = computed(() => this.cropped() || (this.isRemoved() ? '' : this.user().avatar_file_path));

  choose(file: string): void {
    if (file === this.chosen()) return;
    this.chosen.set(file);
    this.cropped.set(undefined);
  }

  crop(part: string): void {
    if (this.chosen()) this.cropped.set(part);
  }

  resetProfileImage(): void {
    this.choose('');
    this.isRemoved.set(false);
  }

  removeProfileImage(): void {
    this.choose('');
    this.isRemoved.set(true);
  }

  store(): Observable<unknown> {
    if (this.chosen()) return this.upload(this.cropped() ?? '');
    return this.isRemoved() && this.user().avatar_file_path ? this.remove() : of(undefined);
  }

  private upload(image: string): Observable<unknown> {
    const invalid = refusal('Invalid Image, Please Try Again');
    if (!image.startsWith(PNG)) return invalid;
    return this.profiles.uploadAvatar(b64toBlob(image.slice(PNG.length), 'image/png')).pipe(
      tap(() => this.analytics.record(AnalyticsEvents.userUpdatedAvatar, { image })),
      catchError(() => invalid),
    );
  }

  private remove(): Observable<unknown> {
    return this.profiles.removeAvatar().pipe(
      tap(() => this.analytics.record(AnalyticsEvents.userRemovedAvatar)),
      catchError(() => refusal('Could Not Remove Image, Please Try Again')),
    );
  }
}

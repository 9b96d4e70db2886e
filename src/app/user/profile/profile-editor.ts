/*
 * Holds the state of one profile edit and runs its steps. `edit` copies the known record into a
 * form, and `saving` stores the picture, saves the record, reports it, follows a redirect if there
 * is one, and otherwise reads the record again. A successful save or a cancel empties `fields`,
 * which ends the edit, while a failure keeps the form open. The work is not tied to the life of
 * the screen, so steps that need the screen first ask whether it is destroyed.
 */
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, concatMap, defer, of, tap, throwError } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { formTask, task } from '../../core/tasks/task';
import { toldFailure } from '../../core/telling/told-failure';
import { CurrentUser } from '../../identity/current-user';
import { VaDeLinkService } from '../../identity/one-tap-link/va-de-link-service';
import { User } from '../../identity/user';
import { ProfileFields, editedProfile, profileFields } from './profile-fields';
import { ProfilePicture } from './profile-picture';

/**
 * Adds the event to the application's shared map of events, so that its name and its text payload
 * are type-checked wherever it is announced.
 */
declare module '../../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.profile.notify.user.email': string;
  }
}

/** Edits a person's profile: from "Edit" until the service's new record is here. */
@Injectable()
export class ProfileEditor {
  private readonly currentUser = inject(CurrentUser);
  private readonly picture = inject(ProfilePicture);
  private readonly links = inject(VaDeLinkService);
  private readonly dialogs = inject(ConfirmationModalService);
  private readonly leadOn = injectLeadOn();
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  /**
   * Belongs to the component that provides this editor. Its `destroyed` flag tells whether the
   * person has left while a save was still running.
   */
  private readonly screen = inject(DestroyRef);
  private readonly question = inject(LeaveQuestion);
  private readonly unsaved = inject(UnsavedEdits);

  /** Defined while the profile is being edited. */
  readonly fields = signal<ProfileFields | undefined>(undefined);

  /** Kept here, because it still shows after an edit is cancelled. */
  readonly telephoneVerificationErrors = toldFailure();

  /**
   * `fields` is emptied only after the whole chain has succeeded, the last read included. After a
   * failure the form stays for another try, but the chosen picture is given up.
   */
  readonly saving = formTask(
    'Your profile',
    'saved',
    (fields: ProfileFields) => this.question.during(this.save(fields)),
    { done: () => this.fields.set(undefined), failed: () => this.picture.resetProfileImage() },
  );
  readonly reloading = task('Your profile', 'loaded', () => this.reloadUser());

  constructor() {
    // Announces the address already known, without waiting for the read below.
    this.announceEmail();
    // Another device may have changed the record, or a save whose answer got lost.
    const newest = this.currentUser.isSignedIn() ? this.currentUser.reload() : EMPTY;
    // A failed read is ignored, since the known record can still be shown. The reading stops when
    // the screen goes away.
    newest.pipe(takeUntilDestroyed()).subscribe({ error: () => undefined });
  }

  edit(): void {
    // Builds a new form each time, so changes stay out of the current user's record until they are
    // saved. `restore` also calls this to replace what was typed with the stored values.
    this.fields.set(profileFields(this.currentUser.user()));
  }

  cancelEdit(): void {
    // The failure belongs to the edit that is being given up, so it goes too. The telephone errors
    // are left alone.
    this.saving.failure.clear();
    this.fields.set(undefined);
    this.reloading.run();
  }

  private save(fields: ProfileFields): Observable<unknown> {
    // Remembered before the save, because the current user may already hold the new record
    // afterwards, and a changed address could no longer be noticed.
    const { email } = this.currentUser.user();
    const edited = editedProfile(fields);
    // The picture goes first. If storing it fails, the record is not sent, and `restore` does not
    // run either, because its `catchError` covers only the save of the record. The typed texts
    // therefore stay.
    return this.picture.store().pipe(
      concatMap(() =>
        this.currentUser.save(edited, fields).pipe(catchError((failure: Failure) => this.restore(failure))),
      ),
      tap((stored) => {
        this.report(stored);
        this.telephoneVerificationErrors.clear();
        if (stored.email !== email && !this.screen.destroyed) this.askToVerifyEmail();
      }),
      concatMap((stored) => this.followRedirect(stored)),
      concatMap((hasMoved) => (hasMoved ? of(undefined) : this.reloadUser())),
    );
  }

  /**
   * After a refusal, the form shows what is stored. If nothing was sent, or that can't be read, the texts stay. A
   * sign-out ends all reading, so the person must hear of the refusal before.
   */
  private restore(failure: Failure): Observable<never> {
    if (failure.kind === 'unsent' || this.unsaved.isSigningOut) return throwError(() => failure);
    // `reloadUser` gives undefined when the read fails, and then the form is left as it is. Either
    // way the original failure is thrown on, so the task still counts as failed and can tell the
    // reason.
    return this.reloadUser().pipe(
      tap((stored) => stored && this.edit()),
      concatMap(() => throwError(() => failure)),
    );
  }

  private async followRedirect({ vade_link_redirect: address }: User): Promise<boolean> {
    const page = address && this.links.pageAt(address);
    // Without an address, or with one that `pageAt` finds no page for, the person stays. Somebody
    // who has already left is not pulled away from where they are now.
    if (!page || this.screen.destroyed) return false;
    await this.leadOn(...page);
    // Judges the move by its effect: if the navigation came to nothing, the screen is still there,
    // the result is false, and the record is read again.
    return this.screen.destroyed;
  }

  /** Reads the person's record again. If that fails, the known one is good enough. */
  private reloadUser(): Observable<unknown> {
    // `defer` puts off the question whether somebody is signed in until the read really starts, as
    // that may have changed since the chain was built. The order of the steps matters: a failed
    // read skips the announcement, but the picture is reset in both cases because that comes after
    // `catchError`.
    return defer(() => (this.currentUser.isSignedIn() ? this.currentUser.reload() : of(undefined))).pipe(
      tap(() => this.announceEmail()),
      catchError(() => of(undefined)),
      tap(() => this.picture.resetProfileImage()),
    );
  }

  private announceEmail(): void {
    this.events.announce('qz.profile.notify.user.email', this.currentUser.user().email ?? '');
  }

  private askToVerifyEmail(): void {
    this.dialogs
      .openConfirmation(
        'You have changed your email address',
        'You have just changed your email address. You will need to verify this email address before any notifications can be sent to you.',
        'OK',
      )
      .subscribe();
  }

  /**
   * Takes the record as the service returned it. The same details go out twice, once with the
   * event and once as lasting properties of the user, where name and address have keys that start
   * with a dollar sign. A missing birthday is sent as "N/A".
   */
  private report({ name, gender, email, dob_string, telephone }: User): void {
    const details = { gender, birthday: dob_string || 'N/A', telephone };
    this.analytics.record(AnalyticsEvents.userUpdatedProfile, { name, email, ...details });
    this.analytics.setUserProperties({ $name: name, $email: email, ...details });
  }
}

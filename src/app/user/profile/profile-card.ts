/*
 * Switches between viewing and editing the signed-in person's profile. `ProfileEditor` owns the
 * form, and its `fields` signal decides which of the two is drawn; `ProfilePicture` holds the
 * picture shown or chosen. A submit goes from the form through `save` to the editor's task, and
 * while that or a reload is running, a loading text takes the place of the whole card.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { injectStillSaving } from '../../core/loading/still-saving';
import { Avatar } from '../../core/pictures/avatar';
import { PictureEditor } from '../../core/pictures/picture-editor';
import { FailureList } from '../../core/telling/failure-list';
import { CurrentUser } from '../../identity/current-user';
import { AccountStanding } from './account-standing';
import { ProfileDetails } from './profile-details';
import { ProfileEditor } from './profile-editor';
import { ProfileFields } from './profile-fields';
import { ProfileForm } from './profile-form';
import { ProfilePicture } from './profile-picture';

/**
 * The editor and the picture are provided here, so each card has its own pair, and child
 * components that inject them share it. The details form is only hidden while the image editor is
 * open, not removed, and both belong to the same submit.
 */
@Component({
  selector: 'qz-profile-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountStanding,
    Avatar,
    Busy,
    FailureList,
    LoadFailed,
    MatButton,
    PictureEditor,
    ProfileDetails,
    ProfileForm,
    ReactiveFormsModule,
  ],
  providers: [ProfileEditor, ProfilePicture],
  host: { class: 'card' },
  template: `
    @if (currentUser.failed()) {
      <qz-load-failed class="instead" what="Your profile" (again)="currentUser.load()" />
    } @else if (loading()) {
      <qz-busy class="instead hint" label="Loading">Loading...</qz-busy>
    } @else {
      <div class="picture">
        <qz-avatar [path]="picture.shown()" [name]="currentUser.user().name" />
        @if (editor.fields()) {
          <button
            matButton="outlined"
            type="button"
            [disabled]="picture.isBeingRead()"
            (click)="showImageEditor.set(!showImageEditor())"
          >
            {{ showImageEditor() ? 'Use Selected Image' : 'Open Image Editor' }}
          </button>
        }
      </div>
      <div class="stack">
        <qz-failure-list [failure]="editor.saving.failure()" withStatus />
        @if (editor.fields(); as fields) {
          <form class="stack" autocomplete="off" [formGroup]="fields" (ngSubmit)="save(fields)">
            <qz-picture-editor [picture]="picture" [isOpen]="showImageEditor()" />
            <qz-profile-form [hidden]="showImageEditor()" [fields]="fields" />
            <div class="actions">
              <button matButton class="wide-only" type="button" (click)="editor.cancelEdit()">Cancel</button>
              <button matButton="filled" [disabled]="fields.invalid || picture.isBeingRead()">Save</button>
            </div>
          </form>
        } @else {
          <div class="heading">
            <h2>{{ currentUser.user().name || 'Add Name' }}</h2>
            <button matButton="tonal" type="button" (click)="editor.edit()">Edit</button>
          </div>
          <qz-profile-details [user]="currentUser.user()" />
        }
        <qz-account-standing [user]="currentUser.user()" />
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px 32px;
      min-height: 320px;

      @media (min-width: 600px) {
        grid-template-columns: 180px minmax(0, 1fr);
      }
    }

    .instead {
      grid-column: 1 / -1;
      place-self: center;
    }

    .picture {
      --avatar-size: 150px;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 16px;
    }

    .heading {
      flex-wrap: nowrap;
    }
  `,
})
export class ProfileCard {
  protected readonly currentUser = inject(CurrentUser);
  protected readonly editor = inject(ProfileEditor);
  protected readonly picture = inject(ProfilePicture);

  private readonly isStillSaving = injectStillSaving();
  /**
   * The form leaves the page during a save, but its controls live in the editor. After a failed
   * save they are drawn again with their values, which is how typed text survives.
   */
  protected readonly loading = computed(
    () =>
      !this.currentUser.isSignedIn() ||
      this.isStillSaving() ||
      this.editor.saving.running() ||
      this.editor.reloading.running(),
  );
  /**
   * The button can toggle it, and it falls back to false whenever `fields` changes, so each new
   * edit starts with the text fields even if the last one ended in the image editor.
   */
  protected readonly showImageEditor = linkedSignal({ source: this.editor.fields, computation: () => false });

  protected save(fields: ProfileFields): void {
    // The disabled button already holds back an invalid form; this check makes the rule hold for
    // each submit, however it is triggered.
    if (fields.invalid) return;
    // A failed save may leave `fields` as it was, and then the linked signal does not reset.
    // Closing the image editor here makes sure that the text fields are in view afterwards.
    this.showImageEditor.set(false);
    this.editor.saving.run(fields);
  }
}

/*
 * Lets someone pick, crop, save or remove a team banner. A picture from either file chooser goes
 * through `onFileSelect` into the shared `TeamBanner`, the cropper reads it from there and hands
 * the cropped part back, and the preview follows. A team with a token gets buttons that save or
 * cancel at once. For a team without one the selection just stays in `TeamBanner`, for the
 * surrounding screen to save later.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { FileChosen } from '../../core/fields/file-chosen';
import { Busy } from '../../core/loading/busy';
import { ImgCropService } from '../../core/pictures/img-crop-service';
import { PictureCropper } from '../../core/pictures/picture-cropper';
import { injectSettings } from '../../core/settings/settings';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { TeamRecords } from '../team-records';
import { TeamBanner } from './team-banner';

/**
 * 750 by 150 pixels, as the text on the screen asks, gives 5. The image's `aspect-ratio` in the
 * styles repeats the number, so both have to change together.
 */
const RATIO = 5;

/** Needs `TeamBanner` and the team's `TeamRecords` from the screen around it. */
@Component({
  selector: 'qz-team-banner-upload',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, FileChosen, MatButton, PictureCropper],
  template: `
    <div class="stack" [class.waiting]="change.running()" [inert]="change.running()">
      <p>Customize your team's account with a team banner. Preferred size is 750px wide by 150px tall.</p>
      <img [src]="preview()" alt="Team Banner" />
      <qz-failure-list [failure]="change.failure()" withStatus />
      <div class="row">
        @if (!isCropping()) {
          <button matButton="tonal" type="button" (click)="choose(file)">Change Banner</button>
          <button matButton type="button" (click)="change.run('remove')">Remove Banner</button>
        } @else if (team().token) {
          <button
            matButton="filled"
            type="button"
            title="Save Team Banner"
            [disabled]="banner.isLoading()"
            (click)="change.run('save')"
          >
            Save Banner
          </button>
          <button matButton type="button" title="Reset Banner" (click)="reset()">Cancel</button>
        } @else {
          <button matButton="filled" type="button" title="Select Banner" (click)="isCropping.set(false)">
            Use Selected Banner
          </button>
        }
      </div>
      <qz-picture-cropper
        [hidden]="!isCropping() && !banner.isLoading()"
        [picture]="banner.picture()"
        [aspectRatio]="ratio"
        [width]="750"
        (cropped)="banner.crop($event)"
      />
    </div>
    @if (change.running()) {
      <qz-busy />
    }
    <input #file hidden type="file" accept="image/*" (qzFileChosen)="onFileSelect([$event])" />
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      max-width: 750px;
    }

    img {
      width: 100%;
      aspect-ratio: 5;
      border-radius: 8px;
      object-fit: cover;
    }

    .waiting {
      opacity: 0.4;
    }

    qz-busy {
      --busy-size: 40px;

      position: absolute;
      inset: 0;
      justify-content: center;
    }
  `,
})
export class TeamBannerUpload {
  private readonly pictures = inject(ImgCropService);
  private readonly defaultTeamBanner = injectSettings().defaultTeamBanner;
  protected readonly banner = inject(TeamBanner);
  protected readonly team = inject(TeamRecords).team;

  protected readonly ratio = RATIO;
  protected readonly isCropping = signal(false);

  /**
   * A fresh crop goes before the stored banner, and the default comes last. Because `||` also
   * skips empty strings, the default returns after a removal has set the stored path to ''.
   */
  protected readonly preview = computed(
    () => this.banner.cropped() || this.team().banner_file_path || this.defaultTeamBanner,
  );

  /** Stores or removes the banner: one of them at a time. */
  protected readonly change = formTask('The banner', 'changed', (how: 'save' | 'remove') => this.banner[how](), {
    // `TeamBanner` has already cleared the picture after a successful save or removal, so only the
    // screen's own state is left to tidy.
    done: () => this.finish(),
  });

  /** Opens the page's own file chooser, and that of the phone app, if there is one. */
  protected async choose(file: HTMLInputElement): Promise<void> {
    // The click has to come before the first `await`: browsers open a file chooser only in answer
    // to a user's action.
    file.click();
    // A picture chosen earlier can be cropped again, even if the person closes the file chooser
    // without a new one. Without an earlier picture the cropper stays shut until one arrives.
    this.isCropping.set(this.banner.picture() !== '');
    const picture = await this.pictures.openFileChooser(RATIO, 1);
    if (picture) await this.onFileSelect([picture]);
  }

  /**
   * Both choosers end here. When no picture comes back, the earlier choice, its crop and any
   * failure message stay as they were.
   */
  protected async onFileSelect(files: Blob[]): Promise<void> {
    const picture = await this.pictures.onFileSelect(files);
    if (!picture) return;
    this.change.failure.clear();
    this.banner.choose(picture);
    this.isCropping.set(true);
  }

  /**
   * Unlike "Use Selected Banner", which only closes the cropper, this also throws the chosen
   * picture away, so the preview falls back to the stored banner or the default.
   */
  protected reset(): void {
    this.banner.clear();
    this.finish();
  }

  private finish(): void {
    this.change.failure.clear();
    this.isCropping.set(false);
  }
}

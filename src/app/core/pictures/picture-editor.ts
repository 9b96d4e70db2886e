/*
 * Connects three buttons, a file field and the cropper to the `PictureChoice` that the parent
 * passes in. A picked file goes through the size check and is read as a data address, and `choose`
 * stores it in `chosen`, which feeds the cropper. The cropped part comes back through `crop`. The
 * component holds no picture itself, so the parent can go on using the choice.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { FileChosen } from '../fields/file-chosen';
import { ImgCropService } from './img-crop-service';
import { PictureChoice } from './picture-choice';
import { PictureCropper } from './picture-cropper';

/** Stays on the page when it is closed, so that the crop area is kept. */
@Component({
  selector: 'qz-picture-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FileChosen, MatButton, PictureCropper],
  host: { '[hidden]': '!isOpen()' },
  template: `
    <div class="stack">
      <div class="row">
        <button matButton="tonal" type="button" (click)="choose(file)">Upload Image</button>
        <button matButton type="button" title="Reset Profile Image" (click)="picture().resetProfileImage()">
          Reset Profile Image
        </button>
        <button matButton type="button" title="Remove Profile Image" (click)="picture().removeProfileImage()">
          Remove Profile Image
        </button>
      </div>
      <qz-picture-cropper
        [hidden]="!isOpen()"
        [picture]="picture().chosen()"
        [width]="600"
        (cropped)="picture().crop($event)"
      />
    </div>
    <input #file hidden type="file" accept="image/*" (qzFileChosen)="onFileSelect([$event])" />
  `,
})
export class PictureEditor {
  readonly picture = input.required<PictureChoice>();
  readonly isOpen = input.required<boolean>();

  private readonly files = inject(ImgCropService);

  /** Opens the page's own file chooser, and that of the phone app, if there is one. */
  protected async choose(field: HTMLInputElement): Promise<void> {
    // This comes before the await because browsers open a file chooser only shortly after a
    // person's action. The field's own event then delivers its file.
    field.click();
    const file = await this.files.openFileChooser(1, 1);
    if (file) await this.onFileSelect([file]);
  }

  protected async onFileSelect(files: Blob[]): Promise<void> {
    const file = await this.files.onFileSelect(files);
    // False, for no file or one of 7,500,000 bytes or more, leaves the former choice in place.
    if (file) this.picture().choose(file);
  }
}

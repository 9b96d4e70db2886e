import { ChangeDetectionStrategy, Component, effect, input, output, signal } from '@angular/core';
import { ImageCroppedEvent, ImageCropperComponent, LoadedImage } from 'ngx-image-cropper';

/**
 * Lets a person place a crop area on a picture. It gives the cropped part as a PNG data address: at once with the
 * largest area that fits, and again after each change.
 */
@Component({
  selector: 'qz-picture-cropper',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImageCropperComponent],
  host: { '[hidden]': 'hidden()', '[class.ng-dirty]': "picture() !== ''" },
  template: `
    @defer (on immediate) {
      @if (picture()) {
        <image-cropper
          [imageBase64]="picture()"
          [aspectRatio]="aspectRatio()"
          [resizeToWidth]="width()"
          [hidden]="hidden()"
          [onlyScaleDown]="true"
          output="base64"
          format="png"
          cropperFrameAriaLabel="Crop area. Arrow keys move it, with Shift they change its size."
          imageAltText="The picture to crop"
          (imageLoaded)="loaded = $event"
          (imageCropped)="give($event)"
          (loadImageFailed)="giveUp()"
        />
      }
    }
    @if (unreadable()) {
      <p class="failures" role="alert">This file can't be shown as a picture. Please choose another one.</p>
    }
  `,
  styles: `
    image-cropper {
      max-height: 60dvh;
      padding: 0;
      border-radius: 8px;
      --cropper-overlay-color: black;
      --cropper-outline-color: rgb(0 0 0 / 55%);
      --cropper-color: white;
      --cropper-resize-square-bg: white;
      --cropper-resize-square-border: 1px solid var(--mat-sys-primary);
      --cropper-focus-border: 2px solid var(--mat-sys-tertiary);
    }
  `,
})
export class PictureCropper {
  /** A data address; nothing shows while it is empty. */
  readonly picture = input.required<string>();
  readonly aspectRatio = input(1);
  /** The width of the result, in pixels. */
  readonly width = input.required<number>();
  /** Hides the picture but keeps its crop area, also if the window changes its size meanwhile. */
  readonly hidden = input(false);
  /** Empty for a file that can't be shown as a picture. */
  readonly cropped = output<string>();
  protected readonly unreadable = signal(false);
  protected loaded?: LoadedImage;

  constructor() {
    effect(() => {
      this.picture();
      this.unreadable.set(false);
    });
  }

  protected give({ base64, width, imagePosition }: ImageCroppedEvent): void {
    this.cropped.emit(width < this.width() ? this.enlarged(imagePosition) : (base64 ?? ''));
  }

  protected giveUp(): void {
    this.unreadable.set(true);
    this.cropped.emit('');
  }

  /** The library would leave gaps between the pixels when it enlarges a picture. */
  private enlarged({ x1, y1, x2, y2 }: ImageCroppedEvent['imagePosition']): string {
    if (!this.loaded) return '';
    const canvas = document.createElement('canvas');
    canvas.width = this.width();
    canvas.height = Math.round(this.width() / this.aspectRatio());
    const { image } = this.loaded.transformed;
    canvas.getContext('2d')?.drawImage(image, x1, y1, x2 - x1, y2 - y1, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/png');
  }
}

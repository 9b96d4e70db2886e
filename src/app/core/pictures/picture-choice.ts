import { computed, signal } from '@angular/core';
import { pngFile } from './png-file';

/** What a person has chosen in `qz-picture-editor`, until they save. */
export class PictureChoice {
  protected readonly isRemoved = signal(false);
  /** The cropper's part of the chosen file: undefined until it has given one, empty for a file that is no picture. */
  protected readonly cropped = signal<string | undefined>(undefined);

  /** The whole file, as it was chosen. */
  readonly chosen = signal('');
  readonly isBeingRead = computed(() => this.chosen() !== '' && this.cropped() === undefined);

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

  /** The cropped part, ready to be uploaded, if there is one. */
  protected croppedFile(): Blob | undefined {
    return pngFile(this.cropped());
  }
}

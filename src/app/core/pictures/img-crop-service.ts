import { Injectable } from '@angular/core';
import { b64toBlob } from './b64-to-blob';

const TOO_BIG = 7_500_000;

/** Reads a picture that a person has picked, for the cropper. */
@Injectable({ providedIn: 'root' })
export class ImgCropService {
  /** The first file as a data address; false if there is none or it is too large. */
  async onFileSelect(files: ArrayLike<Blob> | null): Promise<string | false> {
    const file = files?.[0];
    if (!file) return false;
    if (file.size < TOO_BIG) return readAsDataURL(file);
    alert('File is too large. 7.5MB Maximum');
    return false;
  }

  /** A picture from the Android app's own chooser; false if there is none, and the page's file field is used. */
  openFileChooser(xRatio: number, yRatio: number): Promise<Blob | false> {
    const chooser = globalThis.Android_Interface;
    if (!chooser) return Promise.resolve(false);
    return new Promise((resolve) => {
      globalThis.DANGER_GLOBAL_CALLBACK = (picture) => resolve(picture ? b64toBlob(picture, 'image/png') : false);
      chooser.openImageChooser(xRatio, yRatio);
    });
  }
}

function readAsDataURL(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error ?? new Error('The file could not be read'));
    reader.readAsDataURL(file);
  });
}

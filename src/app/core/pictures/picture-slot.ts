import { b64toBlob } from './b64-to-blob';

declare global {
  /** The Android app's own side of choosing a picture. */
  var Android_Interface: { openImageChooser(xRatio: number, yRatio: number): void } | undefined;
  /** Waits for the picture that is being chosen. */
  var DANGER_GLOBAL_CALLBACK: ((picture: string) => void) | undefined;
}

/** The names by which the phone app reaches this page. They exist from the start: an answer may come to a new page. */
export function openPictureSlot(): void {
  Object.assign(globalThis, {
    b64toBlob,
    DANGER_GLOBAL_FILEDATA: (strData: string) => globalThis.DANGER_GLOBAL_CALLBACK?.(strData),
  });
}

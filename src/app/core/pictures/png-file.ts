import { b64toBlob } from './b64-to-blob';

const PNG = 'data:image/png;base64,';

/** The cropper's result as a file to upload; undefined if it isn't a picture. */
export const pngFile = (cropped: string | undefined): Blob | undefined =>
  cropped?.startsWith(PNG) ? b64toBlob(cropped.slice(PNG.length), 'image/png') : undefined;

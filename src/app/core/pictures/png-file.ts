import { b64toBlob } from './b64-to-blob';

const PNG = 'data:image/png;base64,';

/** What the cropper gave, ready to be uploaded; nothing where that is no picture. */
export const pngFile = (cropped: string | undefined): Blob | undefined =>
  cropped?.startsWith(PNG) ? b64toBlob(cropped.slice(PNG.length), 'image/png') : undefined;

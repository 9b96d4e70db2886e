/** Decodes in slices, so that a large picture doesn't need one array of its full size. */
export function b64toBlob(b64Data: string, contentType = '', sliceSize = 512): Blob {
  const text = atob(b64Data);
  const slices: Uint8Array<ArrayBuffer>[] = [];
  for (let start = 0; start < text.length; start += sliceSize) {
    slices.push(Uint8Array.from(text.slice(start, start + sliceSize), (symbol) => symbol.charCodeAt(0)));
  }
  return new Blob(slices, { type: contentType });
}

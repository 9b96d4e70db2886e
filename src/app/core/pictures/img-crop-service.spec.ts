import { ImgCropService } from './img-crop-service';
import { openPictureSlot } from './picture-slot';

describe('ImgCropService', () => {
  const service = new ImgCropService();
  const told = vi.fn();

  beforeEach(() => {
    told.mockClear();
    vi.stubGlobal('alert', told);
    openPictureSlot();
  });

  afterEach(() => void vi.unstubAllGlobals());

  const ofSize = (size: number) => new Blob([new Uint8Array(size)], { type: 'image/png' });

  it('reads a picture below 7.5 MB', async () => {
    expect(await service.onFileSelect([ofSize(7_499_999)])).toMatch(/^data:image\/png;base64,AAAA/);
    expect(await service.onFileSelect([])).toBe(false);
    expect(told).not.toHaveBeenCalled();
    expect(await service.onFileSelect([ofSize(7_500_000)])).toBe(false);
    expect(told).toHaveBeenCalledWith('File is too large. 7.5MB Maximum');
  });

  it('takes a picture from the Android app, which answers through the page', async () => {
    expect(await service.openFileChooser(5, 1)).toBe(false);
    const answer = (globalThis as unknown as { DANGER_GLOBAL_FILEDATA(picture: string): void }).DANGER_GLOBAL_FILEDATA;
    expect(() => answer('nobody asked')).not.toThrow();

    const openImageChooser = vi.fn();
    vi.stubGlobal('Android_Interface', { openImageChooser });
    const chosen = service.openFileChooser(5, 1);
    expect(openImageChooser).toHaveBeenCalledWith(5, 1);
    answer(btoa('picture '.repeat(100)));
    expect(await service.onFileSelect([(await chosen) as Blob])).toBe(
      `data:image/png;base64,${btoa('picture '.repeat(100))}`,
    );

    const nothing = service.openFileChooser(1, 1);
    answer('');
    expect(await nothing).toBe(false);
  });
});

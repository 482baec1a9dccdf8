// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { expect, it, vi } from 'vitest';
import { moveFile, WorkFiles } from '@/media';
import { decoded, makePicture, probed, remake } from '@/media/testing/clips';
import { compressImage } from '../common/pictureFiles';
import { convertPicture, SAVE_FORMAT_OPTIONS } from './saveFormats';

// The picture helpers import `Image` from react-native, which plain Node can't load. An empty
// module is enough, as no test here measures a picture through it.
vi.mock('react-native', () => ({}));

const formatOf = (name: string) => SAVE_FORMAT_OPTIONS.find(({ label }) => label === name)!;
/**
 * Raw RGBA has four bytes per pixel, so the first four are the top left pixel.
 */
const firstPixel = async (path: string) => [
  ...(await decoded(path, ['-f', 'rawvideo', '-pix_fmt', 'rgba'])).subarray(0, 4),
];

// The longer side decides: 400 to 200 halves 300 to 150. The second picture already fits and must
// not grow.
it.each([
  ['400x300', '200x150'],
  ['100x80', '100x80'],
])('scales a picture of %s to 200 pixels, keeping its proportions', async (size, fitted) => {
  // Spaces and quotes in the name check that paths survive the way to the converter.
  const picture = await makePicture(`a "${size}".png`, size);
  const copy = await compressImage(picture, new WorkFiles(), { quality: 80, maxSide: 200 });
  expect([copy.endsWith('.jpg'), (await probed(copy)).size]).toEqual([true, fitted]);
});

it('keeps the background transparent, even if the file has a wrong extension', async () => {
  const picture = await makePicture('photo.png', '300x200');
  // Adds 32 columns of fully transparent red on the left, so the first pixel hides a colour. If
  // transparency were merely dropped, it would turn red instead of white.
  const clear = await remake(picture, 'clear.png', ['-vf', 'format=rgba,pad=iw+32:ih:32:0:red@0']);
  const result = clear.replace('.png', '.jpg');
  await moveFile(clear, result);
  // The picture is 332 wide by now, so a limit of 400 leaves its size alone.
  const sent = await compressImage(result, new WorkFiles(), { quality: 90, maxSide: 400 });
  const saved = async (format: string) =>
    firstPixel(await convertPicture(result, formatOf(format), new WorkFiles()));
  for (const format of ['JPG', 'BMP']) expect(await saved(format)).toEqual([255, 255, 255, 255]);
  expect(await firstPixel(sent)).toEqual([255, 255, 255, 255]);
  // Index 3 is the alpha value; 0 means that the pixel stayed transparent.
  for (const format of ['GIF', 'ICO', 'TIFF']) expect((await saved(format))[3], format).toBe(0);
});

it('converts a JPEG to PNG', async () => {
  const copy = await convertPicture(
    await makePicture('result.jpg'),
    formatOf('PNG'),
    new WorkFiles(),
  );
  // Bytes 1 to 3 of a PNG spell its name; byte 0 is not a letter.
  expect(readFileSync(copy).toString('latin1', 1, 4)).toBe('PNG');
});

// @vitest-environment node
import '../testing/phone';
import { execFileSync } from 'node:child_process';
import { expect, it } from 'vitest';
import { cacheDir } from '../testing/phone';
import { addAIGCWatermark } from './imageMarks';

/**
 * Returns the raw output as a Buffer, so destructuring it yields byte values. A failing command
 * throws and fails the test.
 */
const ffmpeg = (...args: string[]) =>
  execFileSync(process.env.FFMPEG_PATH ?? 'ffmpeg', ['-v', 'error', ...args]);

it('labels the lower right corner of a transparent picture, and gives it a white background', async () => {
  const [imagePath, outputPath] = [`${cacheDir}/clear.png`, `${cacheDir}/labelled.jpg`];
  ffmpeg('-f', 'lavfi', '-i', 'color=black@0:s=240x120,format=rgba', '-frames:v', '1', imagePath);
  await addAIGCWatermark({ imagePath, outputPath });
  const quarters = 'scale=2:2:flags=area,format=gray';
  // Shrinks the picture to 2 by 2 grey pixels, one byte per quarter, row by row: the first is the
  // upper left, the fourth the lower right.
  const [topLeft, , , bottomRight] = ffmpeg(
    '-i',
    outputPath,
    '-vf',
    quarters,
    '-f',
    'rawvideo',
    '-',
  );
  // White is 255, so the unlabelled quarter must be almost pure white, while the label's dark box
  // lowers the average of its own quarter.
  expect(topLeft).toBeGreaterThan(250);
  expect(bottomRight).toBeLessThan(230);
});

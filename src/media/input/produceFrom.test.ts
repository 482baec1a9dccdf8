// @vitest-environment node
import '../testing/phone';
import { statSync } from 'node:fs';
import { expect, test } from 'vitest';
import { execute } from '../execute';
import { cacheDir } from '../testing/localPhone';
import { describeInput } from './describeInput';
import { makeSeekable } from './produceFrom';

// Checks by file size that the copy `makeSeekable` writes for a ten-second animation, with one
// picture every five seconds, does not repeat pictures.
test('the copy of an animated PNG holds each picture once, however long it is shown', async () => {
  const [slides, copy] = [`${cacheDir}/slides.png`, `${cacheDir}/copy.mkv`];
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=64x64:r=1/5:d=10'];
  await execute([...source, '-f', 'apng', '-y', slides]);
  await makeSeekable(await describeInput(slides), copy, {});
  // Two pictures of 64x64 pixels at 4 bytes take 32768 bytes uncompressed; the limit is 49152.
  expect(statSync(copy).size).toBeLessThan(3 * 64 * 64 * 4);
});

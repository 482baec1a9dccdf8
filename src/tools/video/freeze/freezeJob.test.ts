// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { freezeJob } from './freezeJob';

test('repeats the selected frame and pauses the sound meanwhile', async () => {
  const { file } = await runJob(freezeJob(0.55, 1), await makeNumberedClip('a.mp4'));
  const numbers = [...Array(30).keys()];
  // At 10 frames per second, 0.55 s lies in frame floor(5.5) = 5. Holding it for 1 s inserts 10
  // copies, so 5 appears 11 times before 6 follows.
  expect(await frameNumbers(file)).toEqual(numbers.toSpliced(5, 0, ...Array(10).fill(5)));
  expect(await beepTime(file)).toBeCloseTo(2, 1);
});

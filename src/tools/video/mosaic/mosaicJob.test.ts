// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { decoded, makeClip, remake } from '@/media/testing/clips';
import { runJob } from '@/tools/common/testing/runJob';
import { mosaicJob } from './mosaicJob';

test('pixelates only the selected areas, also at the edge', async () => {
  // floor(X/2) runs 0, 0, 1, 1, so the columns alternate in pairs between a luma of 16 and 235.
  const stripes = "geq=lum='16+219*mod(floor(X/2),2)':cb=128:cr=128";
  const plain = await makeClip('a.mp4', { size: '64x48', duration: 0.2, sound: false });
  const clip = await remake(plain, 'b.mp4', ['-vf', stripes]);
  // The left and right quarters, which are columns 0 to 15 and 48 to 63.
  const areas = [0, 0.75].map((x) => ({ x, y: 0, width: 0.25, height: 1 }));
  const { file } = await runJob(mosaicJob(areas), clip);
  const row = await decoded(file, [
    '-frames:v',
    '1',
    '-vf',
    'format=gray,crop=64:1',
    '-f',
    'rawvideo',
  ]);
  // Two columns further is always the other stripe, unless a block has averaged both.
  const hasDetail = (x: number) => Math.abs(row[x]! - row[x + 2]!) > 100;
  expect([4, 20, 40, 56].map(hasDetail)).toEqual([false, true, true, false]);
});

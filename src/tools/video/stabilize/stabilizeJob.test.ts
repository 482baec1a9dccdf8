// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { decoded, makeClip, remake } from '@/media/testing/clips';
import { runJob } from '@/tools/common/testing/runJob';
import { stabilizeJob } from './stabilizeJob';

/** Returns the average difference between two frames. */
async function unrest(path: string): Promise<number> {
  // `tblend` subtracts each frame from the next, so a picture that stands still gives 0. The crop
  // takes the centre, and grey leaves one byte per pixel to average.
  const changes = 'crop=64:48,tblend=all_mode=difference,format=gray';
  const bytes = await decoded(path, ['-vf', changes, '-f', 'rawvideo']);
  return bytes.reduce((sum, byte) => sum + byte, 0) / bytes.length;
}

test('reduces the shaking of a video', async () => {
  const clip = await makeClip('a.mp4', { picture: 'color=r=20', size: '200x160', duration: 1 });
  // An irregular pattern without repetition over time: all change between the frames comes from
  // the shaking added below.
  const texture = "geq=lum='128+60*sin(X*Y/170)+60*sin(X/5)*cos(Y/7)':cb=128:cr=128";
  // The window jumps between (10, 10) on even frames and (16, 6) on odd ones, which is well within
  // the 32 pixels that the job searches.
  const shaking = "crop=180:140:'10+6*mod(n,2)':'10-4*mod(n,2)'";
  const shaken = await remake(clip, 'b.mp4', [
    '-vf',
    `${texture},${shaking}`,
    '-c:v',
    'h264_mediacodec',
  ]);
  const { file } = await runJob(stabilizeJob, shaken);
  expect(await unrest(file)).toBeLessThan((await unrest(shaken)) / 2);
});

// @vitest-environment node
import '@/media/testing/phone';

import { appendFileSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { remake } from '@/media/testing/clips';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { reverseJob } from './reverseJob';

// At 2 fps, 22 seconds give 44 frames, numbered 0 to 43. The result must count from 43 down to 0,
// so a frame lost or repeated where two pieces meet would show.
test('reverses every frame and the sound of a video that needs several pieces', async () => {
  const { file } = await runJob(
    reverseJob,
    await makeNumberedClip('a.mp4', { seconds: 22, fps: 2 }),
  );
  expect(await frameNumbers(file)).toEqual([...Array(44).keys()].reverse());
  // What happens 1.1 seconds into the source comes at 22 - 1.1 = 20.9 seconds when it is played
  // backwards.
  expect(await beepTime(file)).toBeCloseTo(20.9, 1);
});

test('a video that turns from landscape to portrait keeps all frames and their shape', async () => {
  const clip = await makeNumberedClip('b.mp4', { seconds: 1 });
  const stream = ['-an', '-c:v', 'h264_mediacodec', '-b:v', '1M', '-bf', '0', '-muxdelay', '0'];
  const turned = await remake(clip, 'landscape.ts', stream);
  // The offset of 1 second lets the time stamps of the portrait part follow those of the 1-second
  // landscape part, so that the appended bytes continue the same stream.
  const portrait = ['-vf', 'scale=48:64,setsar=1', '-output_ts_offset', '1', ...stream];
  appendFileSync(turned, readFileSync(await remake(clip, 'portrait.ts', portrait)));

  const { file } = await runJob(reverseJob, turned);
  const reversed = [...Array(10).keys()].reverse();
  expect(await frameNumbers(file, 'crop=8:8:28:20')).toEqual([...reversed, ...reversed]);
  // At the left edge, the portrait part, which now comes first, shows no number and reads as 0.
  // The landscape part reaches the edge and can be read there.
  expect(await frameNumbers(file, 'crop=8:8:0:20')).toEqual([...Array(10).fill(0), ...reversed]);
});

// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { makeClip, probed, remake } from '@/media/testing/clips';
import { leftAndRight } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { rotateJob } from './rotateJob';

test('rotates a silent video with odd dimensions to the right', async () => {
  // Lights the top ten rows and leaves the rest black. A turn to the right moves them to the right
  // edge, so that side must be the brighter one.
  const topLit = "geq=lum='16+219*lt(Y,10)':cb=128:cr=128";
  const clip = await makeClip('a.mp4', { picture: 'color=r=10', duration: 0.3, sound: false });
  const odd = await remake(clip, 'odd.mkv', ['-vf', `scale=65:49,${topLit}`, '-c:v', 'mjpeg']);
  const { file } = await runJob(rotateJob(1), odd);
  // The odd 65x49 has to become the even 64x48, which is 48x64 after the turn.
  expect((await probed(file)).size).toBe('48x64');
  const [left, right] = await leftAndRight(file);
  expect(right! - left!).toBeGreaterThan(7);
});

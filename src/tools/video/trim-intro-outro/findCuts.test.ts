// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { remake } from '@/media/testing/clips';
import { makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { findCuts } from './findCuts';

test('finds the start and end of the middle scene', async () => {
  // Bright from 1 to 3.15 s and dark otherwise, which gives exactly two scene changes.
  const scenes = "geq=lum='if(between(T,1,3.15),235,16)':cb=128:cr=128";
  const clip = await remake(await makeNumberedClip('a.mp4', { seconds: 4 }), 'b.mp4', [
    '-vf',
    scenes,
  ]);
  const input = await describeInput(clip);
  const { intro, outro } = await findCuts(input, `${clip}.txt`, {});
  // Cuts lie 0.002 s before the first frame of a new scene: 1 becomes 0.998, and 3.2, the first
  // frame after 3.15, becomes 3.198.
  expect([intro, input.duration - outro]).toEqual([
    expect.closeTo(0.998, 2),
    expect.closeTo(3.198, 2),
  ]);
});

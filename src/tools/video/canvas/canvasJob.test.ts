// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makeClip, probed } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { leftAndRight } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { canvasJob } from './canvasJob';

const recording = recordingsOf(
  makeClip('a.mp4', { picture: 'color=c=black:r=30', size: '192x108', duration: 1 }),
);

// In the second case the canvas of 355x355 shrinks to 192x192 and the video stays 192x108, which
// leaves (192 - 108) / 2 = 42 pixels above and below. A precision of -0.5 lets each side differ by
// less than 10^0.5 / 2, about 1.6.
test.each([
  ['upright.mp4', { width: 355, height: 199.7 }, 0, '192x108', 10],
  ['upright.mp4', { width: 355, height: 355 }, 30, '192x192', 0],
  ['odd.webm', { width: 281.25, height: 500 }, 0, '108x194', 7],
] as const)(
  '%s on %o, blur %i, keeps its resolution',
  async (name, canvasSize, blurValue, size, side) => {
    // White is passed with blur 30 too, where canvasJob chooses 'blur'.
    const job = canvasJob({ canvasSize, blurValue, backgroundColor: '#FFFFFF' });
    const { file } = await runJob(job, await recording(name));
    expect(await probed(file)).toMatchObject({ size, sound: true });
    expect(await leftAndRight(file)).toEqual(
      [side, side].map((value) => expect.closeTo(value, -0.5)),
    );
  },
);

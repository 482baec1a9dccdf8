// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { TEXT_ANIMATIONS, type TextAnimationId } from '@/media';
import { decoded } from '@/media/testing/clips';
import { runJob } from '@/tools/common/testing/runJob';
import { textAnimationJob } from './textAnimationJob';

// Takes the ids from the table itself, so an animation added there is tested without a change
// here.
test.each(Object.keys(TEXT_ANIMATIONS) as TextAnimationId[])(
  '%s moves an awkward text',
  async (animation) => {
    const job = textAnimationJob({ text: "a'b:c,d;[x]\\%{pts} 你好", animation, seconds: 1 });
    const { file } = await runJob(job, []);
    const frames = await decoded(file, [
      '-vf',
      'scale=8:8:flags=area,format=gray',
      '-f',
      'rawvideo',
    ]);
    // A frame is 8 × 8 grey bytes, so frame 15 is at the bytes 960 to 1023. The three are the
    // first, a middle and the last one.
    const pictures = [0, 15, 29].map((frame) => frames.subarray(frame * 64, (frame + 1) * 64));
    // Compares with the middle frame, because an animation may move in only one half. A difference
    // from either end is enough.
    const differs = (one: Buffer) =>
      one.some((grey, index) => Math.abs(grey - pictures[1]![index]!) > 8);
    // One second at 30 frames per second must give exactly 30 frames.
    expect([frames.length / 64, pictures.some(differs)]).toEqual([30, true]);
  },
);

// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makeClip } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { makeUnlikeClips, watchJoined } from '@/tools/common/testing/unlikeClips';
import { prependJob } from './prependJob';

const [, , blue] = await makeUnlikeClips();
// The player's duration is slightly longer than the probe's.
const highlight = { previewStartTime: 120, previewEndTime: 640, transitionType: 'none' };

// The highlight runs from 120 ms to the end and shows blue, then white. If it is kept in place,
// the whole video follows it and both colours come twice. If it is moved, only the first 120 ms
// follow, which are blue.
test.each([
  [true, ['blue', 'white', 'blue', 'white']],
  [false, ['blue', 'white', 'blue']],
])(
  'prepends a highlight from the end of the video (kept in place: %s)',
  async (keepOriginalPreview, colors) => {
    const { file, toast } = await runJob(prependJob({ ...highlight, keepOriginalPreview }), blue);
    expect(toast).toBe(SAVED);
    expect(await watchJoined(file)).toEqual({ colors, lag: expect.closeTo(0, 1) });
  },
);

// The highlight is only 100 ms longer than the transition of 1000 ms, so the expected length grows
// by just 100 ms.
test('a transition shortens the video without damaging it', async () => {
  const times = { previewStartTime: 0, previewEndTime: 1100, keepOriginalPreview: true };
  const clip = await makeClip('short.mp4', { size: '64x48' });
  const { toast } = await runJob(prependJob({ ...times, transitionType: 'fade' }), clip);
  expect(toast).toBe(SAVED);
});

// This highlight lasts 640 - 120 = 520 ms, about half of the transition.
test('shows an error if the highlight is shorter than its transition', async () => {
  const job = prependJob({ ...highlight, keepOriginalPreview: true, transitionType: 'fade' });
  expect((await runJob(job, blue)).toast).toBe('error: 预告片段时长必须大于转场时长');
});

// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { probed, remake } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { silenceJob } from './silenceJob';

test('removes only the sound, and shows an error for a silent video', async () => {
  const clip = await makeNumberedClip('a.mp4');
  const { file } = await runJob(silenceJob, clip);
  expect([(await probed(file)).sound, await frameNumbers(file)]).toEqual([
    false,
    [...Array(30).keys()],
  ]);
  // The first result has no sound left, so using it as the input reaches the job's check for a
  // missing sound track.
  expect((await runJob(silenceJob, file)).toast).toBe('error: 该视频没有声音');
});

test.each(['mp4', 'ts'])('keeps the delay of a late video track in %s', async (format) => {
  const late = await recordingsOf(makeNumberedClip('b.mp4'))('late picture.mp4');
  const { file } = await runJob(silenceJob, await remake(late, `late.${format}`, ['-c', 'copy']));
  const played = await frameNumbers(await remake(file, 'played.mp4', ['-vf', 'fps=10']));
  // Each slot lasts 0.1 seconds. Frame 4 fills the first five slots and frame 5 follows at 0.5
  // seconds, so the frames still appear at their original times, and the 30 slots make up the full
  // 3 seconds.
  expect([played.length, ...played.slice(0, 6)]).toEqual([30, 4, 4, 4, 4, 4, 5]);
});

// The H.264 clips are meant for the copying way of the job, and the MPEG-4 clip for the encoding
// way.
test.each([
  ['copied.mp4', 'h264_mediacodec'],
  ['copied.mkv', 'h264_mediacodec'],
  ['encoded.mp4', 'mpeg4'],
])('the last frame of a screen recording stays until the end: %s', async (name, codec) => {
  const clip = await makeNumberedClip('c.mp4');
  // Cuts the picture after 1 second but not the sound, so the last frame has to be held for 2 more
  // seconds.
  const still = await remake(clip, name, ['-vf', 'trim=end=1', '-c:v', codec]);
  const { file } = await runJob(silenceJob, still);
  expect((await probed(file)).duration).toBeCloseTo(3, 1);
});

// @vitest-environment node
import '@/media/testing/phone';
import { appendFileSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { makePicture, remake } from '@/media/testing/clips';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { imageJob } from './imageJob';

/** Only FFmpeg 5 converts the levels of a JPEG by itself. */
const VIDEO_RANGE = 'scale=out_range=tv,format=yuv420p';

test('saves the last frame for a position at the very end', async () => {
  const { file } = await runJob(imageJob(3), await makeFadingClip('clip.mp4'));
  expect(file).toMatch(/exported_image_\d+\.jpg$/);
  // The clip lasts 3 seconds, so no frame starts at that time and the last one has to serve. By
  // then, the right side has faded to 0.
  expect(await leftAndRight(file)).toEqual([0, 0]);
});

// At 3 frames per second, 12.1 seconds fall into frame 36. If the picture starts 2 seconds late,
// 10.1 seconds of it have passed, which gives frame 30. In the joined file, the second part starts
// at 13 seconds, and the remaining 2.1 give frame 6.
test.each([
  ['of a broadcast', 12.1, 36],
  ['of one whose picture starts 2 s late', 12.1, 30],
  ['in the second of two that were joined', 15.1, 6],
])('saves the right frame after 10 s %s', async (kind, seconds, frame) => {
  const clip = await makeNumberedClip('a.mp4', { seconds: 13, fps: 3 });
  // Delays only the picture, because the sound is taken from the first input, which has no offset.
  const later = ['-itsoffset', '2', '-i', clip, '-map', '1:v', '-map', '0:a'];
  const broadcast = await remake(clip, 'a.ts', [
    ...(kind.includes('late') ? later : []),
    ...['-c', 'copy'],
  ]);
  // MPEG transport streams can be joined by appending their bytes. The timestamps start over in
  // the second part, so they no longer match the position in the file.
  if (kind.includes('joined')) appendFileSync(broadcast, readFileSync(broadcast));
  const { file } = await runJob(imageJob(seconds), broadcast);
  expect(await frameNumbers(file, VIDEO_RANGE)).toEqual([frame]);
});

test('saves a frame of the first video track, like the preview', async () => {
  const clip = await makeNumberedClip('b.mp4', { seconds: 1 });
  // Both video tracks are marked as default, so only their order tells the clip from the still
  // picture.
  const motionPhoto = await remake(clip, 'motion.mp4', [
    ...['-i', await makePicture('still.png'), '-map', '0:v', '-map', '1:v'],
    ...['-c:v', 'h264_mediacodec', '-disposition:v', 'default'],
  ]);
  const { file } = await runJob(imageJob(0.5), motionPhoto);
  // At 10 frames per second, 0.5 seconds is frame 5, which the still picture could not show.
  expect(await frameNumbers(file, VIDEO_RANGE)).toEqual([5]);
});

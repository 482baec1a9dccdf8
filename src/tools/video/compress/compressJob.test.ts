// @vitest-environment node
import '@/media/testing/phone';
import { statSync } from 'node:fs';
import { expect, test } from 'vitest';
import { makePicture, remake } from '@/media/testing/clips';
import { makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { compressJob } from './compressJob';

/**
 * Noise that changes with each frame hardly compresses, so the bitrate passed here decides the
 * size of the clip: 6M makes one worth compressing, 50k one that is already small.
 */
const makeNoise = (name: string, bitrate: string, sound: boolean) =>
  makeFadingClip(name, {
    size: '320x240',
    sound,
    output: ['-vf', 'noise=alls=90:allf=t', '-c:v', 'h264_mediacodec', '-b:v', bitrate],
  });

test('shrinks a video that contains a cover picture', async () => {
  const noisy = await makeNoise('noisy.mp4', '6M', true);
  // Copies the streams and marks the second video stream, the JPEG, as an attached picture, so
  // that the job meets two video streams of which just one is the real video.
  const withPicture = await remake(noisy, 'with picture.mp4', [
    ...['-i', await makePicture('cover.jpg'), '-map', '0', '-map', '1'],
    ...['-c', 'copy', '-disposition:v:1', 'attached_pic'],
  ]);
  const { file } = await runJob(compressJob(0), withPicture);
  // Compares with the clip before the cover was added.
  expect(statSync(file).size).toBeLessThan(statSync(noisy).size / 2);
});

test('saves nothing if compressing would enlarge the video', async () => {
  expect(await runJob(compressJob(0), await makeNoise('small.mp4', '50k', false))).toMatchObject({
    toast: 'info: 原视频体积已很小，无需压缩',
    files: [],
  });
});

// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { compressVideo } from '@/media';
import { probed, remake } from '@/media/testing/clips';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { canvasJob } from '@/tools/video/canvas/canvasJob';
import { filterJob } from '@/tools/video/common/filterJob';
import { mirrorJob } from '@/tools/video/mirror/mirrorJob';
import { silenceJob } from '@/tools/video/silence/silenceJob';
import { stabilizeJob } from '@/tools/video/stabilize/stabilizeJob';

/** A screen recording of 3 seconds without sound, in which nothing moves after the first second. */
const recording = async () => {
  // `-vf` trims the picture alone, so the sound still runs on after the last frame until
  // `silenceJob` removes it.
  const moving = ['-vf', 'trim=end=1', '-c:v', 'h264_mediacodec'];
  const clip = await remake(await makeNumberedClip('clip.mp4'), 'still.mp4', moving);
  return (await runJob(silenceJob, clip)).file;
};
/**
 * A promise rather than a file: the recording is made once, and each case awaits the same one.
 */
const still = recording();

const canvasSize = { width: 100, height: 100 };
// The compress case wraps `compressVideo` in a minimal job, since a name and `make` are all that
// `ExportJob` requires.
test.each<[string, ExportJob]>([
  ['canvas', canvasJob({ canvasSize, blurValue: 0, backgroundColor: '#000000' })],
  ['compress', { name: 'small', make: (files) => compressVideo({ ...files, videoBitrate: 100 }) }],
  ['filter', filterJob('filtered', 'hue=s=0')],
  ['mirror', mirrorJob],
  ['stabilize', stabilizeJob],
])('%s shows the last frame as long as the recording does', async (_, job) => {
  // The recording has its last frame near 1 s but lasts 3 s. A job that ended the video with its
  // last frame would return about 1 s and fail the check below.
  const { file } = await runJob(job, await still);
  expect((await probed(file)).duration).toBeCloseTo(3, 1);
});

// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makeClip, probed, remake } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { leftAndRight } from '@/tools/common/testing/fadingClip';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { filterJob } from './filterJob';

/**
 * The clip's promise goes in without await, so each test awaits only the recording that it asks
 * for by name. The size given here is the one that the first test expects to find again.
 */
const recording = recordingsOf(makeClip('a.mp4', { size: '96x54', duration: 1 }));

// A null filter still has to end in a playable file here, so these rows cover the case without a
// filter as well as one that removes the colour.
test.each([
  ['odd.webm', null],
  ['camera.mov', null],
  ['old.wmv', 'hue=s=0'],
] as const)('%s, which MP4 cannot hold as it is, with the filter %s', async (name, chain) => {
  const { file } = await runJob(filterJob('video_filtered', chain), await recording(name));
  expect(await probed(file)).toMatchObject({ size: '96x54', sound: true });
});

test('filters a lossless screen recording in planar RGB', async () => {
  // The odd size is deliberate: with halved chroma, as in yuv420p, width and height must be even,
  // so 321x181 has to come out as 320x180. The gbrp format has no subsampling and permits odd
  // sizes.
  const rgb = ['-vf', 'scale=321:181,setsar=1', '-c:v', 'libvpx-vp9', '-pix_fmt', 'gbrp'];
  const screen = await remake(await recording('camera.mov'), 'screen.webm', rgb);
  const { file } = await runJob(filterJob('video_filtered', 'colorlevels=romax=0.6'), screen);
  expect(await probed(file)).toMatchObject({ size: '320x180' });
});

// The value null means that no filter is given, while the string names FFmpeg's filter that passes
// frames through. Transparency must be handled on both ways.
test.each([null, 'null'])(
  'hides the pixels behind transparency, with the filter %s',
  async (chain) => {
    const white = await makeClip('white.mp4', { picture: 'color=c=white:r=10', size: '80x80' });
    // The luma is 235 everywhere, but alpha is 255 only where X is below 40. The right half of the
    // 80 columns is therefore white yet invisible, and it must come out dark instead of showing
    // that white.
    const half = await remake(white, 'half.webm', [
      ...['-vf', "format=yuva420p,geq=lum=235:cb=128:cr=128:a='255*lt(X,40)'"],
      ...['-c:v', 'libvpx-vp9', '-auto-alt-ref', '0'],
    ]);
    const { file } = await runJob(filterJob('video_filtered', chain), half);
    expect(await leftAndRight(file)).toEqual([10, 0]);
  },
);

test.each([
  ['from a phone', 'mp4', []],
  ['that was copied to an MKV', 'mkv', []],
  ['without sound', 'mp4', ['-an']],
])('keeps all frames of a screen recording %s', async (_, extension, options) => {
  // The frames are 4 to 12 ms late, and nothing moves for a second in the middle.
  const times = "settb=1/90000,setpts='PTS+gt(N,0)*(360+random(1)*700)+gte(N,20)*90000'";
  // 0.7 seconds at 60 fps make the 42 frames expected below. A frame lasts 1500 ticks of 1/90000 s
  // and the delay stays below 1060, so frames keep their order.
  const clip = await makeNumberedClip('b.mp4', { seconds: 0.7, fps: 60 });
  // Passthrough and the fine time base preserve the uneven times; a constant frame rate would even
  // them out before the job sees them.
  const recorded = await remake(clip, 'paused.mp4', [
    ...['-vf', times, '-fps_mode', 'passthrough', '-enc_time_base', '1/90000'],
    ...['-c:v', 'h264_mediacodec', '-b:v', '1M'],
  ]);
  const copy = await remake(recorded, `copy.${extension}`, ['-c', 'copy', ...options]);
  const { file } = await runJob(filterJob('video_filtered', 'null'), copy);
  // The set ignores repeats, which may fill the pause, so only a lost frame lowers the count.
  expect(new Set(await frameNumbers(file)).size).toBe(42);
});

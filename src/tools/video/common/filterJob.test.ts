// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makeClip, probed, remake } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { leftAndRight } from '@/tools/common/testing/fadingClip';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { filterJob } from './filterJob';

const recording = recordingsOf(makeClip('a.mp4', { size: '96x54', duration: 1 }));

test.each([
  ['odd.webm', null],
  ['camera.mov', null],
  ['old.wmv', 'hue=s=0'],
] as const)('%s, which MP4 cannot hold as it is, with the filter %s', async (name, chain) => {
  const { file } = await runJob(filterJob('video_filtered', chain), await recording(name));
  expect(await probed(file)).toMatchObject({ size: '96x54', sound: true });
});

test('filters a lossless screen recording in planar RGB', async () => {
  const rgb = ['-vf', 'scale=321:181,setsar=1', '-c:v', 'libvpx-vp9', '-pix_fmt', 'gbrp'];
  const screen = await remake(await recording('camera.mov'), 'screen.webm', rgb);
  const { file } = await runJob(filterJob('video_filtered', 'colorlevels=romax=0.6'), screen);
  expect(await probed(file)).toMatchObject({ size: '320x180' });
});

test.each([null, 'null'])(
  'hides the pixels behind transparency, with the filter %s',
  async (chain) => {
    const white = await makeClip('white.mp4', { picture: 'color=c=white:r=10', size: '80x80' });
    const half = await remake(white, 'half.webm', [
      ...['-vf', "format=yuva420p,geq=lum=235:cb=128:cr=128:a='255*lt(X,40)'"],
      ...['-c:v', 'libvpx-vp9', '-auto-alt-ref', '0'],
    ]);
    const { file } = await runJob(filterJob('video_filtered', chain), half);
    expect(await leftAndRight(file)).toEqual([10, 0]);
  },
);

test('keeps all frames of a screen recording that was copied to an MKV', async () => {
  const shown = Array.from({ length: 30 }, (_, n) => n).filter((n) => n < 12 || n > 19);
  const pause = ['-vf', "select='not(between(n,12,19))'", '-fps_mode', 'vfr'];
  const recorded = await remake(await makeNumberedClip('b.mp4'), 'paused.mp4', [
    ...[...pause, '-c:v', 'h264_mediacodec', '-b:v', '1M'],
  ]);
  const copy = await remake(recorded, 'paused.mkv', ['-c', 'copy']);
  const { file } = await runJob(filterJob('video_filtered', 'null'), copy);
  expect([...new Set(await frameNumbers(file))]).toEqual(shown);
});

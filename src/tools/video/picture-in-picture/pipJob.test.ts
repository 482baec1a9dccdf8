// @vitest-environment node
import '@/media/testing/phone';
import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { decoded, makeClip, probed, remake } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { leftAndRight } from '@/tools/common/testing/fadingClip';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { pipJob } from './pipJob';

test.each([
  [true, 'inset.mp4'],
  [false, 'inset.ts'],
])(
  'a short, wide inset is cropped and repeated (sound in the main video: %s, file: %s)',
  async (sound, name) => {
    const main = await makeClip('main.mp4', {
      picture: 'color=c=black:r=10',
      size: '80x80',
      sound,
    });
    const white = await makeClip('white.mp4', {
      picture: 'color=c=white:r=10',
      size: '160x40',
      duration: 0.5,
    });
    // This side would only be visible if the inset were squeezed instead of cropped.
    const drawing = ['-vf', 'drawbox=w=50:c=black:t=fill', '-c:v', 'h264_mediacodec', '-b:v', '1M'];
    const inset = await remake(white, name, drawing);
    const job = pipJob({ position: { x: 0.75, y: 0.25 }, scale: 0.25, opacity: 0.6 });
    const { file } = await runJob(job, [main, inset]);
    expect(await probed(file)).toEqual({ size: '80x80', duration: expect.closeTo(2, 0.6), sound });

    const look = [
      '-ss',
      '1.8',
      '-frames:v',
      '1',
      '-vf',
      'scale=4:4:flags=area,format=gray',
      '-f',
      'rawvideo',
    ];
    const tenths = [...(await decoded(file, look))].map((grey) => Math.round(grey / 25.5));
    expect(tenths.join('')).toBe('0000000600000000');
  },
);

test('a window without decodable frames fails instead of being repeated forever', async () => {
  const main = await makeClip('main.mp4');
  const inset = await makeClip('damaged.mp4', { sound: false });
  const bytes = readFileSync(inset);
  writeFileSync(inset, bytes.fill(0x7f, bytes.indexOf('mdat') + 4, bytes.indexOf('moov') - 4));
  const job = pipJob({ position: { x: 0, y: 0 }, scale: 0.5, opacity: 1 });
  expect((await runJob(job, [main, inset])).toast).toBe('error: 导出失败');
});

test('an old FLV with sound is repeated', async () => {
  const inset = join(cacheDir, 'old.flv');
  const source = 'color=c=white:s=40x40:r=10:d=0.5 -f lavfi -i sine=d=0.5 -ar 44100';
  const command = `-v error -f lavfi -i ${source} -c:v flv1 -y`;
  execFileSync(process.env.FFMPEG_PATH || 'ffmpeg', [...command.split(' '), inset]);
  const main = await makeClip('main.mp4', { picture: 'color=c=black:r=10', size: '80x80' });
  const job = pipJob({ position: { x: 0, y: 0 }, scale: 1, opacity: 1 });
  const { file } = await runJob(job, [main, inset]);
  const frames = await decoded(file, ['-vf', 'scale=1:1,format=gray', '-f', 'rawvideo']);
  expect([frames.length >= 19, Math.min(...frames) > 200]).toEqual([true, true]);
});

test('a window whose picture starts late is shown', async () => {
  const main = await makeClip('main.mp4');
  const inset = await remake(main, 'call.mkv', ['-vf', 'trim=start=1.5', '-fps_mode', 'vfr']);
  const job = pipJob({ position: { x: 0, y: 0 }, scale: 0.5, opacity: 1 });
  expect((await runJob(job, [main, inset])).toast).toBe(SAVED);
});

test('the main video shows through a transparent WebM', async () => {
  const main = await makeClip('grey.mp4', { picture: 'color=c=white:r=10', size: '80x80' });
  const black = await makeClip('black.mp4', { picture: 'color=c=black:r=10', size: '80x80' });
  const half = [
    '-vf',
    "format=yuva420p,geq=lum=16:cb=128:cr=128:a='255*lt(X,40)'",
    '-c:v',
    'libvpx-vp9',
  ];
  const inset = await remake(black, 'half.webm', [...half, '-auto-alt-ref', '0']);
  const job = pipJob({ position: { x: 0, y: 0 }, scale: 1, opacity: 1 });
  expect(await leftAndRight((await runJob(job, [main, inset])).file)).toEqual([0, 10]);
});

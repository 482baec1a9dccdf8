// @vitest-environment node
import '../../testing/folder.ts';
import { appendFileSync, copyFileSync, readFileSync, renameSync } from 'node:fs';
import { basename, join } from 'node:path';
import { beforeAll, expect, test } from 'vitest';
import { turnUpright } from '../album/turnUpright.ts';
import { probe } from '../ffmpeg/probe.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { folders } from '../folder.ts';
import { playableOf } from './playable.ts';
import { thumbnailOf } from './thumbnails.ts';

const at = (name: string) => join(folders.cacheDir, name);

/**
 * The name serves as both FFmpeg's run id and the output file; `-y` lets a later call overwrite
 * it, as the loop over `pixel.raw` does.
 */
async function make(name: string, args: string[]): Promise<string> {
  const run = await runFFmpeg(name, [...args, '-y', at(name)]);
  expect(run, run.output).toMatchObject({ returnCode: 0 });
  return at(name);
}

/** FFmpeg has no access to the phone's own folders, so copy the file. */
function reachable(path: string): string {
  copyFileSync(path, at(basename(path)));
  return at(basename(path));
}

beforeAll(() =>
  make('orange.mp4', [
    '-f',
    'lavfi',
    '-i',
    'color=0xC85A14:s=96x54:d=0.2',
    '-c:v',
    'h264_mediacodec',
  ]),
);

test('the thumbnail of a transparent PNG named ".jpg" is white', async () => {
  const clear = ['-f', 'lavfi', '-i', 'color=black@0:s=64x48,format=rgba', '-frames:v', '1'];
  const picture = at('clear.jpg');
  // Renaming keeps the PNG content, so the extension now contradicts it.
  renameSync(await make('clear.png', clear), picture);
  const small = reachable(await thumbnailOf(picture));
  // Scaling to one grey pixel makes the first byte the average brightness. The hidden colour is
  // black, so merely dropping the alpha channel would give a value near 0.
  const raw = ['-vf', 'scale=1:1', '-pix_fmt', 'gray', '-f', 'rawvideo'];
  expect(readFileSync(await make('clear.raw', ['-i', small, ...raw]))[0]).toBeGreaterThan(250);
});

test('the preview of an AVI with B-frames shows each frame at its time', async () => {
  // Frame N has brightness 20*N, so the ten frames run from 0 to 180 and no two are alike.
  const steps = 'color=s=64x48:r=10:d=1,geq=lum=20*N:cb=128:cr=128';
  const avi = await make('steps.avi', ['-f', 'lavfi', '-i', steps, '-c:v', 'libx264']);
  const preview = reachable(await playableOf(avi));
  // `fps=10` picks frames by their timestamps: a misplaced one would be dropped and a neighbour
  // repeated, leaving fewer than ten distinct values.
  const raw = ['-vf', 'fps=10,scale=1:1', '-pix_fmt', 'gray', '-f', 'rawvideo'];
  const shown = readFileSync(await make('steps.raw', ['-i', preview, ...raw]));
  expect(new Set(shown).size).toBe(10);
});

test('the preview of a clip that becomes wider does not squeeze its picture', async () => {
  const stream = ['-c:v', 'mpeg2video', '-bf', '0', '-muxdelay', '0'];
  const white = (size: string) => ['-f', 'lavfi', '-i', `color=white:s=${size}:r=25:d=1`];
  const clip = await make('square.ts', [...white('64x64'), ...stream]);
  // The offset of one second lets the wide part continue where the square one ends, once its bytes
  // are appended.
  const wide = await make('wide.ts', [...white('128x64'), '-output_ts_offset', '1', ...stream]);
  appendFileSync(clip, readFileSync(wide));
  const preview = reachable(await playableOf(clip));
  // The white square fills the corner at first. Fitted into 64x64, the 128x64 picture shrinks to
  // 64x32 with 16 black rows above and below, so the corner turns dark; a squeezed picture would
  // keep it white.
  const corner = ['-vf', 'crop=8:8:0:0,scale=1:1', '-pix_fmt', 'gray', '-f', 'rawvideo'];
  const brightness = readFileSync(await make('corner.raw', ['-i', preview, ...corner]));
  expect([brightness.at(0)! > 200, brightness.at(-1)! < 50]).toEqual([true, true]);
});

test('thumbnail and preview of an HDR clip keep its colours', async () => {
  // Labels the clip as BT.709, makes its light linear, then encodes it as BT.2020 with the HLG
  // curve.
  const toHlg =
    'setparams=colorspace=bt709:color_primaries=bt709:color_trc=bt709,zscale=t=linear:npl=203,' +
    'format=gbrpf32le,zscale=p=bt2020:t=arib-std-b67:m=bt2020nc:r=tv:npl=203';
  const hdr = await make('hdr.mp4', [
    ...['-i', at('orange.mp4'), '-vf', toHlg, '-c:v', 'h264_mediacodec', '-pix_fmt', 'yuv420p10le'],
  ]);
  for (const derived of [await thumbnailOf(hdr), await playableOf(hdr)]) {
    const pixel = await make('pixel.raw', [
      ...['-i', reachable(derived), '-vf', 'scale=1:1', '-pix_fmt', 'rgb24', '-f', 'rawvideo'],
    ]);
    const [red = 0, , blue = 0] = readFileSync(pixel);
    // The source colour has red 200 and blue 20, a gap of 180. Washed-out colours would narrow it,
    // while 160 tolerates small coding losses.
    expect(red - blue).toBeGreaterThan(160);
  }
});

test('the preview of a portrait clip is upright', async () => {
  const upright = turnUpright(await make('upright.mov', ['-i', at('orange.mp4'), '-c', 'copy']));
  const preview = await probe(reachable(await playableOf(upright)));
  // The source is 96x54, so swapped sides show that the turn is in the encoded picture itself.
  expect(preview?.streams[0]).toMatchObject({ width: 54, height: 96 });
});

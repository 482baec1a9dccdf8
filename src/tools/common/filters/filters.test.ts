// @vitest-environment node
import '@/media/testing/phone';
import { execFileSync } from 'node:child_process';
import { beforeAll, expect, test, vi } from 'vitest';
import {
  applyVideoFilter,
  buildManualAdjustmentFilter,
  buildPresetFilterCommand,
  execute,
} from '@/media';
import { cacheDir } from '@/media/testing/phone';
import { DEFAULT_ADJUSTMENTS } from './adjustmentItems';
import { IMAGE_FILTER_PRESETS } from './imagePresets';
import { FILTER_PRESETS } from './presets';
import {
  colorAdjustLayers,
  imageFilterLayers,
  presetLayers,
  videoFilterLayers,
} from './previewLayerRules';

// These tests start real FFmpeg processes, which can outlast Vitest's default limits; the hook
// that makes the source picture needs the longer time as well.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 });

/**
 * The `!` only silences the type check: an unknown id gives undefined, and the test then fails on
 * reading `filter` or `preview`.
 */
const presetOf = (wanted: string) => FILTER_PRESETS.find(({ id }) => id === wanted)!;
/**
 * The space in the name makes the tests cover paths with spaces too.
 */
const source = `${cacheDir}/clear red.png`;
// One 9x9 frame of red 200, green 40, blue 40 at half opacity. `format=rgba` and PNG keep the
// alpha channel and the exact values, which the blending test compares.
beforeAll(() =>
  execute(['-f', 'lavfi', '-i', 'color=0xC82828@0.5:s=9x9,format=rgba', '-frames:v', '1', source]),
);

/**
 * Returns red, green, blue and alpha, each 0 to 255, of the top left pixel: FFmpeg writes raw RGBA
 * to stdout, and the first four bytes are that pixel. It runs FFmpeg directly because it needs the
 * bytes from stdout. The default `null` is FFmpeg's filter that passes frames on unchanged.
 */
function firstPixel(path: string, filter = 'null'): number[] {
  const raw = ['-vf', filter, '-frames:v', '1', '-f', 'rawvideo', '-pix_fmt', 'rgba', '-'];
  const ffmpeg = process.env.FFMPEG_PATH || 'ffmpeg';
  return [...execFileSync(ffmpeg, ['-v', 'error', '-i', path, ...raw]).subarray(0, 4)];
}

/**
 * Each call overwrites the same output file, so calls must run one after another; two at once
 * could read each other's picture.
 */
async function filteredPixel(chain: string | null): Promise<number[]> {
  const path = `${cacheDir}/filtered.png`;
  // A null chain means an unchanged picture, for which `-vf` still needs a filter name.
  await execute(['-i', source, '-vf', chain ?? 'null', '-y', path]);
  return firstPixel(path);
}

test('the intensity blends the preset with the picture, and keeps transparency', async () => {
  const at = (intensity: number) =>
    filteredPixel(buildPresetFilterCommand(presetOf('bw_classic').filter, intensity));
  // The awaits inside the array run in sequence, as the shared output file requires; `Promise.all`
  // would not do here.
  const [plain, weak, full] = [await at(0), await at(25), await at(100)];
  // Makes sure that the preset changes red strongly. If plain and full were nearly equal, the
  // blend check below would hold for any intensity.
  expect(plain[0]! - full[0]!).toBeGreaterThan(100);
  for (const [channel, value] of weak.entries()) {
    // At intensity 25 a channel keeps three quarters of its plain value: going from 200 to 80 in
    // full, it should be 150 + 20 = 170. The loop includes alpha, and the margin allows for
    // rounding.
    expect(Math.abs(value - (0.75 * plain[channel]! + 0.25 * full[channel]!))).toBeLessThan(3);
  }
});

test('a preset at low intensity hardly changes the colours of HD video', async () => {
  const [inputPath, outputPath] = [`${cacheDir}/hd.mp4`, `${cacheDir}/faint.mp4`];
  // A flat colour in a short, small clip is enough, since only one pixel is compared; the BT.709
  // tag is what makes it count as HD colour.
  const green = ['-f', 'lavfi', '-i', 'color=0x28A050:s=64x64:d=0.2'];
  await execute([...green, '-colorspace', 'bt709', inputPath]);
  // With only 1 percent of the preset mixed in, a visible shift would have to come from the colour
  // conversion around the filter.
  const filterCommand = buildPresetFilterCommand(presetOf('portrait_rosy').filter, 1);
  await applyVideoFilter({ inputPath, outputPath, filterCommand });
  // Decodes both files with the BT.709 matrix, so that a result encoded with another matrix shows
  // up as a colour difference.
  const asPlayed = (path: string) => firstPixel(path, 'scale=in_color_matrix=bt709');
  const before = asPlayed(inputPath);
  for (const [channel, value] of asPlayed(outputPath).entries()) {
    // The margin leaves room for the 1 percent of the preset and for losses from video encoding.
    expect(Math.abs(value - before[channel]!)).toBeLessThan(6);
  }
});

// The number is the channel that the adjustment should raise above blue: 0 is red for temperature,
// 1 is green for tint.
test.each([
  ['temperature', 0],
  ['tint', 1],
])('%s changes dark and light areas alike, as in the preview', async (name, channel) => {
  const chain = buildManualAdjustmentFilter({ ...DEFAULT_ADJUSTMENTS, [name]: 100 });
  for (const grey of [40, 128, 200]) {
    // `lutrgb` first paints the picture in a flat grey, so the chain starts from equal channels
    // and the whole difference measured below is its own work. The three greys stand for dark,
    // middle and light areas.
    const pixel = await filteredPixel(`lutrgb=r=${grey}:g=${grey}:b=${grey},${chain}`);
    expect(pixel[channel]! - pixel[2]!).toBeGreaterThan(30);
  }
});

test('FFmpeg accepts every preset', async () => {
  // The builder returns null for the entry without a filter, and `?? []` lets `flatMap` drop it.
  // The table has 111 entries, so 110 chains remain; adding a preset means raising this number.
  const chains = FILTER_PRESETS.flatMap(({ filter }) => buildPresetFilterCommand(filter) ?? []);
  expect(chains).toHaveLength(110);
  // One FFmpeg run gets one discarded output per chain, which saves 110 process starts.
  // `-filter_threads 1` keeps the many filter graphs from each opening a larger thread pool.
  await execute([
    '-filter_threads',
    '1',
    '-i',
    source,
    ...chains.flatMap((chain) => ['-vf', chain, '-f', 'null', '-']),
  ]);
});

// An id without a matching preset is left out without an error, so only the count, which includes
// `none`, reveals a misspelt or renamed id.
test('every preset offered for photos exists in the preset table', () =>
  expect(IMAGE_FILTER_PRESETS).toHaveLength(64));

const values = (change: object) => ({ ...DEFAULT_ADJUSTMENTS, ...change });
// First row: at intensity 50 the overlay's 0.08 becomes 0.04, and brightness 0.05 becomes a white
// layer of 0.05 * 0.5 * 0.5 = 0.0125. At intensity 0 no layers are left at all, rather than layers
// with opacity 0. In the third row tint and saturation add no layer, so the photo rules give only
// the one for temperature.
test.each([
  [presetLayers(presetOf('portrait_soft').preview, 50), '#FFE4E1 0.04, #FFFFFF 0.0125'],
  [presetLayers(presetOf('effect_retro').preview, 0), ''],
  [imageFilterLayers(values({ temperature: 50, tint: -50, saturation: 30 })), '#FFA500 0.1'],
  [videoFilterLayers(values({ glow: 100, shadows: -100 })), '#FFD700 0.15, #000000 0.075'],
  [colorAdjustLayers(values({ temperature: -40, tint: 100 })), '#4A90D9 0.1, #00FF00 0.15'],
])('preview layers %#', (previewLayers, expected) => {
  // Rounding to four places hides floating point noise, and `Number` removes trailing zeros, so
  // 0.0400 is written as 0.04.
  const written = previewLayers.map(
    ({ color, opacity }) => `${color} ${Number(opacity.toFixed(4))}`,
  );
  // Comparing the joined text also checks the order, which matters because the first layer lies at
  // the bottom.
  expect(written.join(', ')).toBe(expected);
});

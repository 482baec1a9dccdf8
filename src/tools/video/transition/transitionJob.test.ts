// @vitest-environment node
import '@/media/testing/phone';
import { expect, test, vi } from 'vitest';
import { transitionVideos } from '@/media';
import { probed } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordToasts, runJob, SAVED } from '@/tools/common/testing/runJob';
import { makeColorClip, makeUnlikeClips, watchJoined } from '@/tools/common/testing/unlikeClips';
import { TRANSITION_PRESETS } from './presets';
import { TransitionTool } from './TransitionTool';
import { calculateOutputDuration, transitionJob } from './transitionJob';

// Its components cannot be loaded in Node.
vi.mock('@/media/player', () => ({ videoPlayerEvent: { pause() {} } }));

/**
 * Made once and shared by the tests below. Their lengths are 1000, 417 and 600 ms, so the clips
 * differ in more than colour.
 */
const [red, lime, blue] = await makeUnlikeClips();
/**
 * Asks for 1000 ms, which is more than the shorter clips can give, so the limiting of overlaps is
 * exercised.
 */
const second = (type: string) => ({ type, duration: 1000 });

test('clips shorter than their transitions give the announced duration, with sound in sync', async () => {
  // Mixes transitions that overlap clips with cuts that do not, since both kinds must work in one
  // output.
  const transitions = ['fade', 'none', 'wipeleft', 'none'].map(second);
  const { file, toast } = await runJob(transitionJob(transitions), [red, lime, red, lime, blue]);
  // The clips add up to 3434 ms. The expected 3017 leaves 417 ms for all overlaps together,
  // although fade and wipeleft ask for 1000 each.
  const announced = calculateOutputDuration([1000, 417, 1000, 417, 600], transitions);
  expect([toast, announced]).toEqual([SAVED, 3017]);
  // A precision of 0.7 digits allows a deviation of about 0.1 s.
  expect(await probed(file)).toMatchObject({
    size: '720x1280',
    duration: expect.closeTo(3.02, 0.7),
  });
  const { colors, lag } = await watchJoined(file);
  expect(colors).toEqual(['red', 'lime', 'red', 'lime', 'blue', 'white']);
  // One digit of precision means that sound and picture may be less than 0.05 s apart.
  expect(lag).toBeCloseTo(0, 1);
});

test('keeps what follows a clip of a single frame', async () => {
  // At 30 fps a frame lasts about 33 ms, so 0.02 s leaves room for just one.
  const frame = await makeColorClip('white', { size: '64x36', fps: 30, seconds: 0.02 });
  const { file } = await runJob(transitionJob(['fade', 'fade'].map(second)), [red, frame, lime]);
  expect((await watchJoined(file)).colors).toEqual(['red', 'white', 'lime']);
});

test('FFmpeg supports every transition', async () => {
  // 200 ms is less than half of a 500 ms clip, so no overlap is shortened.
  const transitions = TRANSITION_PRESETS.map(({ type }) => ({ type, duration: 200 }));
  // One clip more than there are transitions, all from the same file; only the effects matter
  // here.
  const videos = [red, ...transitions].map(() => ({
    inputPath: red,
    duration: 500,
    hasAudio: true,
  }));
  const outputPath = `${cacheDir}/all.mp4`;
  await transitionVideos({ videos, transitions, outputPath, outputWidth: 36, outputHeight: 64 });
  // 23 presets join 24 clips, but "none" does not overlap, which leaves 22 overlaps: 12 - 4.4 =
  // 7.6 s.
  expect((await probed(outputPath)).duration).toBeCloseTo(24 * 0.5 - 22 * 0.2, 0.7);
});

// More clips than a single run opens.
test.each(['none', 'fade'])('many joints (%s) keep the sound in sync', async (type) => {
  // Declared silent, so the sound of the last clip reveals any shift that has built up over the 12
  // joints.
  const short = { inputPath: lime, duration: 417, hasAudio: false };
  const videos = [...Array(12).fill(short), { inputPath: blue, duration: 600, hasAudio: true }];
  const [transitions, outputPath] = [Array(12).fill(second(type)), `${cacheDir}/${type}.mp4`];
  await transitionVideos({ videos, transitions, outputPath, outputWidth: 36, outputHeight: 64 });
  expect((await watchJoined(outputPath)).lag).toBeCloseTo(0, 1);
});

test('transitions stay with their neighbouring clips when clips are deleted or added', async () => {
  // The missing file is dropped, which leaves red, lime, blue and red with gaps 0 to 2.
  const tool = new TransitionTool([red, lime, '/missing.mp4', blue, red]);
  await tool.open();
  for (const gap of [0, 1, 2]) tool.changeTransition({ type: `kind ${gap}` }, gap);
  // Not awaited yet, so that the deletion happens while the new clip is still being added.
  const adding = tool.pick([{ uri: lime } as never]);
  tool.deleteVideo(1);
  await adding;
  expect(tool.clips.items.map(({ file }) => file.uri)).toEqual([red, blue, red, lime]);
  // Deleting lime removes both of its gaps, and the new neighbours red and blue get the default
  // fade. "kind 2" stays between blue and red, and the added clip brings another fade.
  expect(tool.transitions.map(({ type }) => type)).toEqual(['fade', 'kind 2', 'fade']);
  tool.visit.close();
});

test('reopens the album if none of the picked videos is readable', async () => {
  const toasts = recordToasts();
  const tool = new TransitionTool();
  await tool.pick([{ uri: '/missing.mp4' } as never]);
  // The failed pick leaves the tool without input, so the album is open again.
  expect([toasts, tool.needsInput, tool.visit.isPicking]).toEqual([
    ['error: 未能加载视频'],
    true,
    true,
  ]);
});

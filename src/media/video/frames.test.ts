// @vitest-environment node
import '../testing/phone';
import { beforeAll, expect, test, vi } from 'vitest';
import { extractVideoFrames, getMD5, splitVideo } from '..';
import { ffmpeg } from '../runner';
import { makeClip, probed } from '../testing/clips';
import { cacheDir } from '../testing/phone';

vi.setConfig({ testTimeout: 120_000 });

const clip = `${cacheDir}/clip.mp4`;
beforeAll(() => makeClip('clip.mp4', { size: '64x48', duration: 4 }));

test('extracts the frames at their times, in order, until it is stopped', async () => {
  const onFrameExtracted = vi.fn();
  // The default position is the middle of each share, so four frames over 4 s are taken at 0.5,
  // 1.5, 2.5 and 3.5 s. File names depend only on the index, so the later calls overwrite these
  // files, and the MD5 comparison has to come before them.
  const options = {
    inputPath: clip,
    outputDir: cacheDir,
    duration: 4,
    frameCount: 4,
    onFrameExtracted,
  };
  const files = await extractVideoFrames(options);
  expect(files).toHaveLength(4);
  expect(onFrameExtracted.mock.calls).toEqual(files.map((path, index) => [index, path]));

  // The frame that is visible at 2.5 s.
  const slowly = `${cacheDir}/slowly.jpg`;
  // The quality must equal the default of `extractVideoFrames`, or the bytes would differ. With
  // `-ss` after the input, FFmpeg decodes from the start and drops what is earlier.
  const quality = ['-frames:v', '1', '-q:v', '10'];
  await ffmpeg.run(['-i', clip, '-ss', '2.48', ...quality, '-y', slowly]);
  expect(await getMD5(files[2]!)).toBe(await getMD5(slowly));

  // Up to four frames are started ahead, but the third call returns false, so only two are ever
  // written.
  let asked = 0;
  const shouldContinue = () => ++asked <= 2;
  expect(await extractVideoFrames({ ...options, shouldContinue })).toEqual(files.slice(0, 2));
  expect(await extractVideoFrames({ ...options, duration: Number.NaN })).toEqual([]);
  // The last two frames would be after the end of the clip.
  expect(await extractVideoFrames({ ...options, duration: 8 })).toEqual(files.slice(0, 2));
});

test('a segment after the end fails without affecting the others', async () => {
  const onSegmentProgress = vi.fn();
  // Milliseconds; the clip ends at 4000.
  const segments = [
    { startTime: 0, endTime: 1000 },
    { startTime: 5000, endTime: 6000 },
    { startTime: 1000, endTime: 3000 },
  ];
  const options = { inputPath: clip, outputDir: cacheDir, segments, onSegmentProgress };
  const results = await splitVideo(options);
  // The failed segment keeps its number, so the third is still `segment_003.mp4`.
  expect(results).toMatchObject([
    { index: 1, success: true, thumbnailPath: `${cacheDir}/thumb_001.jpg`, duration: 1000 },
    { index: 2, success: false, thumbnailPath: '', outputPath: '' },
    { index: 3, success: true, outputPath: `${cacheDir}/segment_003.mp4` },
  ]);
  expect((await probed(results[2]!.outputPath)).duration).toBeCloseTo(2, 1);
  expect(onSegmentProgress).toHaveBeenLastCalledWith(3, 3);
});

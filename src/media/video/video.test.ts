// @vitest-environment node
import '../testing/phone';
import { writeFileSync } from 'node:fs';
import { beforeAll, expect, test, vi } from 'vitest';
import { turnUpright } from '../../../phone/host/album/turnUpright.ts';
import * as media from '..';
import { makeClip, makePicture, probed, remake } from '../testing/clips';
import { cacheDir } from '../testing/phone';
import { recordingsOf } from '../testing/recordings';

// Every case runs FFmpeg on real clips, several at once, which can take far longer than the
// default limits.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 });

const at = (name: string) => `${cacheDir}/${name}`;
/**
 * Spaces, quotes, a percent sign, "#" and Chinese characters show whether paths survive their way
 * into the commands.
 */
const clip = at(`片段 "50%" #1 it's.mp4`);
const silent = at('silent.mp4');
const upright = at('upright.mp4');
const poster = at('poster.png');

beforeAll(async () => {
  // These have to exist first, because the files below are derived from `clip`.
  await Promise.all([
    makeClip(media.getFileName(clip), { size: '80x60', duration: 3 }),
    makeClip('silent.mp4', { size: '60x80', sound: false }),
    makePicture('poster.png', '80x60'),
  ]);
  // Works on a copy, so that `clip` itself keeps its orientation for the other cases.
  turnUpright(await remake(clip, 'upright.mp4', ['-c', 'copy']));
  // With a time base of 1/1, START and END are seconds: one chapter that spans the whole clip.
  writeFileSync(
    at('chapters.txt'),
    ';FFMETADATA1\n[CHAPTER]\nTIMEBASE=1/1\nSTART=0\nEND=3\ntitle=a',
  );
  // The text file is a second input. FFmpeg takes chapters from the first input that has some,
  // which is this one.
  await remake(clip, 'film.mkv', ['-i', at('chapters.txt'), '-c', 'copy']);
});

type Options = { outputPath: string };
interface Case {
  name: string;
  run(options: Options): Promise<unknown>;
  size: string;
  duration: number;
  sound: boolean;
}

const small = { outputWidth: 36, outputHeight: 64 };
const canvas = { canvasWidth: 200, canvasHeight: 301, videoWidth: 160, videoHeight: 120 };
/**
 * `as const` keeps 'none' a literal type, as `mirrorDirection` requires. Cases that change a trim
 * time must do so after spreading this.
 */
const untouched = { rotation: 0, mirrorDirection: 'none', trimStart: 0, trimEnd: 0 } as const;

const cases: Case[] = [
  {
    name: 'cut out and trimmed',
    // The width is 0.5 × 80 = 40. The height is 0.52 × 60 = 31.2, rounded to 31 and lowered to the
    // even 30.
    run: (o) =>
      media.cropAndTrimVideo({
        ...o,
        inputPath: clip,
        trimStartTime: 1000,
        trimEndTime: 2000,
        cropArea: { x: 0.25, y: 0, width: 0.5, height: 0.52 },
        videoSize: { width: 80, height: 60 },
      }),
    size: '40x30',
    duration: 1,
    sound: true,
  },
  {
    name: 'trimmed',
    // The chapter in this source lasts 3 s, so it would outlast the 1.5 s kept here if it were
    // copied.
    run: (o) => media.trimVideo({ ...o, inputPath: at('film.mkv'), startTime: 0.5, duration: 1.5 }),
    size: '80x60',
    duration: 1.5,
    sound: true,
  },
  {
    name: 'compressed',
    // Only the width is given; the height follows from the ratio of 60x80, so 30 leads to 40.
    run: (o) => media.compressVideo({ ...o, inputPath: silent, videoBitrate: 300, width: 30 }),
    size: '30x40',
    duration: 2,
    sound: false,
  },
  {
    name: 'spliced',
    // The lengths are 2 s (from 1 s to the end, as `trimEnd` is 0), 2 s (an end of 9 s lies beyond
    // the clip and is ignored) and 1 s, together 5 s. The second clip has no sound and the third
    // is muted, yet the result must have a sound track.
    run: (o) =>
      media.spliceVideos({
        ...o,
        ...small,
        videos: [
          {
            inputPath: clip,
            actualDuration: 3,
            hasAudio: true,
            muted: false,
            trimStart: 1000,
            trimEnd: 0,
            rotation: 90,
            mirrorDirection: 'both',
            filterCommand: 'eq=brightness=0.05',
          },
          {
            ...untouched,
            inputPath: silent,
            actualDuration: 2,
            hasAudio: false,
            muted: false,
            trimEnd: 9000,
          },
          {
            ...untouched,
            inputPath: upright,
            actualDuration: 3,
            hasAudio: true,
            muted: true,
            trimEnd: 1000,
          },
        ],
      }),
    ...{ size: '36x64', duration: 5, sound: true },
  },
  {
    name: 'joined by a fade and a cut',
    // The fade overlaps the clips by 0.5 s, and a cut ignores its duration: 3 + 2 + 3 − 0.5 = 7.5
    // s.
    run: (o) =>
      media.transitionVideos({
        ...{ ...o, ...small },
        videos: [
          { inputPath: clip, duration: 3000, hasAudio: true },
          { inputPath: silent, duration: 2000, hasAudio: false },
          { inputPath: clip, duration: 3000, hasAudio: true },
        ],
        transitions: [
          { type: 'fade', duration: 500 },
          { type: 'none', duration: 1000 },
        ],
      }),
    size: '36x64',
    duration: 7.5,
    sound: true,
  },
  {
    name: 'joined by a fade longer than a clip',
    // The overlap is limited to half of the shorter clip, 0.4 s instead of 1 s: 0.8 + 3 − 0.4 =
    // 3.4 s.
    run: (o) =>
      media.transitionVideos({
        ...{ ...o, ...small },
        videos: [
          { inputPath: silent, duration: 800, hasAudio: false },
          { inputPath: clip, duration: 3000, hasAudio: true },
        ],
        transitions: [{ type: 'circleopen', duration: 1000 }],
      }),
    size: '36x64',
    duration: 3.4,
    sound: true,
  },
  {
    name: 'with an intro, and an outro that is no medium',
    // The setup creates no nothing.mp4, so the outro has to be left out without an error: 2 + 3 =
    // 5 s.
    run: (o) =>
      media.addVideoIntroOutro({
        ...o,
        ...small,
        introPath: silent,
        mainPath: clip,
        outroPath: at('nothing.mp4'),
      }),
    size: '36x64',
    duration: 5,
    sound: true,
  },
  {
    name: 'upright, with a part shown first',
    run: (o) =>
      media.prependVideoPreview({
        ...o,
        inputPath: upright,
        previewStartTime: 1000,
        previewEndTime: 2500,
        transitionType: 'slideleft',
      }),
    size: '60x80',
    duration: 3.5,
    sound: true,
  },
  {
    name: 'with a part moved to the front',
    // The part is moved, not repeated, so the length stays 2 s: 0.6 s in front and the other 1.4 s
    // after it.
    run: (o) =>
      media.prependVideoPreview({
        ...o,
        inputPath: silent,
        previewStartTime: 1000,
        previewEndTime: 1600,
        keepOriginalPreview: false,
      }),
    size: '60x80',
    duration: 2,
    sound: true,
  },
  ...[
    { backgroundType: 'blur', blurValue: 20 },
    { backgroundType: 'image', backgroundImage: poster },
    { backgroundType: 'color', backgroundColor: '#ff0000' },
  ].map((background) => ({
    name: `on a canvas (${background.backgroundType})`,
    // The canvas height of 301 is odd and has to become 300. The negative and the fractional
    // padding must be accepted too.
    run: (o: Options) =>
      media.adjustVideoCanvas({
        ...o,
        ...canvas,
        ...background,
        inputPath: clip,
        padX: -10,
        padY: 90.5,
      }),
    size: '200x300',
    duration: 3,
    sound: true,
  })),
  {
    name: 'with a picture on it',
    // In the graph, input 0 is the clip and input 1 the picture.
    run: (o) =>
      media.addImageWatermark({
        ...o,
        inputPath: clip,
        imagePath: poster,
        watermarkFilter: '[1:v]scale=40:30[wm];[0:v][wm]overlay=5:5',
      }),
    size: '80x60',
    duration: 3,
    sound: true,
  },
  {
    name: 'with a video in it',
    // The inner video ends after 2 s, but the result must last as long as the main one. Its width
    // of 31 is odd on purpose of covering such sizes.
    run: (o) =>
      media.exportVideoInPicture({
        ...o,
        mainVideoPath: clip,
        pipVideoPath: silent,
        opacity: 0.5,
        pipX: 10,
        pipY: 20,
        pipWidth: 31,
        pipHeight: 40,
      }),
    size: '80x60',
    duration: 3,
    sound: true,
  },
];

// Sound is encoded in blocks of 0.02 s, which add up when joining.
const about = (duration: number) => expect.closeTo(duration, 0.6);

// The cases run at the same time and name their output after themselves, so each name must be
// unique and valid in a file name.
test.concurrent.each(cases)('a video $name', async ({ name, run, size, duration, sound }) => {
  const outputPath = at(`${name}.mp4`);
  await run({ outputPath });
  // The second argument of `closeTo` counts decimal digits, not seconds: 0.6 allows a difference
  // of 10^-0.6 / 2, about 0.13 s.
  expect(await probed(outputPath)).toEqual({ size, sound, duration: about(duration) });
});

test('a rotated video that changes its size can be shown in itself', async () => {
  const rotated = await recordingsOf(Promise.resolve(clip))('upright, then larger.mp4');
  const outputPath = at('in itself.mp4');
  await media.exportVideoInPicture({
    ...{ outputPath, mainVideoPath: rotated, pipVideoPath: rotated, opacity: 1 },
    ...{ pipX: 0, pipY: 0, pipWidth: 30, pipHeight: 40 },
    // Without this, the run would outlast a failed test.
    signal: AbortSignal.timeout(60_000),
  });
  expect(await probed(outputPath)).toEqual({ size: '60x80', sound: false, duration: about(6) });
  // The pixels themselves must be upright, with no turn left for the player to apply.
  expect((await media.describeInput(outputPath)).picture?.isTurned).toBe(false);
});

test('converts a range to a GIF, and fails if it starts after the end', async () => {
  const outputPath = at('part.gif');
  const options = { inputPath: clip, outputPath, duration: 1, width: 100 };
  // The clip lasts 3 s, so a start at 9 s leaves no frames.
  await expect(media.videoToGif({ ...options, startTime: 9 })).rejects.toThrow();
  // Has to come before the second conversion, which writes to the same path.
  expect(await media.exists(outputPath)).toBe(false);
  await media.videoToGif({ ...options, startTime: 1 });
  // A width of 100 scales 80x60 to a height of 75; unlike in the MP4 cases, an odd size is fine.
  expect(await probed(outputPath)).toEqual({ size: '100x75', sound: false, duration: about(1) });
});

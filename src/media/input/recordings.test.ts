// @vitest-environment node
import '../testing/phone';
import { describe, expect, test, vi } from 'vitest';
import * as media from '..';
import { decoded, makeClip, makePicture, probed, remake } from '../testing/clips';
import { colorAt, type Recording, recordingsOf } from '../testing/recordings';

// Runs the exported media operations on unusual recordings and measures the results by probing or
// decoding them. The tables name an operation and a recording; `run` looks both up and returns the
// path of the result for the measurement. Times are checked by colour: `ordinary` encodes the
// frame number in its blue, and `frameAt` turns blue back into a number. The promise `ordinary` is
// shared by the recordings, the joining operations and the last tests, so changing its rate,
// length or colours shifts the numbers expected below.
vi.setConfig({ testTimeout: 120_000 });

/**
 * Two seconds of orange, in which blue increases by 10 per frame, so that each frame shows its
 * time.
 */
const ordinary = makeClip('orange.mp4', { size: '96x54', picture: 'color=r=10' }).then((clip) =>
  remake(clip, 'ordinary.mp4', [
    ...['-vf', 'format=gbrp,geq=r=200:g=90:b=20+N*10', '-c:v', 'h264_mediacodec', '-b:v', '1M'],
  ]),
);
const recording = recordingsOf(ordinary);
/**
 * Inverts blue = 20 + 10 * N: a blue of 93 gives 7.3, so frame 7. Rounding absorbs coding errors
 * of less than 5 levels.
 */
const frameAt = async (path: string, seconds?: number) =>
  Math.round(((await colorAt(path, seconds))[2]! - 20) / 10);

/**
 * Equals the size and rate of `ordinary`, so that 0.2 s still means frame 2 in a joined result.
 */
const small = { outputWidth: 96, outputHeight: 54, fps: 10 };
const spliced = (inputPath: string): media.SpliceVideoInput => ({
  inputPath,
  trimStart: 0,
  trimEnd: 0,
  actualDuration: 2,
  hasAudio: true,
  muted: false,
  rotation: 0,
  mirrorDirection: 'none',
});

/**
 * `satisfies` checks the entries but keeps their literal names, from which `Operation` is derived,
 * so a misspelt name in a table is a type error.
 */
const operations = {
  jpeg: (o) => media.extractSegmentThumbnail(o.inputPath, o.outputPath, 0),
  gif: (o) => media.videoToGif({ ...o, width: 96 }),
  trim: (o) => media.trimVideo({ ...o, startTime: 0.5, duration: 1 }),
  compress: (o) => media.compressVideo({ ...o, videoBitrate: 300, width: 96 }),
  splice: (o) =>
    media.spliceVideos({ ...o, ...small, videos: [spliced(o.inputPath), spliced(o.inputPath)] }),
  // The recording comes second, after the two seconds of `ordinary`: its first frame is expected
  // at 2 s, and sound that starts 0.4 s late at 2.4 s.
  transition: async (o) =>
    media.transitionVideos({
      ...o,
      ...small,
      transitions: [{ type: 'none', duration: 0 }],
      videos: [await ordinary, o.inputPath].map((inputPath) => ({
        inputPath,
        duration: 2000,
        hasAudio: true,
      })),
    }),
  // Here the recording comes first, so 2.2 s falls on frame 2 of `ordinary`, provided that the
  // intro fills its two seconds.
  intro: async (o) =>
    media.addVideoIntroOutro({ ...o, ...small, introPath: o.inputPath, mainPath: await ordinary }),
  preview: (o) => media.prependVideoPreview({ ...o, previewStartTime: 500, previewEndTime: 1500 }),
  border: (o) =>
    media.applyVideoFilter({
      ...o,
      filterCommand: media.buildVideoBorderFilter(
        { type: 'solid', width: 2, color: 'red' },
        96,
        54,
      ),
    }),
  // Works in RGB, as coloured texts and borders do.
  rgb: (o) => media.applyVideoFilter({ ...o, filterCommand: 'format=rgb24' }),
  canvas: (o) =>
    media.adjustVideoCanvas({
      ...o,
      canvasWidth: 96,
      canvasHeight: 96,
      videoWidth: 96,
      videoHeight: 54,
      padX: 0,
      padY: 20,
      backgroundType: 'blur',
      blurValue: 10,
    }),
  text: (o) =>
    media.addTextWatermark({ ...o, useComplexFilter: true, watermarkFilter: '[0:v]drawbox' }),
  logo: async (o) =>
    media.addImageWatermark({
      ...o,
      imagePath: await makePicture('logo.png', '16x16'),
      watermarkFilter: '[0:v][1:v]overlay',
    }),
  // The inset covers the top left 96x54 pixels at full opacity, so a pixel read there has the
  // colours of the inset, not of the main video.
  inset: (o) =>
    media.exportVideoInPicture({
      ...o,
      mainVideoPath: o.inputPath,
      pipVideoPath: o.inputPath,
      pipX: 0,
      pipY: 0,
      pipWidth: 96,
      pipHeight: 54,
      opacity: 1,
    }),
  md5: (o) => media.modifyMD5(o),
} satisfies Record<string, (options: media.FileOptions) => Promise<unknown>>;
type Operation = keyof typeof operations;

/**
 * An operation without an entry in `extensions` writes an MP4. Each call asks for a new path,
 * because concurrent tests must not overwrite each other's results.
 */
async function run(operation: Operation, name: Recording): Promise<string> {
  const extensions: Partial<Record<Operation, string>> = { jpeg: 'jpg', gif: 'gif', md5: 'mov' };
  const outputPath = media.generateOutputPath(extensions[operation] ?? 'mp4');
  await operations[operation]({ inputPath: await recording(name), outputPath });
  return outputPath;
}

describe.concurrent('recordings', () => {
  // Only the listed properties are compared. The 72 stored columns of the wide pixels are
  // displayed as 96, and the sound's start may differ from 0.4 by less than 0.05 s.
  test.each<[Recording, object]>([
    ['upright.mp4', { picture: { width: 54, height: 96, isTurned: true, fps: 10 } }],
    ['wide pixels.mp4', { picture: { width: 96, stored: { width: 72, height: 54 } } }],
    ['late sound.mp4', { sounds: [{ start: expect.closeTo(0.4, 1) }] }],
    ['spatial sound.mov', { sounds: [{ track: 0, codec: 'aac' }] }],
  ])('describeInput reads the properties of %s', async (name, description) => {
    expect(await media.describeInput(await recording(name))).toMatchObject(description);
  });

  // The border adds 2 pixels on each side: 96 + 4 by 54 + 4. A JPEG keeps odd dimensions, while
  // the videos lose a column and a row. Where the size changes in the middle, that of the first
  // frames counts.
  test.each<[Operation, Recording, string]>([
    ['jpeg', 'wide pixels.mp4', '96x54'],
    ['gif', 'wide pixels.mp4', '96x54'],
    ['preview', 'wide pixels.mp4', '96x54'],
    ['border', 'wide pixels.mp4', '100x58'],
    ['canvas', 'wide pixels.mp4', '96x96'],
    ['jpeg', 'odd.webm', '97x55'],
    ['text', 'odd.webm', '96x54'],
    ['logo', 'odd.webm', '96x54'],
    ['inset', 'odd.webm', '96x54'],
    ['trim', 'upright, then larger.mp4', '54x96'],
    ['text', 'upright, then larger.mp4', '54x96'],
  ])('the result of %s with %s is displayed at %s', async (operation, name, size) => {
    expect(await probed(await run(operation, name))).toMatchObject({ size });
  });

  test.each<[Operation, Recording]>([
    ['compress', 'spatial sound.mov'],
    ['canvas', 'spatial sound.mov'],
    ['inset', 'spatial sound.mov'],
    ['md5', 'spatial sound.mov'],
    ['border', 'camera.mov'],
    ['border', 'old.wmv'],
  ])('the result of %s with %s has sound', async (operation, name) => {
    expect(await probed(await run(operation, name))).toMatchObject({ sound: true });
  });

  // Black bars would darken the picture as much as missing tone mapping.
  test.each<[Operation, Recording, number]>([
    ['jpeg', 'hdr.mp4', 0],
    ['gif', 'hdr.mp4', 0],
    ['splice', 'hdr.mp4', 0],
    ['transition', 'hdr.mp4', 2],
    ['intro', 'hdr.mp4', 0],
    ['splice', 'wide pixels.mp4', 0],
    ['transition', 'wide pixels.mp4', 2],
  ])('the result of %s with %s is orange everywhere', async (operation, name, seconds) => {
    // Frame 0 has red 200 and blue 20, a difference of 180. Each later frame lowers it by 10, so
    // the times in the table have to point at the start of the recording.
    const [red = 0, , blue = 0] = await colorAt(await run(operation, name), seconds);
    expect(red - blue).toBeGreaterThan(160);
  });

  test.each<Operation>(['jpeg', 'trim', 'compress', 'border', 'splice'])(
    '%s removes the comb lines of interlaced video',
    async (operation) => {
      // Reads the brightness of one column, rows 8 to 47, as 40 bytes. Comb lines would make
      // neighbouring rows differ.
      const column = ['-frames:v', '1', '-vf', 'format=gray,crop=1:40:48:8', '-f', 'rawvideo'];
      const lines = await decoded(await run(operation, 'interlaced.mp4'), column);
      expect(Math.max(...lines) - Math.min(...lines)).toBeLessThan(20);
    },
  );

  test.each<Operation>(['jpeg', 'splice', 'inset'])(
    '%s keeps the colours of HD video',
    async (operation) => {
      // Decoding BT.709 with the BT.601 matrix would turn the red of this orange from 200 into
      // about 190.
      const [red = 0] = await colorAt(await run(operation, 'hd colors.mp4'));
      expect(Math.abs(red - 200)).toBeLessThan(5);
    },
  );

  test.each<Operation>(['jpeg', 'gif', 'inset', 'canvas', 'compress', 'rgb'])(
    '%s keeps the colours of HD video that does not name them',
    async (operation) => {
      const pixel = ['-frames:v', '1', '-vf', 'format=rgb24,crop=1:1:8:24', '-f', 'rawvideo'];
      const redOf = async (name: Recording) =>
        (await decoded(await run(operation, name), pixel))[0]!;
      // Comparing two runs of the same operation, instead of expecting 200, cancels out what the
      // operation itself does to colours, such as the palette of a GIF.
      const difference = (await redOf('untagged 720p.mp4')) - (await redOf('tagged 720p.mp4'));
      expect(Math.abs(difference)).toBeLessThan(3);
    },
  );

  test.each<[Operation, number]>([
    ['transition', 2.4],
    ['intro', 0.4],
    ['splice', 0.4],
  ])('%s keeps the offset of sound that starts late', async (operation, begins) => {
    const joined = await run(operation, 'late sound.mp4');
    // The filter fills the time before the first sound with silence. Without it, the samples would
    // begin with the sound, and their index would not tell the time.
    const samples = await decoded(joined, [
      '-af',
      'aresample=async=1:first_pts=0',
      '-ar',
      '8000',
      '-ac',
      '1',
      '-f',
      's16le',
    ]);
    // Looks at 80 samples, 10 ms at 8000 Hz, since a single one may be near a zero crossing. At
    // 0.5 s, it starts with sample 4000, which is at byte 8000.
    const isHeard = (seconds: number) =>
      Array.from({ length: 80 }, (_, index) =>
        samples.readInt16LE((Math.round(seconds * 8000) + index) * 2),
      ).some((sample) => sample > 1000);
    expect([isHeard(begins - 0.1), isHeard(begins + 0.1), isHeard(3.8)]).toEqual([
      false,
      true,
      true,
    ]);
    // Two parts of 2 s make 4 s; adding the sound's delay of 0.4 s to the length would exceed the
    // limit.
    expect((await probed(joined)).duration).toBeLessThan(4.15);
  });

  // `trim` and `preview` start at 0.5 s of the recording, so 0.2 s in the result is 0.7 s there,
  // frame 7. The slide from the start is still shown then, hence frame 0.
  test.each<[Operation, Recording, number, number]>([
    ['trim', 'broadcast.ts', 0.2, 7],
    ['trim', 'late and silent.mp4', 0.2, 7],
    ['trim', 'late and silent.mkv', 0.2, 7],
    ['trim', 'slides.mp4', 0.2, 0],
    ['gif', 'upright, then larger.mp4', 0.5, 5],
    ['compress', 'late and silent.mp4', 1, 10],
    ['preview', 'broadcast.ts', 0.25, 7],
    ['intro', 'late picture.mp4', 2.2, 2],
  ])('the result of %s with %s shows at %s s frame %s', async (operation, name, seconds, frame) => {
    const shown = await frameAt(await run(operation, name), seconds);
    expect(Math.abs(shown - frame)).toBeLessThanOrEqual(1);
  });

  // Expects the frame on display, not the nearest: frame 5 lasts from 500 to 600 ms, so 570 gives
  // 5. After the last frame that one counts, and before the first frame the first.
  test.each<[Recording, number, number]>([
    ['camera.mov', 1140, 11],
    ['broadcast.ts', 570, 5],
    ['broadcast.ts', 2000, 19],
    ['short picture.mp4', 2000, 14],
    ['late picture.mp4', 100, 4],
    ['late and silent.mp4', 1000, 10],
  ])('the thumbnail of %s at %s ms is frame %s', async (name, milliseconds, frame) => {
    const picture = media.generatePreviewPath();
    await media.extractSegmentThumbnail(await recording(name), picture, milliseconds, 2);
    expect(await frameAt(picture)).toBe(frame);
  });
});

test.each([
  [10, 'sound'],
  [-0.6, 'sound'],
  [-0.6, 'no sound'],
])('trims an MKV whose time stamps start at %s s, with %s', async (start, sound) => {
  // Without `disabled`, the muxer could move negative time stamps up to 0, and the file would no
  // longer test them.
  const shift = ['-c', 'copy', '-output_ts_offset', `${start}`, '-avoid_negative_ts', 'disabled'];
  const inputPath = await remake(await ordinary, `from ${start}, ${sound}.mkv`, [
    ...(sound === 'sound' ? [] : ['-an']),
    ...shift,
  ]);
  // Makes sure that the shifted file still states about 2 s, not 12 for a start at 10.
  expect((await probed(inputPath)).duration).toBeCloseTo(2, 0);
  const outputPath = media.generateOutputPath('mp4');
  await operations.trim({ inputPath, outputPath });
  expect(Math.abs((await frameAt(outputPath)) - 5)).toBeLessThanOrEqual(1);
});

test.each([1.5, 7])(
  'a part that begins before the first frame, at %d s, has sound from its start',
  async (first) => {
    const whole = await makeClip('call.mp4', { size: '96x54', duration: first + 0.5 });
    // Removes the picture before `first` but not the sound. `vfr` keeps the gap, which a constant
    // rate would fill with repeated frames.
    const late = ['-vf', `trim=start=${first}`, '-fps_mode', 'vfr'];
    const encoding = ['-c:v', 'h264_mediacodec', '-b:v', '1M'];
    const inputPath = await remake(whole, 'recorded call.mkv', [...late, ...encoding]);
    const outputPath = media.generateOutputPath('mp4');
    // The part lasts from 1 to 1.9 s: a picture that starts at 1.5 s appears within it, one that
    // starts at 7 s only after it.
    await media.trimVideo({ inputPath, outputPath, startTime: 1, duration: 0.9 });
    const samples = await decoded(outputPath, ['-t', '0.3', '-f', 'u8']);
    const SILENCE = 128;
    expect(Math.max(...samples) - SILENCE).toBeGreaterThan(5);
  },
);

test('cancelling during the probe prevents the run', async () => {
  const outputPath = media.generateOutputPath('mp4');
  const aborter = new AbortController();
  const { signal } = aborter;
  // Not awaited yet, so that `abort` runs while the call is still at its first asynchronous step.
  const trimming = operations.trim({ inputPath: await ordinary, outputPath, signal });
  aborter.abort();
  await expect(trimming).rejects.toSatisfy(media.isCancelled);
});

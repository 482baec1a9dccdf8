// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { describeInput, execute, ffmpeg, keepLength } from '@/media';
import { makeClip, probed, remake } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { type Recording, recordingsOf } from '@/media/testing/recordings';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { convertJob, type VideoFormat } from './convertJob';

// A WebM clip with VP8 pictures has to become an MP4 that still decodes to the expected picture.
test('re-encodes streams that the container does not support', async () => {
  const clip = await makeFadingClip('clip.webm', { output: ['-c:v', 'libvpx'] });
  const { file } = await runJob(convertJob('MP4'), clip);
  expect(file).toMatch(/\.mp4$/);
  expect(await leftAndRight(file)).toEqual([0, 10]);
});

/**
 * The source clip is requested once, when the module loads, and every recording below derives from
 * it.
 */
const recording = recordingsOf(makeClip('ordinary.mp4', { size: '96x54' }));

// Each expectation is partial: toMatchObject ignores properties that are not listed. The WMV rows
// expect new codecs for picture and sound, while the camera row expects its PCM sound to remain.
test.each<[Recording, VideoFormat, object]>([
  ['upright.mp4', 'MKV', { picture: { width: 54, height: 96 } }],
  ['old.wmv', 'MOV', { picture: { codec: 'h264' }, sounds: [{ codec: 'aac' }] }],
  ['old.wmv', 'MKV', { picture: { codec: 'h264' }, sounds: [{ codec: 'aac' }] }],
  // Streams that players support are copied.
  ['camera.mov', 'MOV', { sounds: [{ codec: 'pcm_s16le' }] }],
  ['spatial sound.mov', 'MP4', { sounds: [{ codec: 'aac' }] }],
])('converts %s to %s without changing how it plays', async (name, format, expected) => {
  const { file } = await runJob(convertJob(format), await recording(name));
  expect(await describeInput(file)).toMatchObject(expected);
});

// A stream copy can only begin at a keyframe, so the cut MP4 also holds frames from before 1.2 s
// and relies on its edit list to hide them. The result must last 2 − 1.2 = 0.8 s, without those
// earlier frames.
test('does not show frames in an MKV that were cut off without encoding', async () => {
  const clip = await makeClip('long.mp4', { size: '96x54' });
  const cut = clip.replace('long', 'cut');
  await execute(['-ss', '1.2', '-i', clip, '-c', 'copy', cut]);
  const { file } = await runJob(convertJob('MKV'), cut);
  expect((await probed(file)).duration).toBeCloseTo(0.8, 1);
});

// AVI has no presentation times for its frames, so B-frames, which are stored in another order
// than they are shown, easily end up at the wrong moment.
test('shows the B-frames of an AVI at their time', async () => {
  const clip = await makeNumberedClip('numbered.mp4', { seconds: 1 });
  const { file } = await runJob(
    convertJob('MP4'),
    await remake(clip, 'numbered.avi', ['-c:v', 'libx264', '-b:v', '1M']),
  );
  // Sampling at 10 frames per second gives one picture for each tenth of the second. The Set drops
  // repeats but keeps the order of first appearance, so swapped frames would still fail the
  // comparison.
  const inTime = await remake(file, 'in time.mp4', ['-vf', 'fps=10']);
  expect([...new Set(await frameNumbers(inTime))]).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9]);
});

// Apple's players expect HEVC in an MP4 to carry the tag hvc1. With hev1 the same stream would not
// play there.
test('an HEVC video plays on Apple devices', async () => {
  const hevc = ['-c:v', 'libx265', '-b:v', '1M'];
  const clip = await remake(await recording('slides.mp4'), 'hevc.mkv', hevc);
  const { file } = await runJob(convertJob('MP4'), clip);
  const found = await ffmpeg.mediaInformation(file);
  expect(found?.streams[0]).toMatchObject({ codec_name: 'hevc', codec_tag_string: 'hvc1' });
});

test('re-encodes a pixel format that phones cannot decode', async () => {
  const tenBits = ['-c:v', 'libx264', '-pix_fmt', 'yuv420p10le'];
  const clip = await remake(await recording('upright.mp4'), 'ten bits.mp4', tenBits);
  const { file } = await runJob(convertJob('MP4'), clip);
  expect(await describeInput(file)).toMatchObject({ picture: { pixelFormat: 'yuv420p' } });
});

// The picture lasts 10 s and the sound covers only its last 2 s. The sound must still begin at
// about 8 s, neither dropped nor moved to the start.
test('keeps the sound of a stream that begins many seconds after its picture', async () => {
  const path = `${cacheDir}/late sound.ts`;
  await execute([
    ...['-f', 'lavfi', '-i', 'testsrc2=s=96x64:r=5:d=10'],
    ...['-itsoffset', '8', '-f', 'lavfi', '-i', 'sine=d=2'],
    ...['-c:v', 'h264_mediacodec', path],
  ]);
  const { file } = await runJob(convertJob('MP4'), path);
  expect((await describeInput(file)).sounds).toMatchObject([{ start: expect.closeTo(8, 0) }]);
});

// The source moves for 0.5 s and then holds its last frame up to 2 s. Without a sound stream,
// nothing but the picture can carry that length, so a lost hold would show as a shorter file.
test.each(['MP4', 'MKV'] as const)(
  'a silent screen recording keeps its still end in %s',
  async (format) => {
    const clip = await makeClip('moving.mp4', { size: '96x54', duration: 0.5 });
    const held = keepLength({ ...(await describeInput(clip)), duration: 2 }, clip);
    const silent = await remake(clip, 'still.mp4', ['-an', '-c', 'copy', ...held]);
    const { file } = await runJob(convertJob(format), silent);
    expect((await probed(file)).duration).toBeCloseTo(2, 1);
  },
);

// @vitest-environment node
import '../testing/phone';
import { beforeAll, expect, test, vi } from 'vitest';
import * as media from '..';
import { ffmpeg } from '../runner';
import { makeClip, makePicture, probed, remake } from '../testing/clips';
import { cacheDir } from '../testing/phone';

// Two minutes in milliseconds, since encoding may exceed Vitest's default limits of seconds.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 });

const at = (name: string) => `${cacheDir}/${name}`;
const [clip, silent, tone] = [at('clip.mp4'), at('silent.mp4'), at('tone.mp3')];
// Copied pictures may end a few frames late.
const about = (duration: number) => expect.closeTo(duration, 0.3);

beforeAll(async () => {
  // The durations differ (2, 4 and 3 seconds), so a wrong result shows which input it was taken
  // from.
  await Promise.all([
    makeClip('clip.mp4', { size: '64x48' }),
    makeClip('silent.mp4', { size: '64x48', duration: 4, sound: false }),
    media.execute(['-f', 'lavfi', '-i', 'sine=d=3', '-y', tone]),
  ]);
});

test('extracts the sound of a video as an MP3', async () => {
  const outputPath = at('sound.mp3');
  await media.videoToMP3({ videoPath: clip, outputPath });
  expect(await probed(outputPath)).toEqual({ sound: true, duration: about(2) });
  // `silent` has no sound stream, so this must fail with the message for the user, not with
  // FFmpeg's own error.
  await expect(media.videoToMP3({ videoPath: silent, outputPath })).rejects.toThrow(
    '当前视频未检测到可识别的音频，请选择包含声音的视频或直接上传音频文件',
  );
});

test('converts a sound to a video of the same duration', async () => {
  // Both sides are odd, so the expected 64x48 proves that the filters round down to even
  // dimensions.
  const posterPath = await makePicture('poster.jpg', '65x49');
  const outputPath = at('poster.mp4');
  await media.audioToMP4({ audioPath: tone, posterPath, outputPath });
  expect(await probed(outputPath)).toEqual({ size: '64x48', sound: true, duration: about(3) });
  const { streams } = (await ffmpeg.mediaInformation(outputPath))!;
  // If the full colour range of the JPEG were kept, this would be yuvj420p.
  expect(streams[0]).toMatchObject({ pix_fmt: 'yuv420p' });
});

test('makes raw samples playable with their duration', async () => {
  const [rawPath, wavPath] = [at('samples.pcm'), at('samples.wav')];
  await media.execute(['-i', tone, '-f', 's16le', '-ar', '48000', '-ac', '1', '-y', rawPath]);
  // Raw samples carry no rate, so this must equal the one above: stating 24000 instead would
  // double the duration to 6 seconds.
  await media.rawToWav(rawPath, 48_000, wavPath);
  expect(await probed(wavPath)).toEqual({ sound: true, duration: about(3) });
});

// True takes the path that copies streams where players support them, false always encodes.
test.each([true, false])(
  'a shorter sound leaves a video its end (streams copied: %s)',
  async (isCopied) => {
    const outputPath = at(`merged_${isCopied}.mp4`);
    await media.mergeAudioToVideo({
      ...{ videoPath: silent, audioPath: tone, outputPath },
      ...{ copyVideo: isCopied, copyAudio: isCopied },
    });
    // The sound lasts 3 seconds and the video 4. Ending at the shorter stream would give 3.
    expect(await probed(outputPath)).toEqual({ size: '64x48', sound: true, duration: about(4) });
  },
);

test('encodes streams that an MP4 cannot hold or that players do not expect there', async () => {
  const codecs = ['-c:v', 'libvpx', '-c:a', 'libvorbis'];
  // The odd size shows that the picture really was encoded: a copy would still be 65x49.
  const videoPath = await remake(silent, 'vp8.webm', ['-vf', 'scale=65:49', ...codecs]);
  // The tone has no picture, so the video codec in `codecs` has no effect here.
  const audioPath = await remake(tone, 'vorbis.webm', codecs);
  const outputPath = at('merged_webm.mp4');
  // Copying is only a wish: `playablePicture` and `playableSound` encode what does not suit the
  // output file.
  const copied = { copyVideo: true, copyAudio: true };
  await media.mergeAudioToVideo({ videoPath, audioPath, outputPath, ...copied });
  expect(await probed(outputPath)).toEqual({ size: '64x48', sound: true, duration: about(4) });
  const { picture, sounds } = await media.describeInput(outputPath);
  expect([picture?.codec, sounds[0]?.codec]).toEqual(['h264', 'aac']);
});

// The first two files come from `beforeAll`; each other case makes its own input below.
test.each([
  'clip.mp4',
  'tone.mp3',
  'sound.aac',
  'm4a.mp3',
  'picture.png',
  'picture.jpg',
  'picture.gif',
  'picture.webp',
])('%s gets another MD5 with the same content', async (name) => {
  const inputPath = at(name);
  if (name.startsWith('picture')) await makePicture(name);
  if (name.endsWith('aac')) await media.execute(['-i', tone, '-y', inputPath]);
  // Some downloads have the wrong extension.
  if (name.startsWith('m4a')) await media.execute(['-i', tone, '-f', 'ipod', '-y', inputPath]);
  const outputPath = at(`md5_${name}`);
  const md5 = await media.getMD5(inputPath);
  // Passing the known MD5 spares `modifyMD5` from reading the input for it again.
  const changed = await media.modifyMD5({ inputPath, outputPath, md5 });
  // Hashing the output again checks that the returned MD5 belongs to the finished file, including
  // data appended last.
  expect(changed).toEqual({ success: true, md5: await media.getMD5(outputPath) });
  expect(changed).not.toMatchObject({ md5 });
  // Duration is compared loosely because encoding or copying may shift it slightly; the rest must
  // match exactly.
  const { duration, ...kind } = await probed(inputPath);
  expect(await probed(outputPath)).toEqual({ ...kind, duration: about(duration) });
});

// @vitest-environment node
import '../testing/phone';
import { readFileSync, writeFileSync } from 'node:fs';
import { beforeAll, expect, test, vi } from 'vitest';
import * as media from '..';
import { decoded, makeClip, makePicture, probed } from '../testing/clips';
import { cacheDir } from '../testing/phone';

// The tests run real FFmpeg conversions, many of them concurrently, so tests and hooks get two
// minutes.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 });

const tone = `${cacheDir}/tone.mp3`;
const speech = `${cacheDir}/16 kHz.wav`;
const surround = `${cacheDir}/5.1.wav`;
/** By its time stamps, it lasts half as long. */
const mistimed = `${cacheDir}/mistimed.ogg`;
/**
 * FFmpeg generates each input from its description. All hold two seconds of a sine tone, and
 * differ in channels, sample rate or time stamps.
 */
const sources = {
  [tone]: 'sine=d=2,aformat=cl=stereo',
  [speech]: 'sine=d=2:r=16000',
  [surround]: 'sine=d=2:r=48000,aformat=cl=5.1(side)',
  [mistimed]: 'sine=d=2',
};
beforeAll(() =>
  Promise.all(
    Object.entries(sources).map(([path, source]) => {
      // Halves the stamp of every packet: one due at 1 s is marked 0.5 s, although the sound in it
      // is unchanged.
      const times = path === mistimed ? ['-bsf:a', 'setts=ts=TS/2'] : [];
      return media.execute(['-f', 'lavfi', '-i', source, ...times, '-y', path]);
    }),
  ),
);
/**
 * The second argument is a precision in decimal digits, not a tolerance: the difference must be
 * below 10^-0.3 / 2, or about 0.25 s. A result that followed the halved time stamps would last
 * about one second and fail.
 */
const asLong = { sound: true, duration: expect.closeTo(2, 0.3) };

test.concurrent.each(media.EXTENDED_AUDIO_FORMAT_CONFIGS)(
  'sound becomes $label',
  async ({ format, extension }) => {
    const outputPath = `${cacheDir}/converted${extension}`;
    const converted = media.convertAudioFormat({ inputPath: tone, outputPath, format });
    // This format is listed but expected to fail, and the failure must reach the caller as a
    // rejection.
    if (format === 'ape') await expect(converted).rejects.toThrow('FFmpeg failed with state');
    else expect(await converted.then(() => probed(outputPath))).toEqual(asLong);
  },
);

// Each row gives the format, the input and the expected number of channels. Mono stays mono, while
// 5.1 becomes stereo.
test.concurrent.each([
  ['ogg', speech, 1],
  ['mp2', speech, 1],
  ['wma', surround, 2],
  ['opus', surround, 2],
  ['opus', mistimed, 1],
])(
  'changes only the rate or channels that %s does not support',
  async (format, inputPath, channels) => {
    // The channel count in the name keeps the two opus rows apart, which would otherwise write the
    // same file at the same time.
    const outputPath = `${cacheDir}/resampled${channels}.${format}`;
    await media.convertAudioFormat({ inputPath, outputPath, format });
    expect(await probed(outputPath)).toEqual(asLong);
    expect((await media.describeInput(outputPath)).sounds).toMatchObject([{ channels }]);
  },
);

test('converts all of a 3GP from an old phone, with ten frames of AMR in each packet', async () => {
  const [inputPath, outputPath] = [`${cacheDir}/old.3gp`, `${cacheDir}/old.wav`];
  const encoding = ['-c:a', 'libopencore_amrnb', '-b:a', '12.2k', '-ar', '8000', '-ac', '1'];
  await media.execute(['-i', tone, ...encoding, '-frames:a', '100', '-y', inputPath]);
  const bytes = readFileSync(inputPath);
  // A hundred frames of 20 ms become ten packets. By table: one entry of 10 packets lasting 1600
  // ticks, which at 8000 Hz is 0.2 s each; one entry, from chunk 1 on, with 10 packets per chunk;
  // and 10 packets of 320 bytes, as a frame at 12.2k takes 32. The total stays at two seconds.
  const tables = { stts: [1, 10, 1600], stsc: [1, 1, 10], stsz: [320, 10] };
  for (const [box, values] of Object.entries(tables)) {
    for (const [i, value] of values.entries()) {
      // The search finds the four letters of the box type. Another four bytes of version and flags
      // follow, so the values start 8 bytes after it. Overwriting in place keeps the file's length
      // and all other offsets valid.
      bytes.writeUInt32BE(value, bytes.indexOf(box) + 8 + 4 * i);
    }
  }
  writeFileSync(inputPath, bytes);
  await media.convertAudioFormat({ inputPath, outputPath, format: 'wav' });
  expect(await probed(outputPath)).toEqual(asLong);
});

test('converting an MP3 drops private data, which a FLAC may be too small for', async () => {
  const [inputPath, outputPath] = [`${cacheDir}/private.mp3`, `${cacheDir}/private.flac`];
  // FFmpeg writes a tag with the prefix id3v2_priv as a private frame of the MP3; the title is an
  // ordinary tag, which has to survive.
  const tags = ['-metadata', 'title=kept', '-metadata', 'id3v2_priv.Program=secret'];
  await media.execute(['-i', tone, '-c', 'copy', ...tags, '-y', inputPath]);
  await media.convertAudioFormat({ inputPath, outputPath, format: 'flac' });
  // In latin1 every byte is one character, so text can be searched for in binary data.
  const [before, after] = [inputPath, outputPath].map((path) => readFileSync(path, 'latin1'));
  // Without this check, the last one would also pass if the input had never held the private data.
  expect(before).toContain('secret');
  expect(after).toContain('kept');
  expect(after).not.toContain('secret');
});

test('changing the pitch keeps the speed at any sample rate', async () => {
  const outputPath = `${cacheDir}/lower.mp3`;
  // The input has 16 kHz, a rate for which the pitch filters are not made. Unless it is resampled
  // first, the result does not last two seconds.
  await media.changeVoice({ inputPath: speech, outputPath, effect: 'male' });
  expect(await probed(outputPath)).toEqual(asLong);
});

test.concurrent.each(media.VOICE_CHANGE_EFFECTS)('a voice becomes $id', async ({ id }) => {
  const outputPath = `${cacheDir}/${id}.mp3`;
  const result = await media.changeVoice({ inputPath: tone, outputPath, effect: id });
  // The command names the final path, even though FFmpeg writes to a temporary one.
  expect(result).toEqual({ success: true, command: expect.stringContaining(outputPath) });
  const { duration } = await probed(outputPath);
  // Echoes go on after the end.
  expect(duration).toBeGreaterThan(1.9);
  expect(duration).toBeLessThan(3.6);
});

test('a mono video stays as loud when its sound is extracted', async () => {
  const videoPath = await makeClip('mono.mp4', { size: '64x48' });
  const outputPath = `${cacheDir}/extracted.mp3`;
  await media.extractAudioForVoiceChange({ videoPath, outputPath });
  // Unsigned bytes, so 128 is silence.
  const options = ['-vn', '-af', 'volume=6', '-f', 'u8'];
  // Sorting puts the largest byte last, and subtracting 128 leaves the peak: a byte of 188 means
  // 60. The volume filter raises the sound first, so that rounding to 8 bits matters less.
  const [before, after] = await Promise.all(
    [videoPath, outputPath].map(
      async (path) => (await decoded(path, options)).sort().at(-1)! - 128,
    ),
  );
  // Allows a difference of 0.05. A change of 3 dB, common when mono and stereo are mixed, would
  // give about 0.71 or 1.41.
  expect(after! / before!).toBeCloseTo(1, 1);
});

test('returns an error for a file that cannot be converted', async () => {
  const videoPath = await makeClip('silent.mp4', { size: '64x48', sound: false });
  const outputPath = `${cacheDir}/none.mp3`;
  const extracted = await media.extractAudioForVoiceChange({ videoPath, outputPath });
  expect(extracted).toMatchObject({ success: false, error: 'No audio stream' });
  const missing = { inputPath: `${cacheDir}/missing.mp3`, outputPath };
  const changed = await media.changeVoice({ ...missing, effect: 'male' });
  expect(changed).toMatchObject({ success: false, error: expect.stringContaining('No such file') });
  // The effect is looked up before the file is examined, so the unknown effect is reported rather
  // than the missing file, and there is no command yet.
  expect(await media.changeVoice({ ...missing, effect: 'cat' })).toEqual({
    success: false,
    command: '',
    error: 'Unknown effect',
  });
});

test('peaks follow the loudness, even for a high note', async () => {
  const path = `${cacheDir}/steps.wav`;
  // The amplitude is 0 in the first second, 0.4 in the second and 0.8 in the third.
  const steps = "aevalsrc='floor(t)*0.4*sin(2*PI*1700*t)':d=3:s=48000";
  await media.execute(['-f', 'lavfi', '-i', steps, '-y', path]);
  // Six peaks over three seconds cover half a second each, so those picked start at 0, 1 and 2.5
  // s, one for each loudness.
  const [silent, , half, , , full] = await media.readPeaks(path, 6);
  expect(silent).toBe(0);
  expect(half! / full!).toBeCloseTo(0.5, 1);
  // The ratio alone would also hold if both peaks were far too small.
  expect(half).toBeGreaterThan(0.1);
});

test.each([
  ['plain.mp3', ['-q:a', '2', '-write_xing', '0']],
  ['cover.mp3', ['-q:a', '2', '-write_xing', '0', '-map', '0', '-map', '1', '-c:v', 'copy']],
  ['index.mp3', ['-q:a', '2']],
  ['raw.aac', []],
])('measures the duration of %s, which players estimate wrongly', async (name, options) => {
  const path = `${cacheDir}/${name}`;
  // Two seconds of silence precede six of noise. At a variable bitrate the silence takes few
  // bytes, so an estimate from the first frames would be wrong.
  const noise = ['-f', 'lavfi', '-i', 'anoisesrc=d=6:a=0.3,adelay=2000:all=1'];
  const cover = name.startsWith('cover') ? ['-i', await makePicture('front.jpg', '64x64')] : [];
  await media.execute([...noise, ...cover, ...options, '-y', path]);
  expect((await media.describeInput(path)).duration).toBeCloseTo(8, 0);
});

test.each(['mp3', 'm4a', 'flac', 'wav', 'wma'])(
  'half a %s is incomplete, and has half the duration',
  async (extension) => {
    const path = `${cacheDir}/half.${extension}`;
    // Puts the index in front of the sound; at the end, it would be lost with the second half.
    const options = extension === 'm4a' ? ['-movflags', '+faststart'] : [];
    await media.execute(['-f', 'lavfi', '-i', 'anoisesrc=d=8:a=0.3', ...options, '-y', path]);
    // The whole file must count as complete, or the check after cutting it would prove nothing.
    expect(await media.describeInput(path)).toMatchObject({ isIncomplete: false });
    const bytes = readFileSync(path);
    writeFileSync(path, bytes.subarray(0, bytes.length / 2));
    // That of a WMA is estimated.
    const duration = expect.closeTo(4, -0.3);
    expect(await media.describeInput(path)).toMatchObject({ isIncomplete: true, duration });
  },
);

test('lyrics after the end do not make a sound incomplete', async () => {
  const [lyrics, path] = [`${cacheDir}/lyrics.srt`, `${cacheDir}/song.m4a`];
  // The only line of lyrics starts at 8 s, long after the two seconds of the tone, so the file's
  // streams end at very different times.
  writeFileSync(lyrics, '1\n00:00:08,000 --> 00:00:09,000\nLa la\n');
  await media.execute(['-i', tone, '-i', lyrics, '-c:s', 'mov_text', '-y', path]);
  expect(await media.describeInput(path)).toMatchObject({ isIncomplete: false });
});

test('measures the duration of a voice recording that omits pauses', async () => {
  const path = `${cacheDir}/pauses.amr`;
  // Fifty frames a second: two of a pause, and six of speech.
  const [pause, speech] = [Buffer.alloc(100, 0x7c), Buffer.alloc(32)];
  // The first byte of a speech frame is its header, and the frame takes 32 bytes. A pause frame is
  // the single byte 0x7c.
  speech[0] = 0x3c;
  const frames = [pause, ...Array.from({ length: 300 }, () => speech)];
  writeFileSync(path, Buffer.concat([Buffer.from('#!AMR\n'), ...frames]));
  // 100 frames of pause and 300 of speech last 8 s. Dividing the 9700 bytes by 32 would give only
  // about 303 frames, or 6 s.
  expect((await media.describeInput(path)).duration).toBeCloseTo(8, 0);
});

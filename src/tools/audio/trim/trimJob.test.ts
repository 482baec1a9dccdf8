// @vitest-environment node
import '@/media/testing/phone';
import { renameSync, writeFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { describeInput } from '@/media';
import { probed } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { emitter } from '@/services/emitter';
import { runJob } from '@/tools/common/testing/runJob';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { listenTo, makeTone, makeToneWithCover } from '../common/testing/sounds';
import { trimJob } from './trimJob';

/**
 * In milliseconds: the part runs from 0.5 s to 2.5 s of the source.
 */
const range = { startTime: 500, length: 2000 };
const plain = { fadeIn: 0, fadeOut: 0 };
/**
 * In a part of 2 s, the sound rises until 1 s and falls from 1.5 s on.
 */
const faded = { fadeIn: 1000, fadeOut: 500 };

/**
 * Fixes the rate in advance, so the result takes just a name like the other makers in the table.
 */
const atRate = (rate: number) => (name: string) => makeTone(name, { rate });

/**
 * Encodes a real M4A and then only renames it, so the content stays the same under another
 * extension.
 */
async function misnamed(name: string) {
  renameSync(await makeTone('tone.m4a'), `${cacheDir}/${name}`);
  return `${cacheDir}/${name}`;
}

// The fourth column is the extension of the result: a faded OGG becomes an MP3, as OGG is in
// WITHOUT_MP3. The last is the codec of the cover, which trimJob keeps for MP3 and FLAC but drops
// for M4A.
test.each([
  ['cover.m4a', makeToneWithCover, plain, '.m4a'],
  ['cover.mp3', makeToneWithCover, faded, '.mp3', 'mjpeg'],
  ['plain cover.mp3', makeToneWithCover, plain, '.mp3', 'mjpeg'],
  ['cover.flac', makeToneWithCover, plain, '.flac', 'mjpeg'],
  ['tone.flac', makeTone, plain, '.flac'],
  ['tone.ogg', makeTone, faded, '.mp3'],
  ['dubbing.wav', atRate(24_000), faded, '.wav'],
  ['call.wav', atRate(8000), faded, '.wav'],
  ['book.m4b', misnamed, plain, '.mp3'],
])('trims %s to the range', async (name, make, fades, extension, cover?: string) => {
  const { file, toast } = await runJob(trimJob(range, fades), await make(name), AUDIO);
  // Removes the folder and the run of 13 digits, which differ between runs.
  expect([toast, file.replace(/.*\/|\d{13}/g, '')]).toEqual([
    'success: 保存成功',
    `音频裁剪_${extension}`,
  ]);
  // The second argument of closeTo is a number of decimal digits, so 0.4 allows about 0.2 s of
  // difference.
  expect(await probed(file)).toEqual({
    size: undefined,
    sound: true,
    duration: expect.closeTo(2, 0.4),
  });
  expect((await describeInput(file)).cover).toBe(cover);
});

test.each([
  ['tone.opus', ['-b:a', '64k']],
  ['tone.wma', ['-b:a', '64k']],
  ['recorder.wav', ['-c:a', 'adpcm_ima_wav']],
  ['call.wav', ['-ar', '8000']],
  ['studio.aiff', ['-c:a', 'pcm_f64be', '-ar', '8000']],
])('an unfaded part of %s plays nothing from outside of the range', async (name, encoding) => {
  // The tone is audible from 2 s to 4 s only. The part starts at 1.95 s, so 0.2 and 1.8 fall on
  // 2.15 s and 3.75 s of the source, both loud. A part that began a second too early would be
  // silent at 0.2.
  const options = ['-af', "volume='if(between(t,2,4),1,0)':eval=frame", ...encoding];
  const source = await makeTone(name, { seconds: 6, options });
  const { file } = await runJob(trimJob({ startTime: 1950, length: 2000 }, plain), source, AUDIO);
  const { seconds, levelAt } = await listenTo(file);
  expect([seconds, levelAt(0.2), levelAt(1.8)]).toEqual(
    [2, 1, 1].map((value) => expect.closeTo(value, 0.9)),
  );
});

test.each([
  ['speech.wav', faded],
  ['an MP3.wav', plain],
])('a part of "%s" is PCM, which phones play in a WAV', async (name, fades) => {
  // The name selects the encoding: "an MP3.wav" holds MP3 data in a WAV, which must not be copied
  // even without fades.
  const source = await makeTone(name, { options: name.startsWith('an') ? ['-c:a', 'mp3'] : [] });
  const { file } = await runJob(trimJob(range, fades), source, AUDIO);
  expect((await describeInput(file)).sounds[0]?.codec).toBe('pcm_s16le');
});

test.each([
  ['a.wav', []],
  ['recorder.wav', ['-c:a', 'adpcm_ima_wav']],
])('returns a faded part of %s to the caller, and keeps the file', async (name, options) => {
  const source = await makeTone(name, { options });
  const returned = vi.fn();
  // Must be registered before the job runs, because the job emits the result when it delivers.
  emitter.awaitResult('audioTrimCompleted', returned);
  const { file, files } = await runJob(trimJob(range, faded, true), source, AUDIO);
  expect([files, returned.mock.lastCall]).toEqual([[], [{ path: `file://${file}` }]]);
  const { levelAt } = await listenTo(file);
  // The fade-in gives 0.1 and 0.5 at those times, and 1.25 s lies between the fades. At 1.78 s the
  // fade-out has 0.22 of its 0.5 s left, a level of 0.44, which is within the allowed 0.1 of 0.5.
  expect([0.1, 0.5, 1.25, 1.78].map(levelAt)).toEqual(
    [0.1, 0.5, 1, 0.5].map((level) => expect.closeTo(level, 0.7)),
  );
});

test('a faded part of surround sound keeps its level', async () => {
  // Puts the tone in the two front channels and leaves the other four silent, so a plain average
  // over the channels would lower the level.
  const options = ['-af', 'pan=5.1|FL=c0|FR=c0'];
  const source = await makeTone('surround.flac', { options });
  const { levelAt } = await listenTo((await runJob(trimJob(range, faded), source, AUDIO)).file);
  expect(levelAt(1.25)).toBeCloseTo(1, 1);
});

test('fails for a text file with the extension of a sound', async () => {
  writeFileSync(`${cacheDir}/text.mp3`, 'no sound');
  const { files, toast } = await runJob(trimJob(range, plain), `${cacheDir}/text.mp3`, AUDIO);
  expect([files, toast]).toEqual([[], 'error: 无法处理音频文件']);
});

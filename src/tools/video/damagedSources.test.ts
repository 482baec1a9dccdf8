// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { makeClip, remake } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { withoutDelivery } from '@/tools/common/export/deliveries';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { recordToasts, runJob, SAVED } from '@/tools/common/testing/runJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { filterJob } from '@/tools/video/common/filterJob';
import { trimJob } from '@/tools/video/common/trimJob';
import { audioJob } from '@/tools/video/export-audio/audioJob';
import { mirrorJob } from '@/tools/video/mirror/mirrorJob';
import { prependJob } from '@/tools/video/preview-prepend/prependJob';
import { progressBarJob } from '@/tools/video/progress-bar/progressBarJob';
import { createSpliceVideoItem } from '@/tools/video/splice/clips';
import { spliceJob } from '@/tools/video/splice/spliceJob';
import {
  cutJob,
  joinJob,
  type StoryboardSegment,
  saveAllJob,
} from '@/tools/video/storyboard/storyboardJobs';

/**
 * A promise that the tests share. They remake this one clip of 6 seconds in other formats instead
 * of each encoding their own.
 */
const whole = makeClip('whole.mp4', { size: '160x120', duration: 6 });
/** Large enough that more is missing than FFmpeg reads ahead. */
const large = ['-vf', 'noise=alls=60:allf=t', '-c:v', 'h264_mediacodec', '-b:v', '4M'];
const h264 = ['-c:v', 'h264_mediacodec', '-b:v', '1M'];
const DAMAGED = 'error: 源视频已损坏，请检查导出的内容';

/** Returns the first half of a file, as after an interrupted transfer. */
async function halfOf(name: string, options: string[]): Promise<string> {
  const bytes = readFileSync(await remake(await whole, `whole ${name}`, options));
  const path = `${cacheDir}/half ${name}`;
  // Keeps 40 % of the bytes, a little less than half. `subarray` drops the fraction of the index,
  // so 1001 bytes leave 400.
  writeFileSync(path, bytes.subarray(0, bytes.length * 0.4));
  return path;
}

// With `+faststart`, an MP4 has its index in front of the frames. Without it, the cut would remove
// the index, and the file could not be opened at all instead of ending early.
test.each([
  ['half.mp4', ['-c', 'copy', '-movflags', '+faststart'], mirrorJob],
  ['half large.mp4', [...large, '-movflags', '+faststart'], progressBarJob('#FF0000')],
  [
    'half with many keyframes.mp4',
    [...h264, '-g', '10', '-movflags', '+faststart'],
    trimJob({ startTime: 1000, length: 4000 }),
  ],
  ['half.mkv', ['-c', 'copy'], audioJob],
  ['half.avi', ['-c:v', 'mpeg4', '-c:a', 'mp3'], mirrorJob],
  ['half.webm', ['-c:v', 'libvpx', '-c:a', 'libopus'], trimJob({ startTime: 0, length: 5000 })],
])('warns after exporting a truncated source: %s', async (name, options, job) => {
  const { toast, files } = await runJob(job, await halfOf(name, options));
  // The readable part is still saved as one file, and the toast warns about the rest.
  expect([toast, files.length]).toEqual([DAMAGED, 1]);
});

/**
 * Starts at 4 of 6 seconds, while 40 % of the data reaches to roughly 2.4 seconds, so nothing of
 * this range is left in the file.
 */
const gone = { trimStart: 4000, trimEnd: 5500 };
const highlight = { previewStartTime: 4000, previewEndTime: 5500, transitionType: 'none' };
// The three jobs select the same missing range, each in its own terms. In the splice, it belongs
// to the second item, while the first one uses its clip untrimmed.
test.each([
  ['trim', trimJob({ startTime: 4000, length: 1500 })],
  ['preview', prependJob({ ...highlight, keepOriginalPreview: false })],
  ['splice', spliceJob([createSpliceVideoItem(''), { ...createSpliceVideoItem(''), ...gone }])],
])('nothing is saved of a part that is missing: %s', async (name, job) => {
  const half = await halfOf(`${name}.mp4`, [...h264, '-g', '10', '-movflags', '+faststart']);
  // The splice gets an intact clip first, which checks that one good input doesn't hide what is
  // missing from the other.
  const { toast, files } = await runJob(job, name === 'splice' ? [await whole, half] : half);
  // Unlike a source that merely ends early, a selection without any readable frame is an error and
  // leaves no file behind.
  expect([toast, files]).toEqual(['error: 源视频已损坏，所选部分无法读取', []]);
});

test('warns again when results of a truncated source are saved later', async () => {
  const half = await halfOf('later.mp4', ['-c', 'copy', '-movflags', '+faststart']);
  const visit = new ToolVisit(VIDEO);
  const exporting = new ToolExport(visit);
  const toasts = recordToasts();
  // Without delivery, the run only makes a draft, and `save` delivers it as a separate step. Both
  // steps are expected to warn, hence the two toasts.
  const draft = { ...mirrorJob, deliver: withoutDelivery() };
  await exporting.save((await exporting.run(draft, [visit.input(half)]))!);
  expect(toasts).toEqual([DAMAGED, DAMAGED]);

  // Filled by the callback of `cutJob` during the run below. The jobs in the loop get no input
  // files, so what they know about the damage has to come with these segments.
  let cut: StoryboardSegment[] = [];
  // The first second is readable even in the truncated file, so the warning is about the source
  // and not about a missing selection.
  const shot = { id: '', index: 1, startTime: 0, endTime: 1000, duration: 1000, outputPath: '' };
  const cutting = cutJob([shot], (run) => (cut = run));
  await exporting.run(cutting, [visit.input(half)]);
  for (const jobOf of [joinJob, saveAllJob]) {
    const { toast, files } = await runJob(jobOf(cut), []);
    expect([toast, files.length]).toEqual([DAMAGED, 1]);
  }
});

/**
 * The only subtitle lasts from 12 to 14 seconds, long after the clip has ended at 6. The file is
 * written while the module loads, before a test needs it.
 */
const lateWords = join(cacheDir, 'late.srt');
writeFileSync(lateWords, '1\n00:00:12,000 --> 00:00:14,000\nThe end\n');
const withWords = ['-i', lateWords, '-map', '1', '-c', 'copy'];

// These sources are complete although their streams end at different times, so they must not be
// taken for truncated ones. In the first, the picture stops at 2 seconds while the sound continues
// to 6.
test.each([
  ['a picture that ends before the sound', 'tail.mp4', ['-vf', 'trim=end=2', ...h264]],
  ['subtitles after the end', 'subtitles.mp4', [...withWords, '-map', '0', '-c:s', 'mov_text']],
  ['subtitles after the end', 'silent.mkv', [...withWords, '-map', '0:v']],
])('accepts %s: %s', async (_, name, options) => {
  const source = await remake(await whole, name, options);
  const { file, toast } = await runJob(filterJob('copied', null), source);
  expect(toast).toBe(SAVED);
  // A precision of 0 allows just under half a second either way, so neither the short picture nor
  // the late subtitles may change the length of 6 seconds.
  expect((await describeInput(file)).duration).toBeCloseTo(6, 0);
});

test('a video that does not know its duration ends with its last frame', async () => {
  // The fragmented layout writes its index before the frames. `-an` leaves the picture as the only
  // track, so the search for `mdhd` below finds the picture's header.
  const fragments = ['-an', '-c', 'copy', '-movflags', 'frag_keyframe+empty_moov'];
  const path = await remake(await whole, 'live.mp4', fragments);
  const bytes = readFileSync(path);
  // Counted from the name of a version 0 `mdhd` box, the name, the version with flags, the two
  // dates and the time scale take 4 bytes each, so the duration fills bytes 20 to 23. All bits set
  // means that it is unknown.
  bytes.fill(0xff, bytes.indexOf('mdhd') + 20, bytes.indexOf('mdhd') + 24);
  writeFileSync(path, bytes);
  const { file } = await runJob(mirrorJob, path);
  expect((await describeInput(file)).duration).toBeCloseTo(6, 0);
});

test('rejects a video without a picture, but can export its sound', async () => {
  const blind = await remake(await whole, 'blind.mp4', ['-vn', '-c:a', 'copy']);
  expect((await runJob(mirrorJob, blind)).toast).toBe('error: 无法处理视频文件');
  // `audioJob` sets `needsNoPicture`, so the source that `mirrorJob` refuses is accepted here.
  expect((await runJob(audioJob, blind)).toast).toBe('success: 保存成功');
});

// The last two columns are the expected codecs. The sound may also be AAC in any row, so the MP3
// of the AVI can be either copied or converted.
test.each([
  ['mpeg4.avi', ['-c:v', 'mpeg4', '-c:a', 'mp3'], filterJob('plain', null), 'h264', 'mp3'],
  ['ac3.mkv', ['-c:v', 'copy', '-c:a', 'ac3'], filterJob('flipped', 'hflip'), 'h264', 'aac'],
  ['pcm.mov', ['-c:v', 'copy', '-c:a', 'pcm_s16le'], filterJob('plain', null), 'h264', 'aac'],
])('converts %s to an MP4 that players support', async (name, options, job, picture, sound) => {
  const { file, toast } = await runJob(job, await remake(await whole, name, options));
  expect(toast).toBe(SAVED);
  expect(await describeInput(file)).toMatchObject({
    picture: { codec: picture },
    sounds: [{ codec: expect.stringMatching(`aac|${sound}`) }],
  });
});

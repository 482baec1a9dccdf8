// @vitest-environment node
import '../testing/phone';
import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { describeVideo } from '@/platform/views/describeVideo';
import { cacheDir } from '../testing/localPhone';
import { describeInput } from './describeInput';

// Output to a pipe, where no duration can be written afterwards.
it.each([
  ['webm', 1, ['-c:v', 'libvpx', '-f', 'webm']],
  ['mp4', 1, ['-c:v', 'mpeg4', '-f', 'mp4', '-movflags', 'frag_keyframe+empty_moov']],
  // These state the time since a live stream began, and that of the last of two recordings.
  ['flv', 1, ['-output_ts_offset', '5000', '-flvflags', 'no_duration_filesize', '-f', 'flv']],
  ['ts', 2, ['-f', 'mpegts']],
  ['mpg', 2, ['-f', 'mpeg']],
  // Television, whose picture starts after its sound.
  ['ts', 1, ['-f', 'lavfi', '-i', 'sine=d=1', '-vf', 'select=gte(t\\,2)', '-f', 'mpegts']],
])('measures a %s that states no duration or a wrong one', async (extension, pieces, format) => {
  // The row's arguments follow this input, so a row may add a second input of its own, such as the
  // sine tone, before its output options.
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=96x64:r=25:d=3'];
  const recording = execFileSync('ffmpeg', ['-v', 'error', ...source, ...format, 'pipe:1']);
  const path = `${cacheDir}/recording.${extension}`;
  // With two pieces, the same bytes follow each other, so the time stamps start again at the join
  // and the expected length is 3 * 2 = 6 s.
  writeFileSync(path, Buffer.concat(Array(pieces).fill(recording)));
  // A precision of 1 accepts less than 0.05 s of difference.
  const duration = expect.closeTo(3 * pieces, 1);
  expect(await describeVideo(`file://${path}`)).toEqual({
    duration,
    naturalSize: { width: 96, height: 64 },
  });
  // Needs the plain path: `lengthOf` measures only paths that start with a slash, and would return
  // the stated duration for a URI.
  expect(await describeInput(path)).toMatchObject({ duration });
});

it('measures two joined television recordings whose picture starts after the sound', async () => {
  const sources = '-v error -f lavfi -i testsrc2=s=96x64:r=25:d=3 -f lavfi -i sine=d=2'.split(' ');
  // Ends with the option whose value is the clock, so each clock must come right after it.
  const late = '-vf select=gte(t\\,1) -f mpegts -output_ts_offset'.split(' ');
  const recordings = ['100', '50000'].map((clock) =>
    execFileSync('ffmpeg', [...sources, ...late, clock, 'pipe:1']),
  );
  const path = `${cacheDir}/television.ts`;
  writeFileSync(path, Buffer.concat(recordings));
  // Subtracting the first time stamp from the last would give about 49903 s. A precision of 0
  // accepts 4.5 to 5.5 s, more than one recording alone spans.
  expect((await describeInput(path)).duration).toBeCloseTo(5, 0);
  expect((await describeVideo(path))?.duration).toBeCloseTo(5, 0);
});

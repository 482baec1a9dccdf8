// @vitest-environment node
import '../testing/phone';
import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { describeVideo } from '@/platform/views/describeVideo';
import { cacheDir } from '../testing/localPhone';

// Output to a pipe, where no duration can be written afterwards.
it.each([
  ['webm', ['-c:v', 'libvpx', '-f', 'webm']],
  ['mp4', ['-c:v', 'mpeg4', '-f', 'mp4', '-movflags', 'frag_keyframe+empty_moov']],
])('measures a recording as %s that states no duration', async (extension, format) => {
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=96x64:r=25:d=3'];
  const recording = execFileSync('ffmpeg', ['-v', 'error', ...source, ...format, 'pipe:1']);
  const path = `${cacheDir}/recording.${extension}`;
  writeFileSync(path, recording);
  expect(await describeVideo(`file://${path}`)).toEqual({
    duration: expect.closeTo(3, 1),
    naturalSize: { width: 96, height: 64 },
  });
});

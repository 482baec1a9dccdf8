// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makeClip } from '@/media/testing/clips';
import { runJob } from '@/tools/common/testing/runJob';
import { audioJob } from './audioJob';

test('saves the sound, or shows an error if there is none', async () => {
  // The path shows that the file goes to the public download folder, named after the job and a
  // number.
  expect(await runJob(audioJob, await makeClip('clip.mp4'))).toMatchObject({
    toast: 'success: 保存成功',
    files: [expect.stringMatching(/Download\/Tamble\/音频\/extracted_audio_\d+\.mp3$/)],
  });
  // The message comes from `NoSoundError`, which the job turns into a notice, and no file is
  // delivered.
  expect(await runJob(audioJob, await makeClip('silent.mp4', { sound: false }))).toMatchObject({
    toast: expect.stringMatching(/^error: .*未检测到可识别的音频/),
    files: [],
  });
});

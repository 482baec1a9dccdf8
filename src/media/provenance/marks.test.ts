// @vitest-environment node
import '../testing/phone';
import { execFileSync } from 'node:child_process';
import { beforeAll, expect, it } from 'vitest';
import { exists, writeFile } from '../files';
import { makeClip, remake } from '../testing/clips';
import { cacheDir } from '../testing/phone';
import { addAIGCAudioMetadata, addAIGCVideoMetadata, processAIGCAudioForShare } from './marks';

/**
 * Reads the tags of the container with ffprobe, independently of the code under test.
 */
function tagsOf(path: string): Record<string, string> {
  const args = ['-v', 'error', '-show_entries', 'format_tags', '-of', 'json', path];
  const printed = execFileSync(process.env.FFPROBE_PATH ?? 'ffprobe', args, { encoding: 'utf8' });
  return JSON.parse(printed).format.tags;
}

let clip: string;
// One short clip serves the tests below; the sound files are made from it by dropping the video.
beforeAll(async () => {
  clip = await makeClip('clip.mp4', { size: '64x64', duration: 0.4 });
});

it.each(['mp3', 'wav'])(
  'a marked %s holds the record, whatever the producer is called',
  async (format) => {
    const sound = await remake(clip, `sound.${format}`, ['-vn']);
    const [marked, provider] = [`${cacheDir}/marked.${format}`, 'A  "B" \\C'];
    expect(
      await addAIGCAudioMetadata(`file://${sound}`, marked, { contentId: 'id', provider }),
    ).toBe(true);
    expect(JSON.parse(tagsOf(marked).comment!)).toMatchObject({
      ContentProducer: provider,
      ContentPropagator: provider,
      PropagateID: 'id',
    });
  },
);

it('a marked video has all three tags', async () => {
  const marked = `${cacheDir}/marked.mp4`;
  // No provider is passed, so the tags hold the default name. The 13 digits are the time in
  // milliseconds.
  await addAIGCVideoMetadata(clip, marked, { contentId: 'id' });
  expect(tagsOf(marked)).toMatchObject({
    comment: expect.stringMatching(/^AIGC:1:Tamble AI:id:\d{13}$/),
    description: 'AI_GENERATED',
    encoded_by: 'Tamble AI',
  });
});

it('returns the original file if it cannot be marked', async () => {
  const broken = `${cacheDir}/broken.mp3`;
  // The file exists, so the check for a missing input passes and it is the copying itself that
  // fails.
  await writeFile(broken, 'no sound');
  expect(await processAIGCAudioForShare(broken, cacheDir, { contentId: 'id' })).toBe(broken);
  expect(await exists(broken)).toBe(true);
});

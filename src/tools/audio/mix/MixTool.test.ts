// @vitest-environment node
import '@/media/testing/phone';
import { writeFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import type { MediaAsset } from '@/media/picker';
import { makeClip } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordToasts, watchFolders } from '@/tools/common/testing/runJob';
import { makeTone } from '../common/testing/sounds';
import { MixTool } from './MixTool';

// Its components cannot be loaded in Node.
vi.mock('@/media/picker', () => ({}));

test('skips files without sound, also when numbering the tracks', async () => {
  const [tone, silent] = await Promise.all([
    makeTone('a.wav'),
    makeClip('silent.mp4', { size: '64x48', sound: false }),
  ]);
  const broken = `${cacheDir}/text.mp3`;
  // Has the extension of a sound but holds plain text.
  writeFileSync(broken, 'no sound');
  const toasts = recordToasts();
  const tool = new MixTool([silent, broken, tone]);
  await tool.open();
  // The two unusable paths cause no toast on opening, unlike the same files added from the album
  // below.
  expect(toasts).toEqual([]);
  await tool.sounds.addFromAlbum([broken, tone, silent].map((uri) => ({ uri }) as MediaAsset));
  expect(toasts).toEqual(['info: 已自动跳过不含音轨的文件']);
  // Each round adds one tone, and the skipped files leave no gaps in the numbers.
  expect(tool.clips.items.map(({ name }) => name)).toEqual(['音频1', '音频2']);
});

test('a preview finished too late does not play, and leaves no file after closing', async () => {
  const tool = new MixTool([await makeTone('a.wav')]);
  await tool.open();
  const [toasts, inCache] = [recordToasts(), watchFolders('cache')];
  const first = tool.generateMixPreview();
  // Selecting a track leaves the mixed mode while the preview is still being written, so its end
  // must not replace the pause with a play command.
  tool.select(0);
  await first;
  expect(tool.playerRequest).toEqual({ action: 'pause' });

  // The first preview has left a file, so closing has to deal with that one as well as the one in
  // progress.
  const second = tool.generateMixPreview();
  tool.visit.close();
  await second;
  // Polls, because files may disappear some time after closing.
  await expect.poll(() => [toasts, inCache()]).toEqual([[], []]);
});

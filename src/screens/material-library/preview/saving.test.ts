// @vitest-environment node
import '@/media/testing/phone';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { execute } from '@/media';
import { cacheDir } from '@/media/testing/phone';
import { phoneDir } from '../../../../phone/host/folder';
import { serveWithFaults } from '../../../../phone/testing/files';
import { MaterialLibraryPreviewController } from './MaterialLibraryPreviewController';

// The first name is percent-decoded and loses its query. The second path has no extension to go
// by, so 32 word characters are expected instead. In the third, `.php` gives way to `.mp3`.
test.each([
  ['/%E6%99%B4%E5%A4%A9.mp3?sign=1', /^晴天\.mp3$/],
  ['/play?id=1', /^\w{32}\.mp3$/],
  ['/play.php?id=1', /^play\.mp3$/],
])('saves the sound of %s under a name that players open', async (path, name) => {
  // One second of a generated sine tone. The cases share this path, so `-y` lets a later one
  // overwrite it.
  const sound = `${cacheDir}/sound.mp3`;
  await execute(['-f', 'lavfi', '-i', 'sine=d=1', '-y', sound]);
  const server = await serveWithFaults(readFileSync(sound));
  // Runs after a failed expectation too.
  onTestFinished(server.close);
  const preview = new MaterialLibraryPreviewController();
  preview.setup({ title: '', type: 'audio', uri: new URL(path, server.url).href });
  await preview.didSaveAudioButtonClicked();
  const saved = readdirSync(join(phoneDir, 'Download/Tamble/音频'));
  expect(saved).toContainEqual(expect.stringMatching(name));
});

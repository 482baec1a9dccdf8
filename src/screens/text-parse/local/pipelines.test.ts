// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { execute } from '@/media';
import { makeClip } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';

vi.mock('@/components', () => ({}));
vi.mock('@/media/picker', () => ({}));
vi.mock('@/services/navigation');
// Reports success at once, because the pipelines look at the damage of a file only after an
// extraction that is done.
vi.mock('../parsing/runExtraction', () => ({ runExtraction: async () => 'done' }));
vi.mock('../parsing/TextParseController', () => ({}));
// Returns undefined, which the video pipeline can still spread into its options. No sound is
// converted or uploaded here.
vi.mock('../parsing/upload', () => ({ soundExtraction: vi.fn() }));
const { runLocalAudioTextParsePipeline, runLocalVideoTextParsePipeline } = await import(
  './pipelines'
);
const { VideoContentController } = await import('./VideoContentController');

test('warns that the text of a truncated file is incomplete', async () => {
  const showToast = vi.fn();
  drawOverlaysWith({ showToast });
  const whole = await makeClip('whole.mkv', { size: '160x120', duration: 6 });
  const half = join(cacheDir, 'half.mkv');
  const bytes = readFileSync(whole);
  // Cutting the bytes in half leaves a readable beginning with the rest missing.
  writeFileSync(half, bytes.subarray(0, bytes.length / 2));
  // The numbers are running totals, as the mock isn't reset between rounds: none after the whole
  // file, then one from each pipeline for the half.
  for (const [uri, toasts] of [
    [whole, 0],
    [half, 2],
  ] as const) {
    await runLocalVideoTextParsePipeline({ uri, durationSec: 6 });
    await runLocalAudioTextParsePipeline(uri);
    expect(showToast).toHaveBeenCalledTimes(toasts);
  }
});

// Neither extension is on the list of audio formats, so the content has to decide. `-vn` leaves
// out the picture, while `-c copy` keeps both tracks as they are.
test.each([
  ['voice message.opus', ['-vn'], 'AudioClip'],
  ['video.3gp', ['-c', 'copy'], 'VideoClipTime'],
])('opens %s in the screen that can trim it', async (name, options, screen) => {
  const clip = await makeClip('talk.mp4', { size: '160x120' });
  const path = join(cacheDir, name);
  await execute(['-i', clip, ...options, '-y', path]);
  // Both rows use the same controller, and choosing a file replaces the one of the row before.
  const controller = VideoContentController.shared();
  controller.onDocumentPickForVideo({ uri: `file://${path}`, name });
  await controller.goToTrimPage();
  expect(navigate).toHaveBeenLastCalledWith(screen, expect.anything());
});

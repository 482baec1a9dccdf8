// @vitest-environment node
import '@/media/testing/phone';
import { expect, test, vi } from 'vitest';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { makeColorClip, makeUnlikeClips, watchJoined } from '@/tools/common/testing/unlikeClips';
import { IntroOutroTool } from './IntroOutroTool';
import { introOutroJob, type Slot } from './introOutroJob';

// Its components cannot be loaded in Node.
vi.mock('@/media/player', () => ({ videoPlayerEvent: { pause() {} } }));

/**
 * Made once while the module loads and shared by the tests below, which only read these files.
 */
const [red, lime, blue] = await makeUnlikeClips();

test('appends an outro without an intro, with sound in sync', async () => {
  const { file, toast } = await runJob(introOutroJob(['main', 'outro']), [red, blue]);
  expect(toast).toBe(SAVED);
  expect(await watchJoined(file)).toEqual({
    colors: ['red', 'blue', 'white'],
    lag: expect.closeTo(0, 1),
  });
});

test('keeps an intro and an outro of a single frame', async () => {
  // At 30 frames a second a frame lasts 0.033 s, so 0.02 s leaves room for just one.
  const frame = await makeColorClip('white', { size: '64x36', fps: 30, seconds: 0.02 });
  const { file } = await runJob(introOutroJob(['intro', 'main', 'outro']), [frame, lime, frame]);
  expect((await watchJoined(file)).colors).toEqual(['white', 'lime', 'white']);
});

test('saves nothing if the intro file is missing', async () => {
  const job = introOutroJob(['intro', 'main', 'outro']);
  const { files, toast } = await runJob(job, ['/gone.mp4', red, blue]);
  // The message names the intro because the missing file has index 0, and the empty list shows
  // that the album got nothing.
  expect([toast, files]).toEqual(['error: 无法处理片头视频文件', []]);
});

test('a clip picked while the tool opens replaces the initial one', async () => {
  const tool = new IntroOutroTool(red);
  const opening = tool.open();
  // No slot was pressed, so this goes to the main slot, where the first load is still running. The
  // later load wins, whichever finishes first.
  await tool.pick([{ uri: lime } as never]);
  await opening;
  expect(tool.preview.uri).toBe(lime);
  tool.visit.close();
});

test('cannot export before a picked outro has loaded', async () => {
  const tool = new IntroOutroTool(red);
  await tool.open();
  const pick = (slot: Slot) => {
    tool.press(slot);
    return tool.pick([{ uri: lime } as never]);
  };
  await pick('intro');
  // Not awaited on purpose: the slot is marked as loading before the first wait inside. The main
  // clip and the intro would already be enough for an export, so only that mark prevents it.
  const picking = pick('outro');
  expect(tool.canExport).toBe(false);
  await picking;
  expect(tool.canExport).toBe(true);
  tool.visit.close();
});

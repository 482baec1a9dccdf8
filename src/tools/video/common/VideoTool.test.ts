/*
 * Checks when a tool leaves its screen, and how a trimmed range steers playback. Navigation is
 * mocked and the player is a bare `seek` function, so the tests call the tool's handlers
 * themselves, in the order in which a picker or player would.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { MediaAsset } from '@/media';
import { goBack } from '@/services/navigation';
import { TrimRange } from './trim/TrimRange';
import { VideoTool } from './VideoTool';

vi.mock('@/services/navigation', () => ({ goBack: vi.fn() }));
// Leaving can be delayed, so the tests must run the timers before they count calls of `goBack`.
vi.useFakeTimers();
beforeEach(() => vi.mocked(goBack).mockClear());

const asset = { uri: 'content://media/1' } as MediaAsset;

test('goes back when no video is picked, once and only while it is open', async () => {
  const picked = new VideoTool();
  await picked.open();
  expect(picked.isPicking).toBe(true);
  // The video arrives before the picker closes, so the tool already has its input then and stays
  // open.
  picked.pick([asset]);
  picked.closePicker();
  vi.runAllTimers();
  expect(goBack).not.toHaveBeenCalled();

  const closed = new VideoTool();
  await closed.open();
  closed.closePicker();
  vi.runAllTimers();
  expect(goBack).toHaveBeenCalledTimes(1);

  // The refusal asks to leave after 1500 ms, but the tool closes after 500 ms. The count therefore
  // stays at 1, the call from the case above.
  const refused = new VideoTool('', {
    async mayPick(tool) {
      tool.leave(1500);
      return false;
    },
  });
  await refused.open();
  expect(refused.isPicking).toBe(false);
  vi.advanceTimersByTime(500);
  refused.close();
  vi.runAllTimers();
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('what plays stays inside of the kept range', () => {
  const tool = new VideoTool('/clip.mp4');
  const seek = vi.fn();
  tool.connect({ seek });
  const range = new TrimRange(tool);
  // Without a known duration there is no valid range yet.
  expect(range.objection).toBeTruthy();
  tool.loaded({ duration: 10, naturalSize: { width: 16, height: 9 } });
  expect([range.startTime, range.endTime, range.objection]).toEqual([0, 10_000, undefined]);

  range.change(0, 8000);
  expect(seek).not.toHaveBeenCalled();
  range.change(2000, 8000);
  expect([seek.mock.lastCall, tool.currentTime]).toEqual([[2], 2]);
  // The player's large button goes to 0 before it plays.
  seek.mockClear();
  tool.pauseChanged(false);
  expect(seek.mock.calls).toEqual([[2]]);
  // 5 s lies inside of the range from 2 s to 8 s. 8.1 s is behind its end, which causes the second
  // seek, back to 2 s.
  for (const currentTime of [5, 8.1]) {
    tool.progressed({ currentTime, playableDuration: 10 });
    range.follow({ currentTime });
  }
  expect([seek.mock.calls.length, tool.currentTime]).toEqual([2, 2]);
  // 999 ms, just below the minimum of one second.
  range.change(2000, 2999);
  expect(range.objection).toBe('裁剪时长至少为1秒');
});

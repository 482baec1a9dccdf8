/*
 * Checks with a mocked seek how VideoPreview and TrimRange work together. The steps share one
 * preview and build on each other, so their order matters.
 */
import { expect, test, vi } from 'vitest';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { VideoPreview } from './VideoPreview';

test('playback stays inside the selected range', () => {
  const preview = new VideoPreview();
  const seek = vi.fn();
  preview.connect({ seek });
  const range = new TrimRange(preview);
  expect(range.validationError).toBeTruthy();
  preview.loaded({ duration: 10, naturalSize: { width: 16, height: 9 } });
  expect([range.startTime, range.endTime, range.validationError]).toEqual([0, 10_000, undefined]);

  range.change(0, 8000);
  expect(seek).not.toHaveBeenCalled();
  // The range is in milliseconds and the player in seconds, so 2000 becomes seek(2).
  range.change(2000, 8000);
  expect([seek.mock.lastCall, preview.currentTime]).toEqual([[2], 2]);
  // The player's large button seeks to 0 before playing.
  seek.mockClear();
  preview.pauseChanged(false);
  expect(seek.mock.calls).toEqual([[2]]);
  // 5 lies inside the range; 8.1 is past its end at 8, so follow seeks back to 2, the second call
  // since mockClear.
  for (const currentTime of [5, 8.1]) {
    preview.progressed({ currentTime, playableDuration: 10 });
    range.follow({ currentTime });
  }
  expect([seek.mock.calls.length, preview.currentTime]).toEqual([2, 2]);
  // 999 ms, just too short.
  range.change(2000, 2999);
  expect(range.validationError).toBe('裁剪时长至少为1秒');

  // Another video doesn't start at this one's position.
  preview.show('/other.mp4');
  preview.pauseChanged(false);
  expect([seek.mock.calls.length, preview.currentTime]).toEqual([2, 0]);
});

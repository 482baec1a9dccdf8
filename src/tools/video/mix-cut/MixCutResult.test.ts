/*
 * Checks that a server task that is unfinished at the first query is queried again, and that its
 * end shows exactly one message.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { MixCutResult } from './MixCutResult';

/**
 * The vi.mock call is moved above the imports, so its factory can only use a mock that vi.hoisted
 * has created even earlier.
 */
const videoMergeTaskQuery = vi.hoisted(() => vi.fn());
vi.mock('@/tasks/api/videoMerge', async (original) => ({
  ...(await original()),
  videoMergeTaskQuery,
}));

afterEach(() => void vi.useRealTimers());

test.each([
  [1, '视频混剪已完成'],
  [2, '视频混剪失败'],
])('a mix-cut that ends with status %i shows "%s"', async (status, toast) => {
  vi.useFakeTimers();
  const showToast = vi.fn();
  drawOverlaysWith({ showToast });
  // Applies to the first query alone; later ones get the final status.
  videoMergeTaskQuery.mockResolvedValueOnce({ task_id: 't', status: 0 });
  videoMergeTaskQuery.mockResolvedValue({ task_id: 't', status });
  void new MixCutResult({ taskId: 't' }).open();
  await vi.advanceTimersByTimeAsync(5000);
  expect(showToast.mock.calls.map(([text]) => text)).toEqual([toast]);
});

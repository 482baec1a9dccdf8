/*
 * Runs a watched task against a list of prepared answers, one for each query. Each case gives the
 * final status and how often the task is expected to end while it is being watched.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AudioToolRecordsController, type ToolTaskRecord } from '@/tasks';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { WatchedTask } from './WatchedTask';

afterEach(() => void vi.useRealTimers());

test.each([
  ['has ended before', [1], 1, 0],
  ['ends after an answer without a status and a lost one', [0, undefined, 'lost', 0, 2], 2, 1],
  ['turns to an unknown status', [0, 7], 7, 0],
  ['cannot be loaded', ['lost'], undefined, 0],
])('a task that %s', async (_, answers, status, ends) => {
  vi.useFakeTimers();
  // The counter is shared between the cases, so each one sets it to 5 again.
  const counts = AudioToolRecordsController.shared();
  counts.setParsingCount('video-mix-cut', 5);
  const left = [...answers];
  const query = vi.fn(async () => {
    const answer = left.shift();
    if (answer === 'lost') throw new Error('lost');
    return { task_id: 't', status: answer } as ToolTaskRecord;
  });
  const onEnd = vi.fn();
  const watched = new WatchedTask(new ToolVisit(VIDEO), {
    query,
    onEnd,
    historyType: 'video-mix-cut',
  });
  void watched.watch('t');
  // Polls are 2 s apart, so a minute is ample for the longest list of five answers.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(watched).toMatchObject({ isLoading: false, status, hasFailedToLoad: !status });
  // An extra query would show that polling went on after a final status.
  expect(query).toHaveBeenCalledTimes(answers.length);
  // Status 7 stops the polling but is neither done nor failed, so the counter stays at 5.
  expect([onEnd.mock.calls.length, counts.getParsingCount('video-mix-cut')]).toEqual([
    ends,
    5 - ends,
  ]);
});

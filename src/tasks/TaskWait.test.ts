/*
 * Drives `TaskWait` together with the real `pollTask` on fake timers, so that a task can be
 * interrupted at an exact moment. `open` builds a waiting state, a fresh count and a `run` whose
 * steps a test may replace. Tests act, let the timers run out, and then compare the outcome with
 * the dialog state, the creations and the count. The session is shared, so the login is set again
 * before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { Session } from '@/services/user/session';
import { PendingCount } from './pending/PendingCount';
import { pollTask } from './pollTask';
import { type Submission, TaskWait, type TaskWaitOptions } from './TaskWait';

beforeEach(() => {
  vi.useFakeTimers();
  Session.shared().setUserInfo({ user_code: 'U' });
});
afterEach(() => void vi.useRealTimers());

const after = <T>(milliseconds: number, value: T) =>
  new Promise<T>((resolve) => setTimeout(() => resolve(value), milliseconds));

/** The upload ends after 1 s. The task is created after 2 s and done after 3 s. */
function open(options: TaskWaitOptions) {
  const wait = new TaskWait(options);
  const pending = new PendingCount();
  // The spaces around the ID show that it is trimmed before it is polled and returned.
  const create = vi.fn((source: string) => after(1000, { task_id: ` task of ${source} ` }));
  const run = (changes: Partial<Submission<string, string>> = {}) =>
    wait.run({
      pending,
      upload: () => after(1000, 'photo'),
      create,
      poll: (_id, signal) =>
        pollTask({
          query: () => after(1000, 'done'),
          // The first answer is final, so the polling ends with a single query.
          isFinal: () => true,
          intervalMs: 1000,
          retryOn: 'network',
          signal,
        }),
      ...changes,
    });
  return { wait, pending, create, run };
}

it('shows the dialog until the task ends, and ignores a second tap', async () => {
  const { wait, pending, create, run } = open({ later: 'stop' });
  // The first call sets `isWaiting` before it awaits anything, so the second is turned away even
  // in the same tick.
  const [first, second] = [run(), run()];
  // At 2500 ms the task has been created and counted, but its first query is still running.
  await vi.advanceTimersByTimeAsync(2500);
  expect([wait.isWaiting, wait.step, pending.count]).toEqual([true, 'processing', 1]);
  await vi.runAllTimersAsync();
  expect(await first).toEqual({
    end: 'final',
    task: 'done',
    taskId: 'task of photo',
    source: 'photo',
  });
  expect(await second).toEqual({ end: 'stopped' });
  expect([wait.isWaiting, wait.isBusy, pending.count]).toEqual([false, false, 0]);
  expect(create).toHaveBeenCalledOnce();
});

it('uploads nothing without a login', async () => {
  Session.shared().clearUserInfo();
  const { wait, run } = open({ later: 'stop' });
  const upload = vi.fn();
  expect(await run({ upload })).toEqual({ end: 'stopped' });
  expect([upload.mock.calls, wait.isWaiting]).toEqual([[], false]);
});

/**
 * Falls within the upload, which takes until 1000 ms, so the task does not exist yet.
 */
const UPLOADING = 500;
/**
 * Falls after the creation at 2000 ms, so the task is already counted and being polled.
 */
const POLLING = 2500;

// The last two numbers are the creations and the final count. Leaving by `unload` never cancels a
// creation, so even "cancel" gives 1 and 1 there. With "stop" during the upload, the task is
// created but never enters the count, unless `keepsCount` is set.
it.each<[TaskWaitOptions, 'later' | 'unload', number, string, number, number]>([
  [{ later: 'hide' }, 'later', UPLOADING, 'final', 1, 0],
  [{ later: 'stop' }, 'later', UPLOADING, 'stopped', 1, 0],
  [{ later: 'stop' }, 'later', POLLING, 'stopped', 1, 0],
  [{ later: 'stop', keepsCount: true }, 'later', UPLOADING, 'stopped', 1, 1],
  [{ later: 'stop', keepsCount: true }, 'later', POLLING, 'stopped', 1, 1],
  [{ later: 'cancel' }, 'later', UPLOADING, 'stopped', 0, 0],
  [{ later: 'cancel' }, 'unload', UPLOADING, 'stopped', 1, 1],
  [{ later: 'hide' }, 'unload', POLLING, 'stopped', 1, 1],
  [{ later: 'stop', outlivesScreen: true }, 'unload', POLLING, 'final', 1, 0],
])(
  '%o: %s after %i ms ends %s, %i created, %i counted',
  async (options, leave, at, ...expected) => {
    const { wait, pending, create, run } = open(options);
    const outcome = run();
    await vi.advanceTimersByTimeAsync(at);
    wait[leave]();
    await vi.runAllTimersAsync();
    expect([(await outcome).end, create.mock.calls.length, pending.count]).toEqual(expected);
    expect(wait.isWaiting).toBe(false);
  },
);

it.each([
  ['hide', 2],
  ['cancel', 1],
] as const)(
  'with %s, an earlier start leaves the dialog of a new one open',
  async (later, created) => {
    const { wait, create, run } = open({ later });
    const earlier = run();
    // "hide" leaves the first attempt running until the next `run` abandons it, and its task is
    // still created. "cancel" marks it so that nothing is created after its upload, hence 2 and 1
    // creations.
    wait.later();
    const newer = run({ upload: () => after(10_000, 'another photo') });
    await vi.advanceTimersByTimeAsync(9000);
    // The newer upload takes until 10 s. The earlier attempt has ended by now, and must have
    // changed neither the dialog nor the step.
    expect([(await earlier).end, wait.isWaiting, wait.step]).toEqual([
      'stopped',
      true,
      'uploading',
    ]);
    await vi.runAllTimersAsync();
    expect([(await newer).end, create.mock.calls.length]).toEqual(['final', created]);
  },
);

const error = new Error('请求超时');

// An ID that is not a string, such as 7, counts as missing, just like an absent response.
it.each<[string, Partial<Submission<string, string>>]>([
  ['not-created', { upload: () => Promise.reject(error) }],
  ['not-created', { create: () => Promise.reject(error) }],
  ['no-task-id', { create: async () => ({ task_id: 7 }) }],
  ['no-task-id', { create: async () => undefined }],
  ['failed', { poll: async () => ({ end: 'failed', error }) }],
  ['timeout', { poll: async () => ({ end: 'timeout' }) }],
])('closes the dialog and reduces the count if the task ends as %s', async (end, changes) => {
  const { wait, pending, run } = open({ later: 'hide' });
  const outcome = run(changes);
  await vi.runAllTimersAsync();
  // The first four cases end before the count is raised. "failed" and "timeout" raise it and give
  // it back, since `keepsCount` is not set.
  expect([(await outcome).end, wait.isWaiting, pending.count]).toEqual([end, false, 0]);
});

it('points to the records if only the response to the creation may be lost', async () => {
  const { run } = open({ later: 'hide' });
  const outcome = run({ create: () => Promise.reject(error) });
  await vi.runAllTimersAsync();
  // The original message lacks these words, so a match shows that the creation error was replaced
  // on its way out.
  const message = expect.stringContaining('历史记录');
  expect(await outcome).toMatchObject({ end: 'not-created', error: { message } });
});

it('creates no task if the login changes during the upload', async () => {
  const { wait, create, run } = open({ later: 'hide' });
  const outcome = run();
  // The upload is still running here. The changed login is noticed when it ends, before `create`
  // is called.
  Session.shared().take({ token: 'another', isNewLogin: true });
  await vi.runAllTimersAsync();
  expect([(await outcome).end, wait.isWaiting]).toEqual(['stopped', false]);
  expect(create).not.toHaveBeenCalled();
});

it('opens the failure dialog after the waiting dialog, unless the user has restarted or left', async () => {
  const { wait, run } = open({ later: 'stop', outlivesScreen: true });
  let close = () => {};
  const closing = new Promise<void>((resolve) => {
    close = resolve;
  });
  // Keeps the closing of the dialogs pending until the test calls `close`.
  drawOverlaysWith({ afterDialogsLeft: () => closing });
  wait.showFailure('first');
  // A second call outdates the first, so only its text may appear once the dialogs are gone.
  wait.showFailure('second');
  await vi.runAllTimersAsync();
  expect(wait.failureFeedback).toBeUndefined();
  close();
  await vi.runAllTimersAsync();
  expect(wait.failureFeedback).toBe('second');
  // Both methods are called detached from `wait`, which works because the store binds its actions.
  // `closing` has already resolved, so "third" would open if the interruption did not drop it.
  for (const interrupt of [run, wait.unload]) {
    wait.showFailure('third');
    void interrupt();
    await vi.runAllTimersAsync();
    expect(wait.failureFeedback).toBeUndefined();
  }
});

/*
 * Runs the result controller, subtitle saver and AI runs against mocked server calls and a fake
 * clock, so that minutes of polling take no real time. A test opens a task through `open`, moves
 * the clock with `pass`, then compares what the screen would show with the toasts and dialogs
 * recorded by fake overlays. The controller is shared between tests, so it is unloaded after each
 * one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { Session } from '@/services/user/session';
import { type AiTool, AiToolRun } from './ai/run/AiToolRun';
import { readSpeechSummary } from './ai/structured/results';
import type { StreamCallbacks } from './store/eventStream';
import { TextParseResultController } from './store/TextParseResultController';
import { LineCursor } from './tabs/LineCursor';

/**
 * Hoisted because `vi.mock` factories run before the imports and would otherwise read this
 * constant too early.
 */
const server = vi.hoisted(() => ({
  fetchTextParseTask: vi.fn(),
  queryAiTask: vi.fn(),
  streamAiTask: vi.fn(),
  queryTextParseTaskSrt: vi.fn(),
  updateTextParseTaskSrt: vi.fn(),
}));
// The real module is spread first, so that constants such as `AiStatus` stay real while the server
// calls are replaced.
vi.mock('./store/api', async (original) => ({ ...(await original<object>()), ...server }));
// Takes the real `pollTask`, so intervals and time-outs are really exercised. Both modules get the
// same mocks, so a test can set one up without knowing which module exports it.
vi.mock('@/tasks', async () => ({ ...(await import('@/tasks/pollTask')), ...server }));

const controller = TextParseResultController.shared();
/**
 * The async variant also lets promises settle between timers, which is why `pass(0)` is enough to
 * finish a load that waits for no timer.
 */
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
/**
 * Answers after a delay on the fake clock, so it resolves only while `pass` moves time on.
 */
const after = (milliseconds: number, value: unknown) =>
  new Promise((resolve) => setTimeout(resolve, milliseconds, value));
/**
 * Times are in milliseconds, whereas `follow` in the edit test takes seconds: 1.5 lies in the
 * second line, from 1000 to 2000.
 */
const line = { start_time: 0, end_time: 1000, text: '原话' };
let toasts: string[];
let dialogs: (string | undefined)[];

async function open(task: object = {}): Promise<void> {
  // The first fetch delivers the task and later ones fail. The controller then keeps its current
  // task, so a saved subtitle seen in a test comes from the local update and not from a reload.
  server.fetchTextParseTask
    .mockResolvedValueOnce({ task_id: 'a', ...task })
    .mockRejectedValue(new Error());
  controller.setup('a');
  await pass(0);
}

beforeEach(() => {
  vi.useFakeTimers();
  // Removes answers queued by the previous test, which would otherwise be used up by this one.
  vi.resetAllMocks();
  toasts = [];
  dialogs = [];
  drawOverlaysWith({
    showToast: (text) => toasts.push(text),
    showConfirmModal: ({ title } = {}) => {
      dialogs.push(title);
      return () => {};
    },
  });
});
afterEach(() => {
  // Aborts the polls while the fake clock is still installed, and resets the shared controller for
  // the next test.
  controller.unload();
  vi.useRealTimers();
});

/**
 * Empty content is read as undefined, meaning that there is no result.
 */
const text: AiTool<unknown> = { type: 'rewrite', read: (content) => content || undefined };
const speakers: AiTool<unknown> = {
  type: 'speech_summary',
  read: readSpeechSummary,
  isStructured: true,
};
const said = (summary: string) => [{ spk: '1', summary }];

it.each([
  ['fails before its first piece', text, '', '断了', '旧', ['断了']],
  ['is refused without a word', text, '', undefined, '旧', ['生成失败']],
  ['breaks off', text, '一半', '断了', '一半', ['断了']],
  [
    'is never stored',
    speakers,
    JSON.stringify(said('新')),
    undefined,
    said('新'),
    ['处理超时，请稍后重试'],
  ],
])('keeps the text if a generation %s', async (_, tool, piece, error, result, told) => {
  await open();
  server.queryAiTask
    .mockResolvedValueOnce({ status: 2, content: '旧' })
    .mockResolvedValue({ status: 1 });
  server.streamAiTask.mockImplementation(async (_id, _type, callbacks: StreamCallbacks) => {
    if (piece) callbacks.onDelta(piece);
    if (error) callbacks.onError(error);
  });
  // `lookUp` takes the first answer, the stored old text. Later queries report status 1, still
  // generating, so in the last case the new result never turns up on the server.
  const run = new AiToolRun(tool);
  await run.lookUp();
  void run.start();
  // A second start during a run must be ignored: the stream is expected to be opened once.
  void run.start();
  // Longer than the 60 queries at 3 s, 180 s in all, after which polling gives up.
  await pass(200_000);
  expect(run).toMatchObject({ result, isBusy: false });
  expect(toasts).toEqual(told);
  expect(server.streamAiTask).toHaveBeenCalledOnce();
});

it.each([
  [false, '存着的'],
  [true, '新的'],
])('a late stored result replaces no new generation (started: %s)', async (starts, result) => {
  await open();
  server.queryAiTask.mockReturnValue(after(15_000, { status: 2, content: '存着的' }));
  server.streamAiTask.mockImplementation(async (_id, _type, { onDelta }) => onDelta('新的'));
  const run = new AiToolRun(text);
  void run.lookUp();
  // The answer needs 15 s, but the look-up has already given up at 10 s with a message. The 5 s
  // that follow let the late answer arrive, and it may fill an empty result but not replace a new
  // one.
  await pass(10_000);
  expect([run.isQuerying, toasts]).toEqual([false, ['网络异常，请重试']]);
  if (starts) void run.start();
  await pass(5000);
  expect(run.result).toBe(result);
});

it('polls for subtitles once at a time, without loading indicator, until a time-out', async () => {
  await open({ is_subtitle: 1 });
  server.queryTextParseTaskSrt.mockResolvedValue({});
  // Leaving the tab aborts the first poll after one query, and returning starts a full one: 1 + 60
  // = 61 queries. The first of each poll is not silent, which gives the 2.
  for (const type of ['srt', 'ai', 'srt'] as const) controller.setType(type);
  await pass(200_000);
  const passes = server.queryTextParseTaskSrt.mock.calls;
  expect([passes.length, passes.filter(([, { silent }]) => !silent).length]).toEqual([61, 2]);
  expect([controller.subtitleLoading, toasts]).toEqual([false, ['处理超时，请稍后重试']]);
});

it.each([
  ['saved', ' 新话', true, ' 新话', ' 新话', '保存成功'],
  ['sent without connection', '新话', false, '新话', '原话', '网络异常，字幕会在联网后自动保存'],
  ['blank', ' ', true, '原话', '原话', '字幕内容不能为空'],
])('saves or rejects an edit that is %s', async (_, typed, isOnline, shown, stored, toast) => {
  await open({ result_srt: [line, { ...line, start_time: 1000, end_time: 2000 }] });
  if (!isOnline) server.updateTextParseTaskSrt.mockRejectedValue(new Error());
  const lines = () => controller.task!.result_srt!;
  const cursor = new LineCursor(lines, 0);
  cursor.edit(0);
  cursor.type(0, typed);
  // Playback has reached the second line, but the line being edited must stay active.
  cursor.follow(1.5);
  expect(cursor.activeIndex).toBe(0);
  // Moving on to another line ends the first edit, which saves or rejects it.
  cursor.edit(1);
  await pass(0);
  expect([controller.subtitles[0]!.text, lines()[0]!.text, toasts]).toEqual([
    shown,
    stored,
    [toast],
  ]);
});

it.each([
  ['still has the old text', '原话', '新话', 1],
  ['has been edited elsewhere', '别人的', '别人的', 0],
])('an edit made offline is sent later if the server %s', async (_, now, shown, sent) => {
  // Waiting edits are sent only while the user is logged in.
  Session.shared().setUserInfo({ user_code: 'U' });
  await open({ result_srt: [line] });
  server.updateTextParseTaskSrt.mockRejectedValueOnce(new Error());
  const cursor = new LineCursor(() => controller.task!.result_srt!, 0);
  cursor.edit(0);
  cursor.type(0, '新话');
  // The failed upload leaves the edit with both the old and the new text as known, and schedules a
  // retry in 15 s.
  await cursor.finishEditing(0);
  controller.unload();
  // Forgets the failed attempt, so that the count below covers the retry alone.
  server.updateTextParseTaskSrt.mockClear();
  server.queryTextParseTaskSrt.mockResolvedValue({ content: [{ ...line, text: now }] });

  // Passes the retry at 15 s with the result closed. A text changed elsewhere is then neither
  // overwritten nor asked about.
  await pass(20_000);
  expect(server.updateTextParseTaskSrt).toHaveBeenCalledTimes(sent);
  // Reopening sends waiting edits again. Now that the result is open, the conflict brings up the
  // dialog.
  await open({ result_srt: [{ ...line, text: sent ? '新话' : now }] });
  expect(controller.subtitles[0]!.text).toBe(shown);
  expect(dialogs).toEqual(sent ? [] : ['字幕在别处已有修改']);
});

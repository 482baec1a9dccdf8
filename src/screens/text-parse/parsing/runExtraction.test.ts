/*
 * Checks how an extraction ends for the user: which page opens, whether the controller is free
 * again and what the badge counts. Requests, navigation and toasts are replaced, while the
 * controllers are the real shared instances, so the hooks below reset the state that would leak
 * from one test into the next. Time is faked, and `pass` moves it on, so the waits between queries
 * cost no real time.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { RequestRejectError } from '@/services/request';
import { Session } from '@/services/user/session';
import { LinkContentController } from '../link/LinkContentController';
import { TextParseRecordsController } from '../records/TextParseRecordsController';
import { runExtraction } from './runExtraction';
import { TextParseController } from './TextParseController';

/**
 * Vitest moves vi.mock above the imports, so the functions used in its factories have to be
 * created in vi.hoisted.
 */
const { request, navigate } = vi.hoisted(() => ({ request: vi.fn(), navigate: vi.fn() }));
vi.mock('@/services/request/request', () => ({ request }));
vi.mock('@/services/navigation', () => ({ navigate }));

const controller = TextParseController.shared();
const showToast = vi.fn();
const query = vi.fn();
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const extractionWith = (create: () => Promise<{ task_id: string }>) => ({
  taskType: 'link',
  prepare: async () => ({}),
  create,
});
const creating = (task_id: string) => extractionWith(async () => ({ task_id }));
const refusal = (code: number, data?: object) =>
  new RequestRejectError(code, false, { code, msg: '被拒绝', data });

beforeEach(() => {
  vi.useFakeTimers();
  // Drops the answers of the mocks along with their calls, which is why `request` gets its
  // implementation again below.
  vi.resetAllMocks();
  drawOverlaysWith({ showToast });
  Session.shared().setUserInfo({ user_code: 'A' });
  controller.configuration.set({ source_lan_list: [{ lan: 'zh', name: '中文' }] });
  TextParseRecordsController.shared().setParsingCount(0);
  // Answers by the end of the path. A creation returns the source_url as the task id, and the
  // record list has one entry with status 1, which the badge is expected to count after a run was
  // left. Other paths, such as the configuration, give undefined.
  request.mockImplementation(async ({ api, requestParams }) => {
    if (api.endsWith('task/query')) return query(requestParams.task_id);
    if (api.endsWith('record/list')) return { list: [{ task_status: 1 }] };
    if (api.endsWith('create')) return { task_id: requestParams.source_url };
  });
});
afterEach(() => {
  // Aborts a run that is still polling, so that it cannot go on into the next test.
  controller.endParsing();
  vi.useRealTimers();
});

const notice = { info_type: 'notice' };
const failure = (params: object) => [['TextParseFailDetail', expect.objectContaining(params)]];

// A row holds the name, the answer to the queries, the expected navigation and the expected badge.
// The first query is lost in each row, so the first two also show that polling survives a single
// lost answer.
it.each([
  ['done', () => ({ task_status: 2 }), [['TextParseResult', { taskId: 'a' }]], 0],
  ['failed', () => ({ task_status: 3 }), failure({ taskId: 'a' }), 0],
  [
    'out of reach',
    () => Promise.reject(new Error('fetch failed')),
    failure({
      createPhaseMessage: expect.stringContaining('历史记录'),
      feedbackContext: expect.objectContaining({ task_id: 'a' }),
    }),
    1,
  ],
])('opens the right page for a task that is %s', async (_, answer, opened, badge) => {
  query.mockRejectedValueOnce(new Error('lost')).mockImplementation(answer);
  void runExtraction(creating('a'));
  // Covers five query intervals of 5 s, enough for the retries of the unreachable task to run out.
  await pass(25_000);
  expect(navigate.mock.calls).toEqual(opened);
  expect(controller.isBusy).toBe(false);
  expect(TextParseRecordsController.shared().parsingCount).toBe(badge);
});

// The order of preference is the server's notice, then its msg, then the general text for a
// technical error. The last two errors carry no response and open no page, because they count as
// refusals that have been handled already.
it.each([
  [refusal(500, { fail_notice: notice }), failure({ prefetchedFailNotice: notice })],
  [refusal(101), failure({ createPhaseMessage: '被拒绝' })],
  [new Error('ECONNREFUSED'), failure({ createPhaseMessage: '转文字失败，请稍后重试' })],
  [new RequestRejectError(305, true), []],
  [new RequestRejectError(100), []],
])('shows one explanation if creating a task fails with %s', async (error, opened) => {
  void runExtraction(extractionWith(() => Promise.reject(error)));
  await pass(1000);
  expect(navigate.mock.calls).toEqual(opened);
  expect(controller.isBusy).toBe(false);
});

// Starts at the button handler, because the other tests bring their own `create` and would bypass
// the real creation with its wording for a lost response.
it('points to the records if the response to a creation is lost, because the task may exist', async () => {
  request.mockRejectedValue(new Error('请求超时'));
  const link = LinkContentController.shared();
  link.setContent('https://v.example.com/a');
  void link.didParseButtonClicked();
  await pass(1000);
  expect(navigate.mock.calls).toEqual(
    failure({ createPhaseMessage: expect.stringContaining('历史记录') }),
  );
});

it('a cancelled run neither fails nor ends the next one', async () => {
  // The query for 'left' is refused after 1 s, long after the cancellation at 10 ms, while 'next'
  // keeps running with status 1. The late refusal must neither open a page nor close the dialog of
  // the second run.
  query.mockImplementation((id) =>
    id === 'left'
      ? new Promise((_, reject) => setTimeout(reject, 1000, refusal(500)))
      : { task_status: 1 },
  );
  void runExtraction(creating('left'));
  await pass(10);
  controller.endParsing();
  void runExtraction(creating('next'));
  // Reaches past the refusal at 1 s and a whole query interval of 5 s.
  await pass(6000);
  expect(controller.parsingStep).toBe('querying');
  expect(navigate).not.toHaveBeenCalled();
});

it('creates no task for a double tap or without a language', async () => {
  controller.configuration.set({});
  const create = vi.fn();
  const extraction = extractionWith(create);
  // The first call sets isStarting before its first await, so the second one returns at once. This
  // is why a single toast is expected.
  await Promise.all([runExtraction(extraction), runExtraction(extraction)]);
  expect(showToast.mock.calls).toEqual([['语言配置加载失败，请稍后再试']]);
  expect(create).not.toHaveBeenCalled();
  expect(controller.isBusy).toBe(false);
});

/*
 * Runs the controllers of the translation, voice and removal tools through whole tasks, from
 * upload and creation to the final query. Requests, uploads, navigation and pickers are replaced,
 * and fake timers skip the waits between queries. Each test scripts the server's answers, lets the
 * work finish, and then compares toasts, feedback, navigation and the requests that were sent.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { RequestRejectError, request } from '@/services/request';
import { Session } from '@/services/user/session';
import { AudioToolRecordsController, RemovalController } from '@/tasks';
import { ImageTranslateController } from './translate/ImageTranslateController';
import { VoiceToolController } from './voice/VoiceToolController';

vi.mock('@/services/request/request', () => ({ request: vi.fn() }));
vi.mock('@/services/navigation', () => ({ navigate: vi.fn() }));
vi.mock('@/services/uploads', () => ({ uploadFile: async () => ({ url: 'https://oss/upload' }) }));
// Keeps the real module except for two functions that would need a real file. The length of 7
// reappears in the voice test.
vi.mock('@/media', async (original) => ({
  ...(await original()),
  exists: async () => true,
  getMediaDuration: async () => 7,
}));
vi.mock('@/media/picker', () => ({
  documentPickerAudioTypes: [],
  pickSingleDocument: async () => ({ uri: 'file:///b.mp3' }),
}));

let toasts: string[];
// The controllers read shared state, so each test starts with a known user, no recorded calls and
// an empty list of toasts.
beforeEach(() => {
  Session.shared().setUserInfo({ user_code: 'U' });
  vi.useFakeTimers();
  vi.clearAllMocks();
  toasts = [];
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
});
afterEach(() => void vi.useRealTimers());

/**
 * The server creates the task "t1" and returns these responses to its queries. The last one
 * repeats.
 */
function answerQueries(...answers: object[]) {
  vi.mocked(request).mockImplementation(async ({ api }) => {
    if (api.endsWith('create')) return { task_id: 't1' };
    // Takes answers from the front until one is left, which then serves all further queries. Thus
    // a single pending answer stands for a task that never ends.
    const answer = answers.length > 1 ? answers.shift() : answers[0];
    if (answer instanceof Error) throw answer;
    return answer;
  });
}
const created = () =>
  vi
    .mocked(request)
    .mock.calls.filter(([{ api }]) => api.endsWith('create'))
    .map(([call]) => call.requestParams);
/**
 * The timers must run while the work is pending. Awaiting the work first would hang, as its waits
 * depend on timers that nobody advances.
 */
const finished = async <T>(work: Promise<T>) =>
  (await Promise.all([work, vi.runAllTimersAsync()]))[0];

it('translates with the settings at the start, and continues after a network error', async () => {
  // The first query fails and the second succeeds, so one network error must not end the task.
  answerQueries(new Error('网络异常'), { status: 1, final_image_url: 'https://result' });
  const controller = new ImageTranslateController();
  controller.handleMediaSelect('file:///a.jpg');
  controller.handleSourceLangChange('en');
  controller.setMode('ecommerce');
  controller.setIgnoresSubject(true);
  const running = controller.handleStartTranslate();
  // Comes after the start, so the request must still carry 'zh'.
  controller.setTarget('ja');
  await finished(running);
  const sent = { original_url: 'https://oss/upload', source_language: 'en', target_language: 'zh' };
  // The server's name for the field is 'e-commerce', while the result screen gets the app's own
  // 'ecommerce'.
  expect(created()).toEqual([{ ...sent, field: 'e-commerce', ignore_entity: 0 }]);
  expect(navigate).toHaveBeenCalledWith('ImageTranslateResult', {
    ...sent,
    resultUrl: 'https://result',
    field: 'ecommerce',
  });
});

// Success without a picture's URL counts as an error too, and a network error that keeps repeating
// ends the wait at last. In all three cases the feedback names the task, so that it can be found.
it.each([
  [{ status: 1 }, '翻译异常'],
  [{ status: 3 }, '翻译失败'],
  [new Error('网络异常'), '状态查询失败'],
])('shows an error for the translation %j', async (answer, toast) => {
  answerQueries(answer);
  const controller = new ImageTranslateController();
  controller.handleMediaSelect('file:///a.jpg');
  await finished(controller.handleStartTranslate());
  expect([toasts, controller.wait.failureFeedback]).toEqual([
    [toast],
    expect.stringContaining('t1'),
  ]);
  expect(navigate).not.toHaveBeenCalled();
});

// The creation itself is rejected here, and the server's own message is shown instead of a general
// one.
it('shows why the server rejects a task', async () => {
  const rejection = new RequestRejectError(201, false, undefined, '今日次数已用完');
  vi.mocked(request).mockRejectedValue(rejection);
  const controller = new ImageTranslateController();
  controller.handleMediaSelect('file:///a.jpg');
  await finished(controller.handleStartTranslate());
  expect(toasts).toEqual(['今日次数已用完']);
});

it.each([
  [{ status: 1, result_url: 'https://a' }, '声音降噪完成'],
  [{ status: 2 }, '处理失败'],
])(
  'ignores the result %j of the previous sound, and does not send its length',
  async (end, toast) => {
    // The first answer is still pending, so the sound can be replaced before the task ends.
    answerQueries({ status: 0 }, end);
    const controller = new VoiceToolController();
    controller.show({ mode: 'voice-denoise', audioPath: 'file:///a.mp3' });
    controller.setDuration(60);
    const running = controller.startTask();
    controller.wait.later();
    // From here on the running task belongs to the previous sound. Its outcome is still announced
    // in a toast, but must not appear as the result or failure of the new one.
    await controller.pickAnotherAudio();
    await finished(running);
    expect([toasts, controller.task, controller.wait.failureFeedback]).toEqual([
      [toast],
      undefined,
      undefined,
    ]);
    // The count must return to 0 even though the result was ignored, or the badge would show a
    // running task for good.
    expect(AudioToolRecordsController.shared().getParsingCount('voice-denoise')).toBe(0);

    await finished(controller.startTask());
    // The first task sends the length set for its sound. The second must measure the new file,
    // which gives 7, and not reuse 60.
    expect(created().map((input) => input?.duration)).toEqual([60, 7]);
  },
);

// A blank result fails at the first query. A task that stays pending is given up after 120.
it.each([
  ['is blank', { status: 1, remover_result: '  ' }, 1],
  ['never comes', { status: 0 }, 120],
])('a removal whose result %s fails without a toast', async (_, answer, queries) => {
  answerQueries(answer);
  const removal = new RemovalController('image');
  expect(await finished(removal.start('file:///a.jpg'))).toBeUndefined();
  expect([toasts, removal.wait.failureFeedback]).toEqual([[], expect.stringContaining('t1')]);
  // The additional request is the one that creates the task. The upload is replaced separately and
  // doesn't count.
  expect(request).toHaveBeenCalledTimes(1 + queries);
});

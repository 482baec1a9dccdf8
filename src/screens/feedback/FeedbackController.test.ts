/*
 * Drives the controller with requests and uploads that stay pending until a test answers them.
 * This lets a test edit, reopen or log out between two steps of a submission and then look at what
 * was sent and what is left. Storage and session are the real modules, while navigation,
 * permissions and the login check are mocks. Each test starts with a new controller and empty
 * storage, and some build a second controller to act as a restarted app.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { type ConfirmModalOptions, drawOverlaysWith } from '@/services/overlays';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { FeedbackController } from './FeedbackController';

/**
 * A request that waits in the queue. Calling answer resolves the promise that the controller is
 * awaiting.
 */
interface Call {
  name: string;
  params?: object;
  answer(data?: unknown): void;
}
/**
 * Vitest moves vi.mock calls above the imports, so the values that their factories read must be
 * created in vi.hoisted.
 */
const { calls, goBack, allowsNotifications, checkLogin } = vi.hoisted(() => ({
  calls: [] as Call[],
  goBack: vi.fn(),
  allowsNotifications: vi.fn(),
  checkLogin: vi.fn(),
}));
/**
 * Queues the call and returns a promise that stays open. It can be an ordinary constant because
 * the mocks call it at request time, not while their factories run.
 */
const hold = (name: string, params?: object) =>
  new Promise((answer) => calls.push({ name, params, answer }));
// The rest of the module stays real, so error classes and helpers keep their behaviour. The path
// prefix is cut off, which turns '/api/feedback/submit' into 'submit'.
vi.mock('@/services/request', async (original) => ({
  ...(await original<object>()),
  request: (call: { api: string; requestParams: object }) =>
    hold(call.api.replace('/api/feedback/', ''), call.requestParams),
}));
vi.mock('@/services/uploads', () => ({ uploadFile: () => hold('upload') }));
vi.mock('@/services/navigation', () => ({ goBack, isActiveRoute: () => true }));
vi.mock('@/services/user', () => ({
  UserStore: { shared: () => ({ isLogin: checkLogin(), checkLogin }) },
}));
vi.mock('@/services/permissions', () => ({ checkNotificationPermission: allowsNotifications }));

const showToast = vi.fn();
const showConfirmModal = vi.fn((_options?: ConfirmModalOptions) => () => {});
drawOverlaysWith({ showToast, showConfirmModal });

/** Responds to the oldest pending request with that name, and returns its parameters. */
async function answer(name: string, data?: unknown) {
  const call = calls.find((open) => open.name === name)!;
  // Removing the call lets the next answer with the same name reach the following request. It also
  // makes an empty queue mean that nothing is left open.
  calls.splice(calls.indexOf(call), 1);
  call.answer(data);
  // A timer runs after the pending promise callbacks, so the controller has gone on to its next
  // request or its end before the test continues.
  await new Promise((resolve) => setTimeout(resolve));
  return call.params;
}

/**
 * Fills the form and taps submit without awaiting the result, which would block until the requests
 * are answered. On return the first upload, or the submission itself if there are no images, is in
 * the queue.
 */
async function submit(text: string, images: string[] = []) {
  feedback.form.setText(text);
  // addImage can be passed without its object because Draft binds its methods.
  images.forEach(feedback.form.addImage);
  void feedback.didSubmitButtonClicked();
  await new Promise((resolve) => setTimeout(resolve));
}

let feedback: FeedbackController;
beforeEach(() => {
  calls.length = 0;
  vi.clearAllMocks();
  allowsNotifications.mockResolvedValue(true);
  checkLogin.mockReturnValue(true);
  // Text kept by an earlier test would otherwise be restored by openForm.
  clearStorage();
  feedback = new FeedbackController();
});

// The logout comes before the form is filled, so the text belongs to a guest when account B logs
// in.
it('keeps the form of a guest through the login, and sends nothing before', async () => {
  Session.shared().setUserInfo({ user_code: 'A' });
  await Session.shared().logout();
  checkLogin.mockReturnValue(false);
  feedback.openForm('视频降重失败：无法读取视频');
  feedback.form.addImage('a');
  await feedback.didSubmitButtonClicked();
  Session.shared().setUserInfo({ user_code: 'B' });
  const { form, category } = feedback;
  expect([calls, form.text, form.images, category]).toEqual([
    [],
    '视频降重失败：无法读取视频',
    ['a'],
    'bug',
  ]);
});

// The last row has 8 letters and 2 spaces, which makes 10 characters and passes. The first row is
// long enough but blank, so it gets the message for missing content.
it.each([
  [' \n          ', '请输入反馈内容'],
  ['123456789', '反馈内容不能少于10个字'],
  [' abcdefgh ', undefined],
])('validates the untrimmed text %j', async (content, refusal) => {
  await submit(content);
  expect(showToast.mock.lastCall?.[0]).toBe(refusal);
  const sent = refusal ? [] : [{ category: 'suggestion', content, images: null }];
  expect(calls.map(({ params }) => params)).toEqual(sent);
});

// The same prepared text gives false on its own and true once an image is added. Confirming the
// dialog is what navigates back.
it('asks before it drops what the user entered, but not the prepared text', async () => {
  feedback.openForm('视频降重失败');
  const prepared = feedback.beforeBack();
  feedback.form.addImage('a');
  expect([prepared, feedback.beforeBack()]).toEqual([false, true]);
  showConfirmModal.mock.lastCall![0]!.onConfirm!();
  expect(goBack).toHaveBeenCalledOnce();
});

// Reopening the form ends the first visit, so the finished submission neither clears the second
// text nor leaves the screen.
it('sends the form as it was at the tap, and keeps a form opened later', async () => {
  await submit('the first report', ['a', 'b']);
  feedback.openForm('a second report');
  await answer('upload', { url: 'A' });
  await answer('upload', { url: 'B' });
  const sent = await answer('submit');
  expect(sent).toEqual({ category: 'suggestion', content: 'the first report', images: ['A', 'B'] });
  expect([feedback.form.text, feedback.category]).toEqual(['a second report', 'bug']);
  expect(goBack).not.toHaveBeenCalled();
});

// The sent text is a prefix of the longer one, so cutting it off leaves ', and a second'. That
// remainder keeps the form open and makes leaving ask first.
it('stays open with what was typed while it was submitted', async () => {
  await submit('the first report', ['a']);
  feedback.form.setText('the first report, and a second');
  await answer('upload', { url: 'A' });
  await answer('submit');
  expect([feedback.form.text, feedback.form.images]).toEqual([', and a second', []]);
  expect([feedback.beforeBack(), goBack.mock.calls]).toEqual([true, []]);
});

// The first submission waits for the dialog before it goes back. The second goes back directly,
// which gives one dialog and two navigations.
it('asks for the notification permission once, and closes the form in any case', async () => {
  allowsNotifications.mockResolvedValue(false);
  await submit('the first report');
  await answer('submit');
  expect(goBack).not.toHaveBeenCalled();
  showConfirmModal.mock.lastCall![0]!.onCancel!();
  await submit('a second report');
  await answer('submit');
  expect([showConfirmModal.mock.calls.length, goBack.mock.calls.length]).toEqual([1, 2]);
});

// Fake timers skip the delay before typed text is stored. A new controller without a preceding
// resetForm stands for an app that was ended, while resetForm stands for leaving the screen.
it('restores the text after the phone has ended the app, unless the user had left the form', () => {
  vi.useFakeTimers();
  const type = (text: string) => {
    feedback.openForm();
    feedback.form.setText(text);
    vi.advanceTimersByTime(1000);
  };
  // Advancing the clock stores the combined text as well. The second pass of the loop below
  // therefore reads text that already contains the prepared part, and must not add it again.
  const reopened = (prepared?: string) => {
    feedback = new FeedbackController();
    feedback.openForm(prepared);
    vi.advanceTimersByTime(1000);
    return feedback.form.text;
  };
  type('打了很久');
  expect(reopened()).toBe('打了很久');
  // The form may next be opened to report a failure.
  for (let time = 0; time < 2; time++)
    expect(reopened('视频降重失败')).toBe('视频降重失败\n\n打了很久');
  feedback.resetForm();
  expect(reopened()).toBe('');
  vi.useRealTimers();
});

// The kept reply is stored per feedback id, so opening feedback 2 finds nothing and resetting it
// does not touch the reply to feedback 1.
it('restores a reply after the phone has ended the app, for the same feedback', async () => {
  const replyTo = async (feedback_id: number) => {
    void feedback.fetchDetail(feedback_id);
    await answer('detail', { feedback_id });
    return feedback.reply.text;
  };
  await replyTo(1);
  feedback.reply.setText('打了很久');
  // Real time has to pass here, because the answer helper depends on real timers.
  await new Promise((resolve) => setTimeout(resolve, 600));
  feedback = new FeedbackController();
  expect(await replyTo(2)).toBe('');
  feedback.resetDetail();
  expect(await replyTo(1)).toBe('打了很久');
});

// The first reply has a picture and no text, so its content is an empty string. Its late answer
// must not be added to feedback 2, which is open by then.
it('sends a reply to the feedback that it was written for', async () => {
  void feedback.fetchDetail(1);
  await answer('detail', { feedback_id: 1 });
  feedback.reply.addImage('a');
  void feedback.sendReply();
  feedback.resetDetail();
  void feedback.fetchDetail(2);
  await answer('detail', { feedback_id: 2 });
  feedback.reply.setText('for the second');
  await answer('upload', { url: 'A' });
  expect(await answer('reply', { id: 7 })).toEqual({ feedback_id: 1, content: '', images: ['A'] });
  expect([feedback.detail, feedback.reply.text]).toEqual([{ feedback_id: 2 }, 'for the second']);

  // Within one visit, the sent part is removed and the text typed during the upload stays.
  feedback.reply.addImage('b');
  void feedback.sendReply();
  feedback.reply.setText('for the second, typed during the upload');
  await answer('upload', { url: 'B' });
  await answer('reply', { id: 8 });
  const { text, images } = feedback.reply;
  expect([text, images]).toEqual([', typed during the upload', []]);
});

// The first visit sets the row to read and lowers the count from 2 to 1. The second finds no
// unread row and changes nothing.
it('decreases the unread count once per feedback', async () => {
  feedback.setUnreadCount(2);
  void feedback.records.refresh();
  await answer('list', { list: [{ feedback_id: 1, has_unread: 1 }] });
  for (let visit = 0; visit < 2; visit++) {
    void feedback.fetchDetail(1);
    await answer('detail', { feedback_id: 1 });
  }
  expect([feedback.records.items[0]?.has_unread, feedback.unreadCount]).toEqual([0, 1]);
});

// Four operations are open at the logout. Their answers arrive afterwards and must be dropped, and
// the finished upload must not lead to a submit request, which the empty queue shows.
it('neither shows nor sends messages of the previous account', async () => {
  Session.shared().setUserInfo({ user_code: 'A' });
  void feedback.records.refresh();
  void feedback.fetchDetail(1);
  void feedback.fetchUnreadCount();
  await submit('the first report', ['a']);
  await Session.shared().logout();
  await answer('list', { list: [{ feedback_id: 1 }] });
  await answer('detail', { feedback_id: 1 });
  await answer('unread_count', { unread_count: 3 });
  await answer('upload', { url: 'A' });
  const { records, detail, unreadCount, form } = feedback;
  expect([records.items, detail, unreadCount, form.isEmpty, calls]).toEqual([
    [],
    null,
    0,
    true,
    [],
  ]);
});

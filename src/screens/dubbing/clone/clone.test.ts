/*
 * Tests the way of a recording through the clone controller: recording, consent, upload, check and
 * the removal of the used file. Controller, take, session and storage are real, while the
 * recorder, requests, file access, permissions, uploads and overlays are mocked. Time is faked, so
 * timers run only when a test calls pass. Session and storage are shared by the tests, which is
 * why beforeEach sets them up again.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import * as media from '@/media';
import { emitter } from '@/services/emitter';
import { drawOverlaysWith } from '@/services/overlays';
import { checkMicrophonePermission } from '@/services/permissions';
import { RequestRejectError } from '@/services/request';
import { clearStorage } from '@/services/storage';
import { uploadToOss } from '@/services/uploads';
import { Session } from '@/services/user/session';
import * as api from './api';
import { CloneContentController } from './CloneContentController';
import { Take } from './Take';

vi.mock('./api');
vi.mock('@/media', async (original) => ({
  ...(await original<object>()),
  exists: vi.fn(),
  unlink: vi.fn(),
  getMediaDuration: vi.fn(),
}));
vi.mock('@/services/navigation');
vi.mock('@/services/permissions');
vi.mock('@/services/uploads');

/**
 * The async variant also lets promise callbacks run, so pass(0) is enough to continue after a
 * promise that has already settled.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const showToast = vi.fn();
const showConfirmModal = vi.fn();
const recorder = { start: vi.fn(), stop: vi.fn() };
const query = vi.mocked(api.queryDubbingCloneTask);
let store: CloneContentController;

/**
 * Not awaited, because the recording goes on until the test itself stops it.
 */
const startRecording = (isWanted = true) => void store.onStartRecording(() => isWanted);

/**
 * Records from the tap to the kept file. The 1000 ms exceed the start delay of 200 ms, so the
 * recorder is running when stop is called. The length comes from durationMs, not from the time
 * that passes here.
 */
async function record(path: string, durationMs = 5000) {
  recorder.stop.mockResolvedValue({ path, durationMs });
  startRecording();
  await pass(1000);
  store.take.stop();
  await pass(0);
}

/**
 * The consent belongs between the two taps, since the second one does nothing without it. That
 * call isn't awaited, because it waits for timers that only pass can advance.
 */
async function startCloning() {
  await store.didCloneButtonClicked();
  store.setAgree(true);
  void store.didAgreeAndCloneButtonClicked();
  await pass(100);
}

beforeEach(async () => {
  vi.useFakeTimers();
  vi.stubGlobal('requestAnimationFrame', (run: () => void) => setTimeout(run, 16));
  // Also drops the answers set by the previous test, so it must come before the defaults below.
  vi.resetAllMocks();
  drawOverlaysWith({ showToast, showConfirmModal });
  clearStorage();
  Session.shared().setUserInfo({ user_code: 'a' });
  vi.mocked(media.exists).mockResolvedValue(true);
  vi.mocked(checkMicrophonePermission).mockResolvedValue(true);
  vi.mocked(uploadToOss).mockResolvedValue({ url: 'uploaded', fileSize: 1 });
  vi.mocked(api.createDubbingCloneTask).mockResolvedValue({ task_id: 't' });
  // Null gives text 1 and id 1 gives text 2, so a test can tell which text was used.
  vi.mocked(api.fetchDubbingCloneText).mockImplementation(async (last) => {
    const id = (last ?? 0) + 1;
    return { verify_text: { id, text: `text ${id}` } };
  });
  recorder.stop.mockResolvedValue({ path: '/take', durationMs: 0 });
  store = new CloneContentController(new Take(recorder as never));
  await store.getText();
});

it('uploads the trimmed recording with its length and the text that was read', async () => {
  await record('/take', 9000);
  store.take.didTrimAudioButtonClicked();
  // In seconds. Trimming resets the known 9000 ms to 0, so the take reads the length from the
  // file: 6 * 1000 = 6000.
  vi.mocked(media.getMediaDuration).mockResolvedValue(6);
  emitter.emit('audioTrimCompleted', { path: 'file:///trimmed' });
  // Asks for another text while a recording exists. The task must still get text 1, the one that
  // was read.
  await store.getText();
  query.mockResolvedValue({ verify_status: 3 });
  await startCloning();

  expect(vi.mocked(uploadToOss).mock.lastCall?.[0].filePath).toBe('/trimmed');
  expect(api.createDubbingCloneTask).toHaveBeenCalledWith({
    source_url: 'uploaded',
    verify_text: 'text 1',
    source_duration: 6000,
  });
  expect([store.attempt.hasSucceeded, store.take.audioUri]).toEqual([true, '']);
});

it('ends the recording when a phone call puts the app into the background', async () => {
  startRecording();
  await pass(1000);
  // Take listens to AppState, which reaches 'background' here through the hidden document and the
  // event below.
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  hidden.mockRestore();
  await pass(0);
  expect([store.take.isRecording, store.take.audioUri]).toEqual([false, '/take']);
});

it('keeps a recording and its text after a restart, for its user only', async () => {
  await record('/take', 9000);
  // Plays the restart: the new take starts empty, so the recording can only come from storage.
  store = new CloneContentController(new Take(recorder as never));
  await store.getText();
  const shown = () => [store.take.audioUri, store.take.duration, store.text];
  expect(shown()).toEqual(['/take', 9000, 'text 1']);
  Session.shared().setUserInfo({ user_code: 'b' });
  expect(store.take.audioUri).toBe('');
  Session.shared().setUserInfo({ user_code: 'a' });
  expect(shown()).toEqual(['/take', 9000, 'text 1']);
  // Another user must not see the recording, but its file has to survive until its owner returns.
  expect(media.unlink).not.toHaveBeenCalled();
});

// The limit is inclusive: 5000 ms opens the consent dialog, while 4999 ms shows a message instead.
it.each([
  [4999, false],
  [5000, true],
])('a recording of %i ms can be cloned: %s', async (duration, asks) => {
  await record('/take', duration);
  await store.didCloneButtonClicked();
  expect(store.isCloneAgreeModalVisible).toBe(asks);
  expect(showConfirmModal).toHaveBeenCalledTimes(asks ? 0 : 1);
});

it('uploads nothing before the user consents', async () => {
  await record('/take');
  await store.didCloneButtonClicked();
  // Follows the steps of startCloning, but without setAgree.
  void store.didAgreeAndCloneButtonClicked();
  await pass(100);
  expect(uploadToOss).not.toHaveBeenCalled();
});

it('creates no task for another account that has logged in during the upload', async () => {
  vi.mocked(uploadToOss).mockImplementation(async () => {
    // Changes the account while the upload is running, so the check for the same user has to come
    // after the upload too.
    Session.shared().setUserInfo({ user_code: 'b' });
    return { url: 'uploaded', fileSize: 1 };
  });
  await record('/take');
  await startCloning();
  expect(uploadToOss).toHaveBeenCalledOnce();
  expect(api.createDubbingCloneTask).not.toHaveBeenCalled();
});

it.each([
  { case: 'the page was left at once', isWanted: false, starts: 0 },
  { case: 'it was stopped before the recorder began', stopsAfter: 300, starts: 1 },
  { case: 'it ran for five minutes', starts: 1 },
])('stops and keeps no recording when $case', async ({ isWanted, stopsAfter, starts }) => {
  // The start delay ends at 200 ms and the recorder needs 500 ms more, so it runs from 700 ms on.
  // A stop at 300 ms falls in between: the take still stops the recorder once, then discards the
  // file.
  recorder.start.mockImplementation(() => new Promise((begun) => setTimeout(begun, 500)));
  if (stopsAfter) setTimeout(() => store.take.stop(), stopsAfter);
  startRecording(isWanted);
  // A second tap during the first recording must not start the recorder again.
  startRecording(isWanted);
  // The limit of 300,000 ms counts from the running recorder, so it is reached at 300,700 ms.
  await pass(301_000);
  expect([recorder.start.mock.calls.length, recorder.stop.mock.calls.length]).toEqual([
    starts,
    starts,
  ]);
  expect([store.take.isRecording, store.take.audioUri]).toEqual([false, '']);
});

const lost = new Error('请求超时');
// Four lost queries in a row are tolerated, and the fifth ends the attempt. The last two cases
// name no dialog, so the attempt must not have one either.
it.each([
  {
    case: 'four lost queries',
    answers: [lost, lost, lost, lost, { verify_status: 3 }],
    dialog: 'progress',
    message: '',
  },
  {
    case: 'five lost queries',
    answers: [lost, lost, lost, lost, lost],
    dialog: 'failure',
    message: '请求超时',
  },
  {
    case: "a lost connection, without the system's own words",
    answers: Array(5).fill(new TypeError('Failed to fetch')),
    dialog: 'failure',
    message: '',
  },
  {
    case: 'a failed check',
    answers: [{ verify_status: 4, verify_msg: '有杂音' }],
    dialog: 'failure',
    message: '有杂音',
  },
  { case: 'a refusal with a dialog', answers: [new RequestRejectError(101, true)], message: '' },
  { case: 'an expired login', answers: [new RequestRejectError(100)], message: '' },
])('shows the result after $case', async ({ answers, dialog, message }) => {
  // Each query takes the next answer from this queue, so their order matters.
  for (const answer of answers) {
    if ('verify_status' in answer) query.mockResolvedValueOnce(answer);
    else query.mockRejectedValueOnce(answer);
  }
  await record('/take');
  await startCloning();
  await pass(15_000);
  expect(store.attempt).toMatchObject({ dialog, isRunning: false, cloneFailDetail: { message } });
  // Success uses up the recording. After a failure it stays, so the user can try again without
  // reading the text once more.
  expect(store.take.audioUri).toBe(dialog === 'progress' ? '' : '/take');
});

it('continues in the background, allows no second attempt, and keeps a newer recording', async () => {
  query.mockResolvedValue({ verify_status: 2 });
  await record('/old');
  await startCloning();
  void store.attempt.closeProgress();
  // The take must be empty first, because record returns at once while hasBegun is true.
  store.take.discard('/old');
  await record('/new');
  await store.didCloneButtonClicked();
  expect(store.isCloneAgreeModalVisible).toBe(false);

  query.mockResolvedValue({ verify_status: 3 });
  await pass(3000);
  expect(showToast).toHaveBeenLastCalledWith('声音克隆成功', { type: 'success' });
  // The finished attempt belongs to /old, so its clean-up must leave the newer file alone.
  expect(store.take.audioUri).toBe('/new');
  expect(media.unlink).not.toHaveBeenCalledWith('/new');
});

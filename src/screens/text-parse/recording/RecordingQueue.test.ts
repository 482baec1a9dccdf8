/*
 * Runs a real RecordingQueue against the shared session, recordings, parsing controller and audio
 * panel, with only the edges replaced: requests, uploads, navigation, the file check and overlays.
 * A test adds recordings, lets fake time pass, and then compares what was uploaded, what is still
 * stored and what the panel shows. The queue and the shared objects outlive each test, so the
 * hooks must bring them back to a known state.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type ConfirmModalOptions, drawOverlaysWith } from '@/services/overlays';
import { getStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { VideoContentController } from '../local/VideoContentController';
import { Recordings } from '../parsing/Recordings';
import { TextParseController } from '../parsing/TextParseController';
import { RecordingQueue } from './RecordingQueue';

/**
 * Vitest lifts the vi.mock calls above the imports, so the mocks that their factories use must be
 * created by vi.hoisted, which is lifted too.
 */
const { request, navigate, uploadToOss } = vi.hoisted(() => ({
  request: vi.fn(),
  navigate: vi.fn(),
  uploadToOss: vi.fn(),
}));
vi.mock('@/services/request/request', () => ({ request }));
vi.mock('@/services/uploads', () => ({ uploadToOss }));
vi.mock('@/services/navigation', () => ({ navigate }));
vi.mock('@/media', async (original) => ({
  ...(await original<object>()),
  // Without this the queue would find no file at the made-up paths, and would drop the recordings
  // without an upload.
  exists: async () => true,
}));

const showConfirmModal = vi.fn((_options?: ConfirmModalOptions) => () => {});
const controller = TextParseController.shared();
const panel = VideoContentController.shared();
const queue = new RecordingQueue();
const query = vi.fn();
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const logIn = (user_code: string) => Session.shared().setUserInfo({ user_code });
/**
 * Reads the storage, not the list in memory. What it gives depends on the account: below, B sees
 * an empty list while the recordings of A are waiting.
 */
const kept = () => (getStorage('text-parse-recordings') ?? []).map(({ path }) => path);
const uploaded = () => uploadToOss.mock.calls.map(([{ filePath }]) => filePath);

// The reset comes before the default answers, which it would otherwise wipe. Stored recordings are
// removed before the logout, while those of the last account can still be seen.
beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  drawOverlaysWith({ showToast() {}, showConfirmModal });
  for (const path of kept()) Recordings.shared().remove(path);
  await Session.shared().logout();
  controller.configuration.set({ source_lan_list: [{ lan: 'zh', name: '中文' }] });
  uploadToOss.mockResolvedValue({ url: 'https://cdn/1.m4a' });
  request.mockImplementation(async ({ api }) => {
    if (api.endsWith('task/query')) return query();
    if (api.endsWith('create')) return { task_id: 'a' };
  });
  // A test may have hidden the tab, and the queue sends nothing while it is hidden.
  queue.setTabShown(true);
});
// A busy controller would hold back the uploads of the next test, and a file left in the panel
// would keep failed recordings from being offered.
afterEach(() => {
  controller.endParsing();
  panel.clear();
  vi.useRealTimers();
});

const running = { task_status: 1 };
const done = { task_status: 2 };
const failed = { task_status: 3 };

// Each row gives the server's answers in order, whether the user leaves the dialog after a second,
// and the paths still stored at the end.
it.each([
  ['has its text', [running, done], false, []],
  ['fails on the server', [running, failed], false, ['/cache/1.m4a']],
  ['is left and has its text later', [running, running, done], true, []],
  ['is left and fails later', [running, running, failed], true, ['/cache/1.m4a']],
])('keeps a recording that %s only if it has no text', async (_, answers, isLeft, expected) => {
  for (const answer of answers) query.mockResolvedValueOnce(answer);
  logIn('A');
  queue.add('file:///cache/1.m4a');
  await pass(1000);
  if (isLeft) controller.endParsing();
  // Long enough for the queue to poll a task that was left more than once, at its interval of 10
  // seconds.
  await pass(30_000);
  expect(kept()).toEqual(expected);
  expect(panel.uri).toBe(expected.length ? 'file:///cache/1.m4a' : '');
  expect(uploaded()).toEqual(['/cache/1.m4a']);
});

it('keeps the recordings of a guest until the user logs in and opens the tab', async () => {
  query.mockResolvedValue(done);
  for (const path of ['/cache/1.m4a', '/cache/2.m4a']) {
    queue.add(path);
    await pass(1000);
  }
  // Each add checks the login, so two recordings of a guest open the login page twice.
  expect(navigate.mock.calls).toEqual([['Login'], ['Login']]);
  queue.setTabShown(false);
  logIn('A');
  await pass(1000);
  // Logging in gives the recordings to A, but nothing is sent while the tab is hidden.
  expect([uploaded(), kept()]).toEqual([[], ['/cache/1.m4a', '/cache/2.m4a']]);

  await Session.shared().logout();
  logIn('B');
  queue.setTabShown(true);
  await pass(1000);
  // B has the tab open and still sends nothing, because the recordings already belong to A.
  expect([uploaded(), kept()]).toEqual([[], []]);
  await Session.shared().logout();
  logIn('A');
  await pass(1000);
  expect([uploaded(), kept()]).toEqual([['/cache/1.m4a', '/cache/2.m4a'], []]);
});

it('keeps a recording for the account that was logged in, even if the login has expired', async () => {
  query.mockResolvedValue(done);
  queue.setTabShown(false);
  logIn('A');
  queue.add('/cache/1.m4a');
  // The first recording was added while A was logged in and stays with A. The second is added
  // after the expiry, so it goes to the next user who logs in, here B.
  await Session.shared().expire();
  queue.add('/cache/2.m4a');
  logIn('B');
  expect(kept()).toEqual(['/cache/2.m4a']);
  queue.setTabShown(true);
  await pass(1000);
  await Session.shared().logout();
  logIn('A');
  // No time passes after A logs in, so the first recording is still waiting.
  expect([uploaded(), kept()]).toEqual([['/cache/2.m4a'], ['/cache/1.m4a']]);
});

it('opens a recording that could not be uploaded in the audio panel, once that is free', async () => {
  uploadToOss.mockRejectedValue(new Error('lost'));
  logIn('A');
  // A file the user has chosen occupies the panel before the upload fails, so the recording has to
  // wait for its turn.
  panel.onDocumentPickForVideo({ uri: '/chosen.mp3', name: 'chosen.mp3' });
  queue.add('/cache/1.m4a');
  await pass(1000);
  expect(panel.uri).toBe('/chosen.mp3');
  panel.didRemoveButtonClicked();
  expect(panel).toMatchObject({ uri: 'file:///cache/1.m4a', mediaType: 'audio' });
  panel.clear();
  // Clearing the panel doesn't delete the recording: it is still marked as failed, so the queue
  // offers it again at once.
  expect(panel.uri).toBe('file:///cache/1.m4a');
  panel.didRemoveButtonClicked();
  expect(kept()).toEqual(['/cache/1.m4a']);
  // Removing a recording, unlike the chosen file above, needs a confirmation. It stays stored
  // until onConfirm runs.
  void showConfirmModal.mock.lastCall![0]!.onConfirm!();
  expect([panel.uri, kept()]).toEqual(['', []]);
});

it('takes a failed recording out of the audio panel when another user logs in', async () => {
  uploadToOss.mockRejectedValue(new Error('lost'));
  logIn('A');
  queue.add('/cache/1.m4a');
  await pass(1000);
  await Session.shared().expire();
  panel.clear();
  // An expired login alone leaves the recording on offer; only the login of B takes it out.
  expect(panel.uri).toBe('file:///cache/1.m4a');
  logIn('B');
  expect(panel.uri).toBe('');
});

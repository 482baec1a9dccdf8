/*
 * Checks the upload of sounds, the cancelling of a search and the message shown when one fails.
 * Network, uploads, navigation and media conversion are mocked, while the controller and VoiceWait
 * are real. Time is faked as well, so answers arrive only when a test advances the clock.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import * as media from '@/media';
import { navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { RequestRejectError } from '@/services/request';
import { uploadToOss } from '@/services/uploads';
import { Session } from '@/services/user/session';
import { voiceIdOf } from '../model/anchors';
import * as api from './api';
import { DubbingRecognizeController } from './DubbingRecognizeController';
import { uploadSound } from './uploadSound';
import { VoiceWait } from './VoiceWait';

vi.mock('./api');
vi.mock('@/services/navigation');
vi.mock('@/services/uploads');
vi.mock('@/platform/fileSystem', () => ({ fileSystem: { constants: { cacheDir: '/cache' } } }));
// Keeps the real helpers for names and paths and the real NoSoundError, and replaces just the
// functions that touch files.
vi.mock('@/media', async (original) => ({
  ...(await original<object>()),
  copyAtomically: vi.fn(),
  videoToMP3: vi.fn(),
  unlink: vi.fn(),
}));

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const showToast = vi.fn();

beforeEach(() => {
  // Starting the clock at 7 makes the names built from Date.now() predictable, such as
  // recognize_video_7.mp4.
  vi.useFakeTimers({ now: 7 });
  // Frames are driven by the faked setTimeout, so `pass` moves them forward too.
  vi.stubGlobal('requestAnimationFrame', (run: () => void) => setTimeout(run, 16));
  vi.resetAllMocks();
  drawOverlaysWith({ showToast });
  // VoiceWait.start gives up without a login, so a user has to be present.
  Session.shared().setUserInfo({ user_code: 'a' });
});

// The columns are the source URI, the file name, the extension of the object key and the work
// files to delete. An unusable extension such as ".a b?c" falls back to mp3. The last case is
// neither copied nor converted, so the user's own file must survive.
it.each([
  ['content://1', 'clip.MOV', 'mp3', ['recognize_video_7.mp4', 'recognize_audio_7.mp3']],
  ['content://1', 'voice.M4A', 'm4a', ['recognize_video_7.m4a']],
  ['content://1', 'x.a b?c', 'mp3', ['recognize_video_7.mp3']],
  ['file:///own/voice.M4A', '', 'M4A', []],
])(
  'uploads %s named "%s" as %s, and deletes only its own files',
  async (uri, name, kind, deleted) => {
    // The upload fails on purpose, to show that the work files are deleted on an error too.
    vi.mocked(uploadToOss).mockRejectedValue(new Error('lost'));
    await expect(uploadSound(uri, name)).rejects.toThrow('lost');
    expect(vi.mocked(uploadToOss).mock.lastCall?.[0].objectKey).toBe(
      `userdata/peiyin-voice/7.${kind}`,
    );
    expect(vi.mocked(media.unlink).mock.calls.flat()).toEqual(
      deleted.map((file) => `/cache/${file}`),
    );
  },
);

it('a cancelled run neither ends the next one nor replaces its result', async () => {
  vi.mocked(api.recognizeVoiceprint).mockImplementation(async (voice_id) => {
    // The link doubles as the delay in milliseconds and as the id of the voice, which shows whose
    // answer was kept.
    await new Promise((answer) => setTimeout(answer, Number(voice_id)));
    return { matched_voice_list: [{ voice_info: { voice_id, voice_name: '' } }] };
  });
  const store = new DubbingRecognizeController();
  const wait = new VoiceWait();
  for (const answersAfter of ['1000', '3000', '2000']) {
    // Start does nothing while a dialog is open, so the previous run has to be closed first.
    wait.close();
    store.setLinkValue(answersAfter);
    void wait.start(store.missingInput, store.recognize);
  }
  await pass(1500);
  // The first run has answered at 1000, but it was cancelled and must not close the dialog of the
  // third.
  expect(wait.dialog).toBe('waiting');
  await pass(2000);
  // By 3500 both other runs have answered. The third navigates at about 2000, and the second,
  // arriving at 3000, is ignored.
  expect(navigate).toHaveBeenCalledOnce();
  expect(store.recognizeResult.matched_voice_list.map(voiceIdOf)).toEqual(['2000']);
});

// A case without `dialog` expects none to be open at the end.
it.each([
  { case: 'a lost connection', error: new Error('请求超时'), dialog: 'failed', toasts: 0 },
  { case: 'a video without sound', error: new media.NoSoundError('无声'), toasts: 1 },
  { case: 'a refusal with a dialog', error: new RequestRejectError(101, true), toasts: 0 },
])('shows one message for $case', async ({ error, dialog, toasts }) => {
  const wait = new VoiceWait();
  void wait.start(undefined, () => Promise.reject(error));
  await pass(100);
  expect([wait.dialog, showToast.mock.calls.length]).toEqual([dialog, toasts]);
  expect(navigate).not.toHaveBeenCalled();
});

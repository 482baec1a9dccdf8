/*
 * Drives the real controller with mocked requests and navigation on a fake clock. A typical
 * synthesis test presses the generate button, feeds scripted poll answers, and checks what the
 * user ends up with: a navigation, a failure dialog, or a task that still counts as processing.
 * The store is new for each test, but the records controller is shared, so its count has to be
 * reset.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { writeVipSwitchPreferencesMerge } from '@/services/features';
import { navigate } from '@/services/navigation';
import { RequestRejectError } from '@/services/request';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import * as api from '../model/api';
import type { VoiceInfo } from '../model/types';
import { fetchDubbingRecordList } from '../records/api';
import { DubbingRecordsController } from '../records/DubbingRecordsController';
import { DubbingContentController } from './DubbingContentController';

vi.mock('../model/api');
vi.mock('../records/api');
vi.mock('@/services/navigation');

const voice = (voice_id: string, ...emotions: string[]): VoiceInfo => ({
  voice_id,
  voice_name: voice_id,
  emotion_list: emotions.map((emotion_id) => ({ emotion_id })),
});
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

let store: DubbingContentController;

beforeEach(() => {
  vi.useFakeTimers();
  // This also removes the implementations, so the default responses below must be set again before
  // the store is set up.
  vi.resetAllMocks();
  clearStorage();
  Session.shared().clearUserInfo();
  vi.mocked(api.fetchDubbingConfig).mockResolvedValue({});
  vi.mocked(api.fetchDubbingScriptList).mockResolvedValue({});
  vi.mocked(api.updateDubbingScript).mockResolvedValue({ text_id: 'new' });
  store = new DubbingContentController();
  store.setup();
});
afterEach(() => {
  store.unload();
  vi.useRealTimers();
});

it('keeps the selected emotion only if the new voice supports it', () => {
  // Each step builds on the one before: 'b' has calm, so it stays although glad is first, 'c'
  // lacks it and falls back to glad, and 'd' has none.
  const emotions = [
    voice('a', 'calm', 'sad'),
    voice('b', 'glad', 'calm'),
    voice('c', 'glad'),
    voice('d'),
  ].map((next) => {
    store.voice.setSelectedAnchor(next);
    return store.voice.selectedEmotion?.emotion_id;
  });
  expect(emotions).toEqual(['calm', 'calm', 'glad', undefined]);
});

describe('synthesis', () => {
  const records = DubbingRecordsController.shared();
  // A plain error stands for a lost connection, which polling retries. With a
  // `RequestRejectError`, the run ends at once.
  const lost = new Error('请求超时');

  /** A number is the task's status, anything else is thrown. The last response repeats. */
  function answerWith(...answers: (number | object)[]) {
    vi.mocked(api.queryDubbingTask).mockImplementation(async (task_id) => {
      // Answers are used up in order until one is left: `[0, 1]` gives 0 once and then 1 for each
      // further query.
      const answer = answers.length > 1 ? answers.shift() : answers[0];
      if (typeof answer !== 'number') throw answer;
      return { task_id, task_status: answer, fail_reason: '敏感词', result_url: 'sound' };
    });
  }

  beforeEach(() => {
    // Removes the task that an earlier test may have left in the shared controller.
    records.reduceProcessingCount('t');
    store.setText('你好\n');
    store.voice.setSelectedAnchor(voice('v'));
    Session.shared().setUserInfo({ user_code: 'a' });
    vi.mocked(api.createDubbingTask).mockResolvedValue({ task_id: 't' });
  });

  // The columns are the name, the poll answers, the expected navigations, the failure text or
  // false for no dialog, and the number of tasks still counted. Status 0 is a running task, 1 a
  // finished and 2 a failed one. Out of reach is the one row where the task stays counted, as its
  // end isn't known.
  it.each([
    ['is done after lost queries', [0, lost, lost, lost, lost, 1], 1, false, 0],
    ['fails', [0, 2], 0, '敏感词', 0],
    ['is out of reach', [lost], 0, expect.stringContaining('配音记录'), 1],
    ['is refused', [new RequestRejectError(500, false, undefined, '繁忙')], 0, '繁忙', 0],
    ['loses its login', [new RequestRejectError(100)], 0, false, 0],
  ])('%s', async (_, answers, previews, failure, counted) => {
    answerWith(...answers);
    // Not awaited, because the polling needs the clock that the next line moves.
    void store.synthesis.didGenerateButtonClicked();
    await pass(30_000);
    const { isFailModalVisible, failReason, full } = store.synthesis;
    expect(navigate).toHaveBeenCalledTimes(previews);
    expect([isFailModalVisible && failReason, records.processingCount]).toEqual([failure, counted]);
    expect(full.isWaiting).toBe(false);
  });

  it('creates one task for a double tap', async () => {
    answerWith(1);
    // Both calls come before the clock moves, so the first has to block the second while it is
    // still under way.
    void store.synthesis.didGenerateButtonClicked();
    void store.synthesis.didGenerateButtonClicked();
    await pass(10_000);
    expect(api.createDubbingTask).toHaveBeenCalledOnce();
  });

  it.each([
    ['lost', () => Promise.reject(lost)],
    ['empty', async () => undefined],
  ])(
    'points to the records if the response is %s, because the task may exist',
    async (_, respond) => {
      vi.mocked(api.createDubbingTask).mockImplementation(respond);
      await store.synthesis.didGenerateButtonClicked();
      expect(store.synthesis.failReason).toMatch(/网络.*配音记录/);
    },
  );

  it('counts as running after a stop, until the records show that it has ended', async () => {
    answerWith(0, 1);
    void store.synthesis.didGenerateButtonClicked();
    await pass(1000);
    // The task has been reported as running so far, so the run ends without a result and the task
    // stays counted.
    store.synthesis.full.stop();
    await pass(10_000);
    expect([records.processingCount, vi.mocked(navigate).mock.calls]).toEqual([1, []]);
    const items = [{ task_id: 't', task_status: 1 }];
    vi.mocked(fetchDubbingRecordList).mockResolvedValue({ items, next: undefined });
    await records.list.load();
    expect(records.processingCount).toBe(0);
  });

  it('opens the result of a request that was running at the stop', async () => {
    vi.mocked(api.queryDubbingTask).mockImplementation(async (task_id) => {
      // The query takes 2 seconds and the stop comes after 1, so the answer arrives late.
      // `TaskRun` still waits for it and returns the finished task.
      await new Promise((resolve) => setTimeout(resolve, 2000));
      return { task_id, task_status: 1 };
    });
    void store.synthesis.didGenerateButtonClicked();
    await pass(1000);
    store.synthesis.full.stop();
    await pass(10_000);
    expect([records.processingCount, vi.mocked(navigate).mock.calls.length]).toEqual([0, 1]);
  });

  it('requests a preview in a playable format, with the selected rates and without music', async () => {
    answerWith(1);
    // The stored preference differs from the wav format that the preview has to request.
    writeVipSwitchPreferencesMerge({ dubbing_audio_type: 'pcm' });
    store.voice.setSelectedBackgroundMusic({ source_id: 1, title: '曲' });
    const rates = { speed_rate: 120, volume_rate: 80, pitch_rate: -3 };
    store.voice.setSettings(rates);
    expect(await store.generateTrialAudio({ text: '你' })).toBe('sound');
    const [request] = vi.mocked(api.createDubbingTask).mock.lastCall!;
    expect(request).toMatchObject({ ...rates, is_trial: 1, text: '你', audio_type: 'wav' });
    // `toMatchObject` ignores extra keys, so the absence of music needs a check of its own.
    expect(request).not.toHaveProperty('background_music_id');
  });
});

import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { emitter } from '@/services/emitter';
import { writeVipSwitchPreferencesMerge } from '@/services/features';
import { navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { RequestRejectError } from '@/services/request';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import * as api from '../model/api';
import type { DubbingScript, VoiceInfo } from '../model/types';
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
const logIn = (user_code = 'a') => Session.shared().setUserInfo({ user_code });

const showToast = vi.fn();
let store: DubbingContentController;
/** By id, the oldest first. Each call to it takes two seconds. */
let cloud: Map<string, DubbingScript>;
let isOffline: boolean;
const cloudTexts = () => [...cloud.values()].map(({ text }) => text);

async function reachCloud() {
  await new Promise((resolve) => setTimeout(resolve, 2000));
  if (isOffline) throw new Error('请求超时');
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  clearStorage();
  Session.shared().clearUserInfo();
  drawOverlaysWith({ showToast });
  cloud = new Map([
    ['old', { text_id: 'old', text: 'A', voice_info: voice('listed'), pitch_rate: 0 }],
  ]);
  isOffline = false;
  vi.mocked(api.fetchDubbingConfig).mockResolvedValue({});
  vi.mocked(api.fetchDubbingScriptList).mockImplementation(async () => {
    await reachCloud();
    return { list: [...cloud.values()].reverse() };
  });
  vi.mocked(api.updateDubbingScript).mockImplementation(async (script) => {
    await reachCloud();
    if (script.text_id && !cloud.has(script.text_id)) throw new RequestRejectError(404);
    const text_id = script.text_id ?? `new${cloud.size}`;
    cloud.set(text_id, { ...script, text_id });
    return { text_id };
  });
  store = new DubbingContentController();
  store.setup();
});
afterEach(() => {
  store.unload();
  vi.useRealTimers();
});

describe('the cloud script', () => {
  const openLatest = async () => {
    logIn();
    await pass(10_000);
  };

  it('moves into an empty editor, and leaves a voice that was picked', async () => {
    store.setSelectedAnchor(voice('picked'));
    await openLatest();
    expect([store.text, store.selectedAnchor?.voice_id]).toEqual(['A', 'picked']);
  });

  it('never replaces what was written before the login', async () => {
    store.setText('mine\n');
    await openLatest();
    expect([store.text, cloudTexts()]).toEqual(['mine\n', ['A', 'mine\n']]);
  });

  it('is saved again when its text returns to the listed one, but not for a closing line break', async () => {
    await openLatest();
    vi.mocked(api.updateDubbingScript).mockClear();
    for (const text of ['A\n', 'AB\n', 'A\n']) {
      store.setText(text);
      await pass(4000);
    }
    expect([vi.mocked(api.updateDubbingScript).mock.calls.length, cloudTexts()]).toEqual([
      2,
      ['A\n'],
    ]);
  });

  it('is made once, and not overwritten by the next, when saves are slow', async () => {
    await openLatest();
    store.didNewScriptButtonClicked();
    for (const text of ['B', 'BB']) {
      store.setText(text);
      await pass(1100);
    }
    store.newScriptWithText('C');
    await pass(10_000);
    expect(cloudTexts()).toEqual(['A', 'BB', 'C']);
  });

  it('waits for the toolbar, but not when another script takes its place', async () => {
    await openLatest();
    emitter.emit('dubbingToolbarVisibleChange', true);
    store.setText('AB');
    await pass(5000);
    expect(cloudTexts()).toEqual(['A']);
    store.didScriptItemClicked({ text_id: 'other', text: 'O', voice_info: voice('other') });
    await pass(5000);
    expect(cloud.get('old')).toMatchObject({ text: 'AB', voice_id: 'listed' });
  });

  it('keeps what could not be saved, also when it is opened again from a stale list', async () => {
    await openLatest();
    isOffline = true;
    store.setText('AB');
    store.newScriptWithText('C');
    await pass(20_000);
    store.didScriptItemClicked(cloud.get('old')!);
    expect([store.text, store.cloud.needUpdateScript]).toEqual(['AB', true]);
    isOffline = false;
    await pass(20_000);
    expect(cloudTexts()).toEqual(['AB', 'C']);
  });

  it.each([
    ['goes on under its id', false, ['AB', 'C']],
    ['becomes a new one when it was deleted meanwhile', true, ['C', 'AB']],
  ])('outlasts a restart while unsaved, and %s', async (_, isDeleted, texts) => {
    await openLatest();
    isOffline = true;
    store.setText('AB');
    store.didNewScriptButtonClicked();
    emitter.emit('dubbingToolbarVisibleChange', true);
    store.setText('C');
    await pass(20_000);
    const stored = getStorage('dubbing-unsaved-scripts')!;
    store.unload();
    await pass(20_000);
    setStorage('dubbing-unsaved-scripts', stored);

    isOffline = false;
    if (isDeleted) cloud.delete('old');
    store = new DubbingContentController();
    store.setup();
    await pass(20_000);
    void store.cloud.updateScript();
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['C', texts]);
    expect(getStorage('dubbing-unsaved-scripts')).toEqual({});
  });

  it('does not come back by itself after its deletion', async () => {
    await openLatest();
    cloud.delete('old');
    store.cloud.forget('old');
    void store.cloud.refreshScriptList();
    await pass(10_000);
    expect([store.text, store.cloud.currentScriptId, cloudTexts()]).toEqual(['A', undefined, []]);
  });

  it.each(['opened', 'edited elsewhere'])('keeps its end when it is too long, %s', async (way) => {
    const text = '长'.repeat(10_001);
    if (way !== 'opened') await openLatest();
    cloud.set('old', { text_id: 'old', text });
    if (way === 'opened') logIn();
    else store.updateEditorWithText(text);
    await pass(10_000);
    expect(cloudTexts()).toEqual([text, text.slice(1)]);
    expect(showToast.mock.lastCall?.[0]).toBe('最多支持 10000 字，已自动截断');
  });

  it.each([
    ['before the logout waits for its account', 'AB', undefined, '', ['AB']],
    ['after the logout goes to the next account', 'A', 'B', 'B', ['A']],
  ])('that was changed %s', async (_, before, after, nextText, ownTexts) => {
    await openLatest();
    isOffline = true;
    store.setText(before);
    await pass(20_000);
    Session.shared().clearUserInfo();
    if (after) store.setText(after);
    await pass(20_000);

    isOffline = false;
    const ownCloud = cloud;
    cloud = new Map();
    logIn('b');
    await pass(20_000);
    expect([store.text, cloudTexts().join()]).toEqual([nextText, nextText]);

    cloud = ownCloud;
    logIn('a');
    await pass(20_000);
    expect(cloudTexts()).toEqual(ownTexts);
  });

  it('and a cloned voice are gone for the next account', async () => {
    await openLatest();
    store.setSelectedAnchor({ ...voice('mine'), voice_type: 'clone' });
    cloud.clear();
    logIn('b');
    await pass(10_000);
    expect([store.text, store.selectedAnchor, cloudTexts()]).toEqual(['', undefined, []]);
  });
});

it('keeps the emotion only for a voice that has it', () => {
  const emotions = [
    voice('a', 'calm', 'sad'),
    voice('b', 'glad', 'calm'),
    voice('c', 'glad'),
    voice('d'),
  ].map((next) => {
    store.setSelectedAnchor(next);
    return store.selectedEmotion?.emotion_id;
  });
  expect(emotions).toEqual(['calm', 'calm', 'glad', undefined]);
});

describe('a synthesis', () => {
  const records = DubbingRecordsController.shared();
  const lost = new Error('请求超时');

  /** A number is the task's status; the last answer repeats. */
  function answerWith(...answers: (number | object)[]) {
    vi.mocked(api.queryDubbingTask).mockImplementation(async (task_id) => {
      const answer = answers.length > 1 ? answers.shift() : answers[0];
      if (typeof answer !== 'number') throw answer;
      return { task_id, task_status: answer, fail_reason: '敏感词', result_url: 'sound' };
    });
  }

  beforeEach(() => {
    records.reduceProcessingCount('t');
    store.setText('你好\n');
    store.setSelectedAnchor(voice('v'));
    logIn();
    vi.mocked(api.createDubbingTask).mockResolvedValue({ task_id: 't' });
  });

  it.each([
    ['is done after lost queries', [0, lost, lost, lost, lost, 1], 1, false, 0],
    ['fails', [0, 2], 0, '敏感词', 0],
    ['is out of reach', [lost], 0, expect.stringContaining('配音记录'), 1],
    ['is refused', [new RequestRejectError(500, false, undefined, '繁忙')], 0, '繁忙', 0],
    ['loses its login', [new RequestRejectError(100)], 0, false, 0],
  ])('%s', async (_, answers, previews, failure, counted) => {
    answerWith(...answers);
    void store.synthesis.didGenerateButtonClicked();
    await pass(30_000);
    const { isFailModalVisible, failReason, full } = store.synthesis;
    expect(navigate).toHaveBeenCalledTimes(previews);
    expect([isFailModalVisible && failReason, records.processingCount]).toEqual([failure, counted]);
    expect(full.isWaiting).toBe(false);
  });

  it('does not blame the script when it cannot be sent', async () => {
    vi.mocked(api.createDubbingTask).mockRejectedValue(lost);
    await store.synthesis.didGenerateButtonClicked();
    expect(store.synthesis.failReason).toContain('网络');
  });

  it('stays counted after a stop, until a record shows its end', async () => {
    answerWith(0, 1);
    void store.synthesis.didGenerateButtonClicked();
    await pass(1000);
    store.synthesis.full.stop();
    await pass(10_000);
    expect([records.processingCount, vi.mocked(navigate).mock.calls]).toEqual([1, []]);
    const items = [{ task_id: 't', task_status: 1 }];
    vi.mocked(fetchDubbingRecordList).mockResolvedValue({ items, next: undefined });
    await records.list.load();
    expect(records.processingCount).toBe(0);
  });

  it('still opens the result of a query that was under way at the stop', async () => {
    vi.mocked(api.queryDubbingTask).mockImplementation(async (task_id) => {
      await reachCloud();
      return { task_id, task_status: 1 };
    });
    void store.synthesis.didGenerateButtonClicked();
    await pass(1000);
    store.synthesis.full.stop();
    await pass(10_000);
    expect([records.processingCount, vi.mocked(navigate).mock.calls.length]).toEqual([0, 1]);
  });

  it('asks for a trial that can be played, without the music', async () => {
    answerWith(1);
    writeVipSwitchPreferencesMerge({ dubbing_audio_type: 'pcm' });
    store.setSelectedBackgroundMusic({ source_id: 1, title: '曲' });
    expect(await store.generateTrialAudio({ text: '你' })).toBe('sound');
    const [request] = vi.mocked(api.createDubbingTask).mock.lastCall!;
    expect(request).toMatchObject({ is_trial: 1, text: '你', audio_type: 'wav' });
    expect(request).not.toHaveProperty('background_music_id');
  });
});

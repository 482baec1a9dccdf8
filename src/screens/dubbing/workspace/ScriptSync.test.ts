/*
 * Runs the real controller and its script saving against a server simulated by a Map, with fake
 * time. A test changes the editor's text or the account, lets time pass so that autosave, retries
 * and requests take place, and then compares the editor with the texts in `cloud`. The store, the
 * Map and the two failure flags are shared variables, set up anew before each test. The mocked
 * requests read them while they run, so a test can change the network or the server's contents in
 * the middle of a save.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { emitter } from '@/services/emitter';
import { drawOverlaysWith } from '@/services/overlays';
import { RequestRejectError } from '@/services/request';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { DubbingScriptEditController } from '../cloud-scripts/DubbingScriptEditController';
import { DubbingCorrectController } from '../correct/DubbingCorrectController';
import { type EditorHandle, EditorLink } from '../editor/EditorLink';
import * as api from '../model/api';
import type { DubbingScript, VoiceInfo } from '../model/types';
import { DubbingContentController } from './DubbingContentController';

// Vitest hoists these calls above the imports, so the controllers get the mocked modules as well.
vi.mock('../model/api');
vi.mock('@/services/navigation');

const voice = (voice_id: string): VoiceInfo => ({ voice_id, voice_name: voice_id });
/**
 * The async variant also lets promise callbacks run between timers. A save needs that, since it
 * awaits one request before it starts the next.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const logIn = (user_code = 'a') => Session.shared().setUserInfo({ user_code });

const showToast = vi.fn();
let store: DubbingContentController;
/** Scripts by id, oldest first. Each request takes two seconds. */
let cloud: Map<string, DubbingScript>;
let isOffline: boolean;
/**
 * The server stores the script, but the phone sees a timeout.
 */
let losesAnswers: boolean;
const cloudTexts = () => [...cloud.values()].map(({ text }) => text);

async function reachCloud() {
  // The flag is read after the wait, so a request that was started online still fails if the
  // network goes within its two seconds.
  await new Promise((resolve) => setTimeout(resolve, 2000));
  if (isOffline) throw new Error('请求超时');
}

beforeEach(() => {
  // The fake clock has to be in place before `setup` starts the retry interval, or `pass` could
  // not advance it.
  vi.useFakeTimers();
  // This also resets mocked behaviour, so the answers of the API have to be defined after it, and
  // before the store sends its first request.
  vi.resetAllMocks();
  clearStorage();
  Session.shared().clearUserInfo();
  drawOverlaysWith({ showToast });
  cloud = new Map([
    ['old', { text_id: 'old', text: 'A', voice_info: voice('listed'), pitch_rate: 0 }],
  ]);
  isOffline = false;
  losesAnswers = false;
  vi.mocked(api.fetchDubbingConfig).mockResolvedValue({});
  vi.mocked(api.fetchDubbingScriptList).mockImplementation(async () => {
    await reachCloud();
    // A Map keeps the order of insertion, so reversing it puts the newest script first, which is
    // the one that opens after a login. Without a cursor, the list is a single page.
    return { list: [...cloud.values()].reverse() };
  });
  vi.mocked(api.updateDubbingScript).mockImplementation(async (script) => {
    await reachCloud();
    // A rejection with a code counts as a refusal by the server, unlike the plain errors for
    // timeouts, after which the text is simply sent again.
    if (script.text_id && !cloud.has(script.text_id)) throw new RequestRejectError(404);
    if (script.text?.includes('敏感')) throw new RequestRejectError(500);
    const text_id = script.text_id ?? `new${cloud.size}`;
    cloud.set(text_id, { ...script, text_id });
    // Thrown after the Map has changed, so that a repeated creation would show up as a second
    // script.
    if (losesAnswers) throw new Error('请求超时');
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
  // Ten seconds cover a whole save: 1 s of autosave delay, then 2 s each for reading the list,
  // writing, and reading the list back, 7 s in all.
  const write = async (text: string) => {
    store.setText(text);
    await pass(10_000);
  };
  /** The app is killed without a chance to save anything. */
  const restart = async () => {
    // Taken before `unload`, which starts a last save. Being offline makes that save fail, and the
    // stored value is put back afterwards, so the new controller finds what was on the phone at
    // the moment of the kill.
    const kept = getStorage('dubbing-unsaved-scripts')!;
    isOffline = true;
    store.unload();
    await pass(20_000);
    setStorage('dubbing-unsaved-scripts', kept);
    isOffline = false;
    store = new DubbingContentController();
    store.setup();
    await pass(20_000);
  };

  it('opens in an empty editor after the login, and keeps a selected voice', async () => {
    // Picked before the login, so the script is opened with `keepsVoice`: the text comes from the
    // server, the voice does not.
    store.voice.setSelectedAnchor(voice('picked'));
    await openLatest();
    expect([store.text, store.voice.selectedAnchor?.voice_id]).toEqual(['A', 'picked']);
  });

  // Words that are being composed with an input method are not in the text yet.
  it.each([
    ['the latest', 'A', false],
    ['one that was not uploaded', 'AB', true],
  ])(
    'opens %s in the focused editor, but not before a cancelled composition ends',
    async (_, text, isUnsaved) => {
      await openLatest();
      isOffline = isUnsaved;
      await write(text);
      await Session.shared().logout();
      isOffline = false;
      store.setEditorFocus(true);
      let cancel = () => {};
      const composing = new Promise<void>((resolve) => (cancel = resolve));
      const editor: Partial<EditorHandle> = {
        // Stays pending until `cancel` is called. The controller awaits it in `untilWritten`
        // before it fills the editor, so the text is still empty after the ten seconds of the
        // login.
        composed: () => composing,
        setContents: async () => {},
        hideCustomCursor: async () => {},
      };
      store.editorRef.current = editor as EditorHandle;
      await openLatest();
      expect(store.text).toBe('');
      cancel();
      await pass(100);
      expect(store.text).toBe(text);
    },
  );

  it('does not replace text written before the login', async () => {
    // The latest script opens only in an empty editor. This text therefore stays, and is uploaded
    // as a script of its own beside A.
    store.setText('mine\n');
    await openLatest();
    expect([store.text, cloudTexts()]).toEqual(['mine\n', ['A', 'mine\n']]);
  });

  it('is saved when its text changes back, but not for a trailing line break', async () => {
    await openLatest();
    vi.mocked(api.updateDubbingScript).mockClear();
    // The first text equals A apart from the closing line break, which the comparison ignores, so
    // nothing is sent. AB and the way back to A are the two expected requests. The text itself is
    // sent with its break.
    for (const text of ['A\n', 'AB\n', 'A\n']) await write(text);
    expect([vi.mocked(api.updateDubbingScript).mock.calls.length, cloudTexts()]).toEqual([
      2,
      ['A\n'],
    ]);
  });

  it('is created once, and not overwritten by the next script, if saving is slow', async () => {
    await openLatest();
    store.didNewScriptButtonClicked();
    for (const text of ['B', 'BB']) {
      store.setText(text);
      // Longer than the autosave delay of 1000 ms, but shorter than a request, so BB and then C
      // arrive while the first save is still under way.
      await pass(1100);
    }
    store.newScriptWithText('C');
    await pass(20_000);
    expect(cloudTexts()).toEqual(['A', 'BB', 'C']);
  });

  it('is not saved while the toolbar is open, unless another script is opened', async () => {
    await openLatest();
    emitter.emit('dubbingToolbarVisibleChange', true);
    store.setText('AB');
    await pass(5000);
    expect(cloudTexts()).toEqual(['A']);
    // Switching scripts sends the held text. It must go out with its own voice, `listed`, and not
    // with that of the script that takes its place.
    store.didScriptItemClicked({ text_id: 'other', text: 'O', voice_info: voice('other') });
    await pass(5000);
    expect(cloud.get('old')).toMatchObject({ text: 'AB', voice_id: 'listed' });
  });

  it('keeps unsaved text offline, even if it is opened again from an outdated list', async () => {
    await openLatest();
    isOffline = true;
    store.setText('AB');
    store.newScriptWithText('C');
    await pass(20_000);
    // The Map still has A for this script, as an outdated list would. The unsaved AB on the phone
    // takes precedence over it.
    store.didScriptItemClicked(cloud.get('old')!);
    expect([store.text, store.scripts.needUpdateScript]).toEqual(['AB', true]);
    isOffline = false;
    await pass(20_000);
    expect(cloudTexts()).toEqual(['AB', 'C']);
  });

  it('is saved without another change when the network is back', async () => {
    await openLatest();
    isOffline = true;
    await write('AB');
    isOffline = false;
    // The draft no longer changes, so no autosave starts. The next retry is at most 20 s away and
    // its save takes 6 s, which fits into 30 s.
    await pass(30_000);
    expect(cloudTexts()).toEqual(['AB']);
  });

  it.each([
    ['goes on under its id', false],
    ['becomes a new one when it was deleted meanwhile', true],
  ])('is saved after a restart while offline, and %s', async (_, isDeleted) => {
    await openLatest();
    isOffline = true;
    store.setText('AB');
    store.didNewScriptButtonClicked();
    // The toolbar holds back autosave and retries, so C is only on the phone when the app is
    // killed. The restarted controller begins with the toolbar closed and can send it.
    emitter.emit('dubbingToolbarVisibleChange', true);
    await write('C');
    if (isDeleted) cloud.delete('old');
    await restart();
    expect([store.text, cloudTexts()]).toEqual(['C', ['AB', 'C']]);
    expect(getStorage('dubbing-unsaved-scripts')).toEqual({});
  });

  it('is not created again after it was deleted', async () => {
    await openLatest();
    cloud.delete('old');
    // The editor goes on showing A, now without an id. As the user has not changed it, it must not
    // be uploaded as a new script.
    store.scripts.forget('old');
    void store.scripts.refreshScriptList();
    await pass(10_000);
    expect([store.text, store.scripts.currentScriptId, cloudTexts()]).toEqual(['A', undefined, []]);
  });

  it.each(['opened', 'edited elsewhere'])('loses its start if too long, %s', async (way) => {
    const text = '长'.repeat(10_001);
    if (way !== 'opened') await openLatest();
    cloud.set('old', { text_id: 'old', text });
    if (way === 'opened') logIn();
    else store.updateEditorWithText(text);
    await pass(10_000);
    // Of 10,001 characters the last 10,000 remain. Truncating detaches the text from its script,
    // so the whole version stays on the server and the shortened one is created next to it.
    expect(cloudTexts()).toEqual([text, text.slice(1)]);
    expect(showToast.mock.lastCall?.[0]).toBe('最多支持 10000 字，已自动截断');
  });

  it.each([
    ['deleted', undefined, []],
    ['edited', 'A+', ['A+']],
    ['divided into paragraphs', 'A\n\n', ['A\n\n']],
  ])('is saved as a new script each time it was %s elsewhere', async (_, text, others) => {
    await openLatest();
    const all: string[] = [];
    for (const own of ['AB', 'ABC']) {
      // The id differs in the second round, because the first one ended with a new script. For
      // "edited", the server goes from A+, AB to A+, A+, ABC.
      const id = store.scripts.currentScriptId!;
      if (text) cloud.set(id, { text_id: id, text });
      else cloud.delete(id);
      await write(own);
      all.push(...others);
      expect(cloudTexts()).toEqual([...all, own]);
    }
    await write('ABCD');
    expect(cloudTexts()).toEqual([...all, 'ABCD']);
    // One message for each script that was split off: two if the text was changed elsewhere, none
    // if the script was deleted, since there is no other version to tell the user about then.
    expect(showToast).toHaveBeenCalledTimes(all.length);
  });

  it('is saved as a new script if another phone replaces it at the same moment', async () => {
    await openLatest();
    // Autosave and the three requests end after 7 s, so the replacement below comes when the phone
    // already takes AB for saved.
    store.setText('AB');
    // Saved and read back by now.
    await pass(7100);
    expect(cloudTexts()).toEqual(['AB']);
    cloud.set('old', { text_id: 'old', text: 'A from there' });
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['AB', ['A from there', 'AB']]);
  });

  it('is not asked for right after a logout', async () => {
    await openLatest();
    store.setText('AB');
    // Saved and read back by now.
    await pass(7100);
    await Session.shared().logout();
    // Clears the recorded calls but keeps the simulated answer, so that requests made before the
    // logout do not count.
    vi.mocked(api.fetchDubbingScriptList).mockClear();
    await pass(5000);
    expect(api.fetchDubbingScriptList).not.toHaveBeenCalled();
  });

  it('shows changes from another device unless the user has changed the text', async () => {
    await openLatest();
    cloud.set('old', { text_id: 'old', text: 'A+' });
    // Only the voice settings differ on this phone. The text from the server is adopted, and the
    // new rate is saved along with it.
    store.voice.setSettings({ speed_rate: 120 });
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['A+', ['A+']]);
    expect(cloud.get('old')?.speed_rate).toBe(120);
    cloud.set('old', { text_id: 'old', text: 'A++' });
    // The app returns to the foreground.
    document.dispatchEvent(new Event('visibilitychange'));
    await pass(10_000);
    expect([store.text, cloudTexts()]).toEqual(['A++', ['A++']]);
  });

  it('shows changes from another device only after a copy of the script is closed', async () => {
    // The store under test was made with `new`, so code that asks for the shared controller has to
    // be given this one.
    vi.spyOn(DubbingContentController, 'shared').mockReturnValue(store);
    await openLatest();
    const copy = new DubbingCorrectController();
    void copy.setup();
    cloud.set('old', { text_id: 'old', text: 'A+' });
    // Returning to the foreground asks for the server's version, but A+ has to wait until the copy
    // is closed, because the copy will replace the text.
    document.dispatchEvent(new Event('visibilitychange'));
    await pass(10_000);
    expect(store.text).toBe('A');
    copy.unload();
    await pass(10_000);
    expect(store.text).toBe('A+');
  });

  it('keeps what a slow editor reports of it after another one was opened', async () => {
    cloud.set('b', { text_id: 'b', text: 'B' });
    // Deleting and inserting it again moves `old` to the end of the Map, which makes it the latest
    // script, the one that opens after the login.
    cloud.delete('old');
    cloud.set('old', { text_id: 'old', text: 'A' });
    await openLatest();
    const link = new EditorLink();
    link.connect(() => {}, { color: '', placeholder: '', placeholderColor: '' });
    store.editorRef.current = link;
    store.didEditorLoad();
    store.didScriptItemClicked(cloud.get('b')!);
    // This report arrives when B is already open. It must be saved to the script it was typed in,
    // and must not replace the text of B.
    link.change('AB', 1, store.setText);
    link.change('B', 2, store.setText);
    await pass(10_000);
    expect([store.text, cloudTexts()]).toEqual(['B', ['B', 'AB']]);
  });

  it('opens with the changes of the edit screen before the list is reloaded', async () => {
    cloud.set('b', { text_id: 'b', text: 'B' });
    await openLatest();
    const { script } = store.scripts.beginEdit(cloud.get('old')!);
    // The open script is `b`, so this save concerns one that is not in the editor.
    void store.scripts.saveEdit({ ...script, text: 'A, edited' });
    await pass(10_000);
    store.didScriptItemClicked(
      store.scripts.cloud.scriptList.find(({ text_id }) => text_id === 'old')!,
    );
    // Goes on from the edited text. If the phone took that text for a change made elsewhere, this
    // would add a third script instead of updating `old`.
    await write(`${store.text}!`);
    expect(cloudTexts()).toEqual(['A, edited!', 'B']);
  });

  it('offers a draft of the edit screen after a restart, and uploads it only when it is saved', async () => {
    await openLatest();
    for (const text of ['discarded', 'AB']) {
      // Drops the draft of the round before, so that AB is the one kept, not "discarded".
      store.scripts.noteEdit(undefined);
      store.scripts.noteEdit({ ...store.scripts.beginEdit(cloud.get('old')!).script, text });
    }
    await restart();
    expect(cloudTexts()).toEqual(['A']);
    const kept = store.scripts.findKeptEdit()!;
    store.scripts.putOffKeptEdits();
    await restart();
    void store.scripts.releaseOrphanedEdits();
    await pass(5000);
    // A draft that was put off is not offered again at a start, but opening its script still
    // brings back its text.
    expect(store.scripts.findKeptEdit()).toBeUndefined();
    const { script, keptText, isPutOff } = store.scripts.beginEdit(kept);
    expect(isPutOff).toBe(true);
    void store.scripts.saveEdit({ ...script, text: keptText });
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['AB', ['AB']]);
    expect(store.scripts.findKeptEdit()).toBeUndefined();
  });

  it('was deleted elsewhere after its draft was put off, so that becomes a new script', async () => {
    await openLatest();
    const { script: edited } = store.scripts.beginEdit(cloud.get('old')!);
    store.scripts.noteEdit({ ...edited, text: 'AB' });
    store.scripts.putOffKeptEdits();
    cloud = new Map([['b', { text_id: 'b', text: 'B' }]]);
    await restart();
    // The script of the draft is gone from the list, so the user could not reach the draft through
    // it. It is offered again although it was put off, unlike in the test before, where `old`
    // still exists.
    void store.scripts.releaseOrphanedEdits();
    await pass(5000);
    const { script, keptText } = store.scripts.beginEdit(store.scripts.findKeptEdit()!);
    void store.scripts.saveEdit({ ...script, text: keptText });
    await pass(20_000);
    expect(cloudTexts()).toEqual(['B', 'AB']);
  });

  it.each([
    ['goes on', { text_id: 'old', cloudText: 'A', text: 'AB' }, ['AB']],
    ['is split off', { text_id: 'old', cloudText: 'before A', text: 'AB' }, ['A', 'AB']],
    ['is no older one with the same words', { text: 'A' }, ['A', 'A']],
  ])('%s if an older version of the app has kept it', async (_, open, texts) => {
    await openLatest();
    // `restart` reads the storage first and writes it back after unloading, so the new controller
    // starts from this older format. In the second case, `cloudText` differs from the server's A,
    // so AB is split off.
    setStorage('dubbing-unsaved-scripts', { open });
    await restart();
    expect([store.text, cloudTexts()]).toEqual([open.text, texts]);
  });

  it('is not split by an edit that was discarded after its response was lost', async () => {
    await openLatest();
    const { script } = store.scripts.beginEdit(cloud.get('old')!);
    losesAnswers = true;
    const saving = store.scripts.saveEdit({ ...script, text: 'A, edited' });
    // Attached before time advances, so that the rejection is already handled when it occurs.
    const failure = expect(saving).rejects.toThrow('请求超时');
    // The list is read by 2 s and the text stored by 4 s. Going offline at 4.5 s then makes the
    // reading back fail, so the phone cannot learn that the server has the edit.
    await pass(4500);
    isOffline = true;
    await pass(10_000);
    await failure;
    expect(cloudTexts()).toEqual(['A, edited']);
    store.scripts.noteEdit(undefined);
    isOffline = false;
    losesAnswers = false;
    // The server still has the discarded edit. The open script has to recognise it as its own, or
    // it would be split off with a message.
    await write('A and more');
    expect(cloudTexts()).toEqual(['A and more']);
    expect(showToast).not.toHaveBeenCalled();
  });

  it('is created once if the response was lost', async () => {
    await openLatest();
    store.didNewScriptButtonClicked();
    losesAnswers = true;
    // The creation times out at 5 s, but the list read next shows B. The script gets its id from
    // there, and BB updates it.
    await write('B');
    losesAnswers = false;
    await write('BB');
    expect(cloudTexts()).toEqual(['A', 'BB']);
  });

  it('stays one script if the edit screen changes it after the response was lost', async () => {
    await openLatest();
    store.didNewScriptButtonClicked();
    losesAnswers = true;
    store.setText('B');
    // B is stored at 5 s, after the autosave delay and two requests. The connection is lost while
    // the list is read back, so the script exists on the server but has no id on the phone.
    await pass(5500);
    isOffline = true;
    await pass(10_000);
    expect([store.scripts.currentScriptId, cloudTexts()]).toEqual([undefined, ['A', 'B']]);
    isOffline = false;
    losesAnswers = false;
    const { script } = store.scripts.beginEdit(cloud.get('new1')!);
    void store.scripts.saveEdit({ ...script, text: 'B, edited' });
    await pass(20_000);
    await write(`${store.text}!`);
    expect(cloudTexts()).toEqual(['A', 'B, edited!']);
  });

  it('is created although a response is lost while a long list is read', async () => {
    await openLatest();
    // The first page announces another one, whose request fails once. That page alone is tried
    // again, and the default answer then completes the list.
    vi.mocked(api.fetchDubbingScriptList)
      .mockResolvedValueOnce({
        list: [...cloud.values()],
        cursor: { page_index: 1, is_more: true },
      })
      .mockRejectedValueOnce(new Error('请求超时'));
    store.didNewScriptButtonClicked();
    await write('B');
    expect(cloudTexts()).toEqual(['A', 'B']);
  });

  it('is not submitted again with every other script after it was rejected', async () => {
    await openLatest();
    // The simulated server refuses this text with a code, so it waits for a change by the user
    // instead of going out with each later save.
    await write('敏感');
    store.didNewScriptButtonClicked();
    vi.mocked(api.updateDubbingScript).mockClear();
    await write('B');
    expect(vi.mocked(api.updateDubbingScript).mock.calls.map(([{ text }]) => text)).toEqual(['B']);
  });

  it('keeps changes made offline for its own account after a logout', async () => {
    await openLatest();
    isOffline = true;
    await write('AB');
    await Session.shared().logout();
    expect(store.text).toBe('');

    isOffline = false;
    const ownCloud = cloud;
    // The mocks use whatever Map is in `cloud` when they answer, so exchanging it stands for the
    // data of another account.
    cloud = new Map();
    logIn('b');
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['', []]);

    await Session.shared().logout();
    cloud = ownCloud;
    logIn('a');
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['AB', ['AB']]);
  });

  it('keeps its unsaved changes while the login of another account expires', async () => {
    vi.spyOn(DubbingContentController, 'shared').mockReturnValue(store);
    logIn('b');
    await pass(10_000);
    isOffline = true;
    await write('AB');
    await Session.shared().logout();
    logIn('a');
    new DubbingScriptEditController().setup(cloud.get('old'));
    // No time has passed since `a` logged in, so its requests are still unanswered when the login
    // ends. The edit it opened must not displace what is kept for `b`.
    await Session.shared().expire();
    logIn('b');
    isOffline = false;
    await pass(20_000);
    expect([store.text, cloudTexts()]).toEqual(['AB', ['AB']]);
  });

  it.each<['expire' | 'logout', next: string, own: string[], others: string[]]>([
    // Changes to the account's script belong to the account. A script started by a guest belongs to
    // him.
    ['expire', 'a', ['AB', 'C'], []],
    ['expire', 'b', ['AB'], ['C']],
    ['logout', 'b', ['A'], ['AB', 'C']],
  ])(
    'written after "%s" is saved to its own account when "%s" logs in',
    async (end, next, ...texts) => {
      await openLatest();
      await Session.shared()[end]();
      await write('AB');
      // Either way, C becomes a script of its own instead of a further change to AB.
      if (end === 'expire') await write('');
      else store.newScriptWithText('');
      await write('C');
      await restart();
      const clouds: Record<string, typeof cloud> = { a: cloud, b: new Map() };
      // The second round gives `a` what was kept for it. In the second row, `b` gets C first, and
      // AB reaches `a` afterwards.
      for (const user of [next, 'a']) {
        cloud = clouds[user]!;
        logIn(user);
        await pass(20_000);
        // The next user logs in before opening the tab.
        store.unload();
        await pass(20_000);
      }
      store = new DubbingContentController();
      store.setup();
      await pass(20_000);
      const found = Object.values(clouds).map((scripts) => [...scripts.values()]);
      expect(found.map((scripts) => scripts.map(({ text }) => text))).toEqual(texts);
    },
  );

  it('is closed for the next account, together with a cloned voice', async () => {
    await openLatest();
    store.voice.setSelectedAnchor({ ...voice('mine'), voice_type: 'clone' });
    cloud.clear();
    // The account changes without a logout in between. The script of `a` must neither stay in the
    // editor nor be created for `b`.
    logIn('b');
    await pass(10_000);
    expect([store.text, store.voice.selectedAnchor, cloudTexts()]).toEqual(['', undefined, []]);
  });
});

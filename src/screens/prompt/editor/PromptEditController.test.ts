/*
 * Runs the editor against a small server in memory: the mocked `request` reads and writes `words`,
 * and `answers` makes single saves fail. Session, store and kept drafts are the real ones, so what
 * one editor leaves behind reaches the next. A second editor opened without unloading the first
 * stands for an app that was ended; `unload` stands for leaving the screen. Results are read from
 * `words`, the toasts and `goBack`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { goBack, navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { request } from '@/services/request';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { wait } from '@/services/waiting';
import { PromptStore } from '../store/PromptStore';
import type { PromptWord } from '../store/words';
import { PromptEditController } from './PromptEditController';

vi.mock('@/services/request/request', () => ({ request: vi.fn() }));
vi.mock('@/services/navigation', () => ({ goBack: vi.fn(), navigate: vi.fn() }));

const toasts: string[] = [];
/** Words by id, as the server has them. */
let words: Map<number, PromptWord>;
/**
 * Each request other than the list takes one entry. `empty` stores nothing and gives undefined;
 * `lost` stores the word and then throws. With no entry left, the save succeeds.
 */
let answers: ('empty' | 'lost')[];

// Storage, session and store are shared by all tests, so each is emptied before the next test.
beforeEach(() => {
  vi.clearAllMocks();
  clearStorage();
  Session.shared().clearUserInfo();
  PromptStore.shared().reset();
  toasts.length = 0;
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
  words = new Map([[1, { word_id: 1, title: '标题', content: '旧' }]]);
  answers = [];
  vi.mocked(request).mockImplementation(async ({ api, requestParams = {} }) => {
    if (api === '/api/word/info') return { word_list: [...words.values()] };
    const answer = answers.shift();
    if (answer === 'empty') return undefined;
    // A new word gets the next number: beside word 1 it becomes 2, the id by which a later test
    // looks it up.
    const word_id = (requestParams.word_id as number) ?? words.size + 1;
    const word = { ...requestParams, word_id } as PromptWord;
    // Stored before the throw, so after a lost response the server has the text although the
    // editor was told of a failure.
    words.set(word_id, word);
    if (answer === 'lost') throw new Error('请求超时');
    return word;
  });
});
const contents = () => [...words.values()].map(({ content }) => content);
const logIn = (user_code = 'A') => Session.shared().setUserInfo({ user_code });

it('asks a guest to log in, stays open after an empty response, and saves once for a double tap', async () => {
  const editor = new PromptEditController({ word: words.get(1) });
  editor.setInputContent('新');
  await editor.submitWord();
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith('Login'));
  expect(request).not.toHaveBeenCalled();
  logIn();
  answers = ['empty'];
  await editor.submitWord();
  // The first call sets `isSaving` before it waits, so the second returns at once. The flag stays
  // set after success, which stops the later call too.
  await Promise.all([editor.submitWord(), editor.submitWord()]);
  await editor.submitWord();
  expect(toasts).toEqual(['保存失败，请重试', '修改成功']);
  expect(goBack).toHaveBeenCalledOnce();
  expect(new PromptEditController({ word: { word_id: 1 } }).inputContent).toBe('新');
});

const SPLIT = '原台词在别处已有修改，当前内容已另存为新台词';
// Each row gives the change made elsewhere, the text typed here, the texts expected on the server
// and the expected toast. Two different changes are both kept, the second as a new text; without
// typing, nothing is written.
it.each<[string, () => void, string, string[], string]>([
  [
    'changed elsewhere',
    () => words.set(1, { word_id: 1, content: '别人' }),
    '新',
    ['别人', '新'],
    SPLIT,
  ],
  [
    'only changed elsewhere',
    () => words.set(1, { word_id: 1, content: '别人' }),
    '旧',
    ['别人'],
    '',
  ],
  ['deleted elsewhere', () => words.delete(1), '新', ['新'], '创建成功'],
])('overwrites no text that was %s', async (_, change, typed, texts, toast) => {
  logIn();
  const editor = new PromptEditController({ word: words.get(1) });
  editor.setInputContent(typed);
  // Comes after the editor was opened, so its copy still holds the old text when it saves.
  change();
  await editor.submitWord();
  expect([contents(), toasts.join()]).toEqual([texts, toast]);
  expect(goBack).toHaveBeenCalledOnce();
});

// Covers a new text and an existing one. The second editor has to find that the first save did
// arrive and update that word. This is why even the new text ends with the toast for a change, and
// no duplicate appears.
it.each([undefined, 1])(
  'saves text %s once if the response is lost, even if the app is ended',
  async (id) => {
    logIn();
    const open = () => new PromptEditController({ word: id ? words.get(id) : undefined });
    const editor = open();
    editor.setInputContent('新');
    answers = ['lost'];
    await editor.submitWord();
    const restarted = open();
    restarted.setInputContent('新，更长');
    await restarted.submitWord();
    expect(contents()).toEqual(id ? ['新，更长'] : ['旧', '新，更长']);
    expect(toasts).toEqual(['保存失败，请重试', '修改成功']);
  },
);

it('is not offered as a new text after it was opened from the list', async () => {
  logIn();
  const ended = new PromptEditController();
  ended.setInputContent('新');
  answers = ['lost'];
  await ended.submitWord();
  // Word 2 was created by the save whose response was lost. Opening it takes over the draft of the
  // new text, so `unload` drops that draft and the next new editor starts empty.
  const listed = new PromptEditController({ word: words.get(2) });
  listed.setInputContent('新，更长');
  await listed.submitWord();
  listed.unload();
  expect([new PromptEditController().inputContent, contents()]).toEqual(['', ['旧', '新，更长']]);
});

it('goes on from a change that was discarded after its response was lost', async () => {
  logIn();
  const word = words.get(1);
  const discarded = new PromptEditController({ word });
  discarded.setInputContent('新');
  answers = ['lost'];
  await discarded.submitWord();
  discarded.unload();
  // `word` still holds the old text, while the server has the one from the lost save. That text
  // has to count as sent from here; otherwise this save would add a second text.
  const editor = new PromptEditController({ word });
  editor.setInputContent('旧，更长');
  await editor.submitWord();
  expect([contents(), toasts]).toEqual([['旧，更长'], ['保存失败，请重试', '修改成功']]);
});

it('stays open with what was typed while it saved', async () => {
  logIn();
  const editor = new PromptEditController({ word: words.get(1) });
  editor.setInputContent('新');
  // Runs up to its first wait before the next line, so the first text is what gets submitted. The
  // longer one then differs from it, which keeps the screen open and allows another save.
  const saving = editor.submitWord();
  editor.setInputContent('新，更长');
  await saving;
  expect(goBack).not.toHaveBeenCalled();
  await editor.submitWord();
  expect(goBack).toHaveBeenCalledOnce();
  expect(contents()).toEqual(['新，更长']);
});

it('asks before leaving only if something was typed', () => {
  const showConfirmModal = vi.fn();
  drawOverlaysWith({ showConfirmModal });
  // Text handed over on opening is part of the original state, so leaving without typing asks
  // nothing.
  const editor = new PromptEditController({ text: '从别处带来的文字' });
  expect(editor.beforeBack()).toBe(false);
  editor.setInputContent('改过的文字');
  expect(editor.beforeBack()).toBe(true);
  expect(showConfirmModal).toHaveBeenCalledOnce();
  // Title and content joined directly would be the same string before and after this edit. The
  // line break between them is what reveals the change.
  const moved = new PromptEditController({
    word: { word_id: 2, title: '标题开头', content: '。' },
  });
  moved.setInputTitle('标题');
  moved.setInputContent('开头。');
  expect(moved.beforeBack()).toBe(true);
});

it('restores what was typed after the phone has ended the app, for its user only', () => {
  vi.useFakeTimers();
  const word = { word_id: 2, title: '标题', content: '存过的' };
  const open = () => new PromptEditController({ word });
  Session.shared().setUserInfo({ user_code: 'A' });
  const ended = open();
  ended.setInputContent('打了很久');
  // Gives the typed text time to be stored. `ended` is never unloaded, since that would drop its
  // draft.
  vi.advanceTimersByTime(1000);
  Session.shared().setUserInfo({ user_code: 'B' });
  const others = open();
  expect(others.inputContent).toBe('存过的');
  // Leaving as user B must not remove the draft of user A, which is restored below.
  others.unload();
  Session.shared().setUserInfo({ user_code: 'A' });
  const restored = open();
  expect([restored.inputContent, restored.beforeBack()]).toEqual(['打了很久', true]);
  restored.unload();
  expect(open().inputContent).toBe('存过的');
  vi.useRealTimers();
});

it('restores a new text of an ended app after others were saved meanwhile', async () => {
  vi.useFakeTimers();
  // Types a text and lets enough time pass for it to be kept as a draft.
  const write = (text: string, params?: { text: string }) => {
    const editor = new PromptEditController(params);
    editor.setInputContent(text);
    vi.advanceTimersByTime(1000);
    return editor;
  };
  logIn();
  write('打了很久');
  logIn('B');
  write('别人的').unload();
  logIn();
  // An editor opened with a text does not read the kept draft. Saving and leaving it must not use
  // that draft up either, as the last editor still expects it.
  const handed = write('带来的，改过', { text: '带来的' });
  await handed.submitWord();
  handed.unload();
  expect(contents()).toEqual(['旧', '带来的，改过']);
  expect(new PromptEditController().inputContent).toBe('打了很久');
  vi.useRealTimers();
});

it('keeps a text that another phone replaces at the same moment', async () => {
  logIn();
  const editor = new PromptEditController({ word: words.get(1) });
  editor.setInputContent('新');
  await editor.submitWord();
  // It had read the text before it was saved here.
  words.set(1, { word_id: 1, title: '标题', content: '别人' });
  // The repair comes after `submitWord` has resolved, so the test polls for up to four seconds.
  // The replaced text returns as a second word, announced by its own toast.
  await vi.waitFor(() => expect(contents()).toEqual(['别人', '新']), { timeout: 4000 });
  expect(toasts).toEqual(['修改成功', SPLIT]);
});

it('offers what was typed into a text that was deleted elsewhere as a new one', async () => {
  logIn();
  const editor = new PromptEditController({ word: words.get(1) });
  editor.setInputContent('新');
  // Real timers run here, so the test waits until the typed text has been kept.
  await wait(600);
  words.clear();
  // Drafts of missing words are looked for only once the list has been read to its end. After this
  // fetch, word 1 is known to be gone and its draft goes to the next new editor.
  await PromptStore.shared().fetchList();
  const next = new PromptEditController();
  expect(next.inputContent).toBe('新');
  await next.submitWord();
  expect(contents()).toEqual(['新']);
});

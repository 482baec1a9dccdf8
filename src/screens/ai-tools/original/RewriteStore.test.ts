/*
 * Checks how texts and their results are kept, ordered and found again through RewriteStore.
 * Storage is emptied before each test, and the request is replaced by one that answers every text
 * with '改写后'. Opening another store on the same storage plays the part of reopening the screen,
 * and showEarlier walks through what was kept.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { readWorks } from '@/services/keptWork';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { RewriteStore, setPendingEditedOriginalText } from './RewriteStore';

beforeEach(clearStorage);

// Vitest moves this call above the imports, so RewriteStore already gets the replaced request.
vi.mock('@/services/request', () => ({ request: async () => ({ text: '改写后' }) }));

const open = (text?: string) => new RewriteStore(text).work;
/** The texts from the one that is shown to the last, without changing their order. */
function texts() {
  const work = open();
  const found: string[] = [];
  // Going past the last text leads back to the first, so the loop ends at the first repeated text.
  // This needs texts that differ from each other.
  for (; !found.includes(work.shown.input); work.showEarlier()) found.push(work.shown.input);
  return found.join();
}

it('keeps the texts in the order of their last change', async () => {
  for (const text of 'bcdefghijk') open(text).change({ input: text });
  expect(texts()).toBe('k,j,i,h,g,f,e,d,c,b');
  const given = open('new');
  // Eight steps lead from 'new' past 'k' to 'd'.
  for (const _ of 'kjihgfed') given.showEarlier();
  expect(given.shown.input).toBe('d');
  // Opening a text without changing it does not move it to the front.
  open('e');
  expect(texts()).toBe('k,j,i,h,g,f,e,d,c,b');
  // The change replaces 'd' by 'd!' and moves it to the front, and generating then puts 'f' before
  // it.
  given.change({ input: 'd!' });
  await new RewriteStore('f').handleGenerate();
  expect(texts()).toBe('f,d!,k,j,i,h,g,e,c,b');
  // Emptying a text that has no result removes it, so 'c' is missing below.
  open('c').change({ input: '' });
  open('e').change({ input: 'e!' });
  expect(texts()).toBe('e!,f,d!,k,j,i,h,g,b');
});

it('keeps a draft, also when 300 rewritten texts push out the oldest one', async () => {
  open().change({ input: '草稿' });
  // Makes 302 results, from '0' to '301'. Those from '301' down to '1' remain, which are 301, and
  // with the draft that gives 302 texts. Just '0' is pushed out, although the draft is older.
  for (let index = 0; index <= 301; index++) await new RewriteStore(`${index}`).handleGenerate();
  const kept = texts().split(',');
  expect([kept.length, kept[0], ...kept.slice(-2)]).toEqual([302, '301', '1', '草稿']);
});

it('keeps each result with the text that it was made from, and once', async () => {
  open().change({ input: '丙' });
  const store = new RewriteStore('甲');
  await store.handleGenerate();
  store.work.change({ input: '乙' });
  // The input is already '乙', but the result on show was made from '甲', so the edited text must
  // end up with '甲'.
  setPendingEditedOriginalText('改过');
  for (let attempt = 0; attempt < 3; attempt++) await store.handleGenerate();
  // Clears the input but hands on the result, so the next edit still finds a result to change.
  store.work.begin(store.work.result);
  setPendingEditedOriginalText('清除后改过');
  // For one letter, the text is the same as the draft.
  for (const input of ['丙', '丙丁']) store.work.change({ input });
  await store.handleGenerate();
  const kept = readWorks<{ text: string }>('original').map(
    ({ input, result }) => `${input}：${result?.text}`,
  );
  // '乙' was generated three times with the same answer, yet it is listed just twice: with the
  // edited text and with one unedited copy.
  expect(kept).toEqual([
    '丙丁：改写后',
    '乙：清除后改过',
    '乙：改写后',
    '甲：改过',
    '丙：undefined',
  ]);
});

it('keeps a text once that replaced another one while its result was awaited', async () => {
  const store = new RewriteStore('甲');
  const kept = () => readWorks('original').map(({ input, result }) => [input, !!result]);
  const generating = store.handleGenerate();
  store.work.change({ input: '乙' });
  await generating;
  // The result made from '甲' first stays with '乙', which took its place. Once '乙' has a result of
  // its own, the older one is listed under '甲'.
  expect(kept()).toEqual([['乙', true]]);
  await store.handleGenerate();
  expect(kept()).toEqual([
    ['乙', true],
    ['甲', true],
  ]);
});

it('leads from a text that was handed over to the others, and back', () => {
  expect(open('甲').works).toHaveLength(1);
  open('甲').change({ input: '甲，改过' });
  const given = open('甲');
  expect(given.shown).toMatchObject({ input: '甲' });
  given.showEarlier();
  expect(given.shown.input).toBe('甲，改过');
  given.showEarlier();
  expect(given.shown.input).toBe('甲');
  // The handed-over '甲' was never changed, so it is not kept beside the changed text.
  expect(texts()).toBe('甲，改过');
});

// A cleared text that has a result is not lost like one without: the new work starts empty, and
// the old text is one step back.
it('keeps a cleared text with its result as an earlier one, and does not open with it', async () => {
  const store = new RewriteStore('甲');
  await store.handleGenerate();
  setPendingEditedOriginalText('自己又改过');
  store.work.begin(store.work.result);
  const reopened = open();
  expect(reopened.shown.input).toBe('');
  reopened.change({ input: '乙' });
  reopened.showEarlier();
  expect(reopened.shown).toMatchObject({ input: '甲', result: { text: '自己又改过' } });
});

it('adds a result to its text, whatever the user does meanwhile', async () => {
  const session = Session.shared();
  session.setUserInfo({ user_code: 'A' });
  const generating = new RewriteStore('甲\n').handleGenerate();
  open('乙').change({ input: '乙，改过' });
  // A second work for the same text joins the running request and gets its result too.
  const reopened = open('甲\n');
  expect(reopened.isPending).toBe(true);
  await generating;
  expect(reopened).toMatchObject({ isPending: false, shown: { result: { text: '改写后' } } });
  expect(open('甲\n').result).toMatchObject({ text: '改写后' });
  // The result arrived last, but '乙' was changed after '甲' was sent, so '甲' does not move to the
  // front.
  expect(texts()).toBe('乙，改过,甲\n');

  const late = new RewriteStore('丙').handleGenerate();
  open('丙').change({ input: '丙，写下去' });
  // The answer arrives after user A has logged out and B has logged in. It must not show up in the
  // work opened in between, but must be there when A is back.
  await session.logout();
  const work = open();
  session.setUserInfo({ user_code: 'B' });
  await late;
  expect([work.shown.input, work.shown.result]).toEqual(['', undefined]);
  session.setUserInfo({ user_code: 'A' });
  expect(open().shown).toMatchObject({ input: '丙，写下去', result: { text: '改写后' } });
});

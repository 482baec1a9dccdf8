/*
 * Checks which overlay a server response opens, by passing responses to the interceptor and
 * reading the names of the open modals from the shared `OpenModals`. That store outlives a single
 * test, so it has to be emptied after each one. Timers are faked, which lets the poster's timeout
 * pass without real waiting.
 */
import { Image } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OpenModals } from '../named/openModals';
import { getImageRatio } from './imageUrl';
import { hasActivityModalField, interceptActivityModals } from './interceptActivityModals';

const button = { text: '好' };
const rich = { title: 'rich', buttons: [button] };
const award = { award: 5, award_source: 'sign-in' };
const poster = { image: 'poster.png#width=694&height=888' };

const opened = () => OpenModals.shared().all.map(({ name }) => name);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  // Closing comes first, while timers are still faked, so that `runAllTimers` can finish whatever
  // it schedules.
  for (const modal of OpenModals.shared().all) void modal.closeModal();
  vi.runAllTimers();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it.each<[string, unknown, string | null]>([
  ['no answer', null, null],
  ['an answer without a dialog', { code: 200, data: { award: 5 } }, null],
  ['a dialog in the data', { code: 200, data: { award_detail: award } }, 'RewardModal'],
  ['a dialog beside the data', { code: 101, award_detail: award, data: null }, 'RewardModal'],
  ['plain data', { ticket_award_detail: {} }, 'TicketRewardModal'],
  [
    'two dialogs',
    { code: 200, data: { award_detail: award }, rich_dialog_detail: rich },
    'RichDialogModal',
  ],
  [
    'a dialog and an empty one',
    { code: 200, data: { rich_dialog_detail: null, award_detail: award } },
    'RewardModal',
  ],
])('finds what %s describes', async (_, answer, name) => {
  expect(hasActivityModalField(answer)).toBe(name !== null);
  expect(await interceptActivityModals(answer)).toBe(name !== null);
  // A null name means that nothing may open; otherwise exactly one overlay may, even if the
  // response describes two.
  expect(opened()).toEqual(name ? [name] : []);
});

it.each([
  ['no text', { ...rich, title: ' ' }],
  ['no button', { ...rich, buttons: [] }],
  ['three buttons', { ...rich, buttons: [button, button, button] }],
  ['a blank button', { ...rich, buttons: [{ text: ' ' }] }],
])('opens nothing for a dialog with %s', async (_, detail) => {
  // A valid award is present too: a rejected dialog must not make way for the next field.
  const answer = { code: 200, data: { rich_dialog_detail: detail, award_detail: award } };
  expect(await interceptActivityModals(answer)).toBe(false);
  expect(opened()).toEqual([]);
});

it.each<[string, () => Promise<boolean>, boolean]>([
  ['comes', async () => true, true],
  ['fails', () => Promise.reject(new Error('404')), false],
  ['is late', () => new Promise((come) => setTimeout(come, 13_000, true)), false],
])('returns whether the dialog opened if its poster %s', async (_, fetch, isOpened) => {
  const prefetch = vi.spyOn(Image, 'prefetch').mockImplementation(fetch as typeof Image.prefetch);
  // Not awaited yet, because the promise can depend on timers that move only in the next line. The
  // 20 s there are past both the 12 s limit and the late poster's 13 s.
  const answer = interceptActivityModals({ image_activity_detail: poster });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await answer).toBe(isOpened);
  // The size fragment must be gone from the URL that is fetched.
  expect(prefetch).toHaveBeenCalledWith('poster.png');
  expect(opened()).toEqual(isOpened ? ['ImageActivityModal'] : []);
});

it.each([
  ['a.png#width=694&height=888', 694 / 888],
  ['a.png#width=0&height=888', 0],
  ['a.png', 0],
])('reads the ratio of %s', (url, ratio) => {
  // 0 stands for "no ratio", which is also the result for a width of 0.
  expect(getImageRatio(url)).toBe(ratio);
});

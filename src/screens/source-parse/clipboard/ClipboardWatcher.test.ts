/*
 * Tests when ClipboardWatcher opens its dialog, using a mocked clipboard, fake timers and the
 * app's own stores. Before each test, the state is set so that the copied link would be offered; a
 * test then changes a condition and checks again. `phone` plays the clipboard, whose text or way
 * of reading a test can replace.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BatchContentController } from '../batch/store/BatchContentController';

/**
 * `vi.mock` is moved above the imports, so its factory can only use a variable that is hoisted
 * too.
 */
const phone = vi.hoisted(() => ({ text: '', reads: async () => phone.text }));
vi.mock('@/services/clipboard', () => ({
  // Looks up `reads` on every call, so that a test can replace it while the watcher is running.
  paste: () => phone.reads(),
  hasNewClipboardContent: async () => true,
  detectProbableURL: async () => true,
  subscribeClipboardChanged: () => ({ remove() {} }),
}));

import { CommonConfigStore } from '@/services/config';
import { emitter } from '@/services/emitter';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { SingleContentController } from '../link/SingleContentController';
import { SourceParseRecordStore } from '../records/SourceParseRecordStore';
import { SourceParseController } from '../stores/SourceParseController';
import { SourceParseSettingsStore } from '../stores/SourceParseSettingsStore';
import { ClipboardWatcher } from './ClipboardWatcher';

const LINK = 'https://v.example.com/1';
const SHARED = `复制打开看看 ${LINK}`;

let watcher: ClipboardWatcher;
let stop: () => void;
const controller = SourceParseController.shared();
const show = (tab_type: string) =>
  controller.setConfig({ tab_info_list: [{ tab_type, is_open: true }] });
/**
 * The async variant also lets pending promises settle between timers, which the chain of awaits in
 * a check needs.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
/**
 * The check starts after 80 ms and opens the dialog with a timer of 0 ms, so 100 ms covers both.
 */
const look = async () => {
  watcher.schedule('clipboard-changed');
  await pass(100);
  return watcher.isVisible;
};

beforeEach(() => {
  vi.useFakeTimers();
  clearStorage();
  Session.shared().setUserInfo({ user_code: '1' });
  SourceParseRecordStore.shared().clearAllRecords();
  SourceParseSettingsStore.shared().setAutoShowClipboardModal(true);
  CommonConfigStore.shared().setSourceParseUrlRule('');
  SingleContentController.shared().mixController.setContent('');
  BatchContentController.shared().clearLinks();
  show('source_parse_single');
  phone.text = SHARED;
  phone.reads = async () => phone.text;
  watcher = new ClipboardWatcher();
  stop = watcher.start();
  // Without focus, every check would end before reading the clipboard.
  watcher.setFocused(true);
});
afterEach(() => {
  // Runs while the fake timers are still installed, since the watcher's timers belong to them.
  stop();
  vi.useRealTimers();
});

it('offers a link once, and passes on the whole text after the dialog has closed', async () => {
  const accepted = vi.fn();
  emitter.on('clipboardLinkParse', accepted);
  expect(await look()).toBe(true);
  watcher.accept();
  // The dialog also closes itself after a confirmation. As it is no longer visible then, this must
  // not count as a rejection.
  watcher.close();
  expect(accepted).not.toHaveBeenCalled();
  watcher.didHide();
  await pass(50);
  expect(accepted).toHaveBeenCalledExactlyOnceWith(SHARED);
  expect(await look()).toBe(false);
  emitter.off('clipboardLinkParse', accepted);
});

it.each<[string, () => void]>([
  ['while another tab shows', () => show('source_parse_batch')],
  [
    'when the user does not want it',
    () => SourceParseSettingsStore.shared().setAutoShowClipboardModal(false),
  ],
  ['behind another screen', () => watcher.setFocused(false)],
  ['that is in the input', () => SingleContentController.shared().mixController.setContent(SHARED)],
  [
    'that was extracted before',
    () => SourceParseRecordStore.shared().addRecord({ content: SHARED }),
  ],
  [
    'of several that are all in the batch',
    () => {
      const links = [LINK, `${LINK}2`];
      phone.text = links.join('\n');
      BatchContentController.shared().setLinks(links);
    },
  ],
  [
    'that the server does not count as one, even when its rule is broken',
    () => {
      // An unclosed parenthesis is not a valid regular expression.
      CommonConfigStore.shared().setSourceParseUrlRule('(');
      phone.text = '没有链接';
    },
  ],
])('does not offer a link %s', async (_, arrange) => {
  arrange();
  expect(await look()).toBe(false);
});

it('offers a rejected link again after five minutes, and another link at once', async () => {
  await look();
  watcher.close();
  expect(await look()).toBe(false);
  phone.text = `${SHARED}0`;
  expect(await look()).toBe(true);
  watcher.close();
  // Only the last rejection is remembered, and closing renewed it. After 300,000 ms its age is no
  // longer below the limit, so the link is offered again.
  await pass(300_000);
  expect(await look()).toBe(true);
});

it('shows no dialog while the user pastes', async () => {
  await look();
  emitter.emit('cancelClipboardModal');
  expect(watcher.isVisible).toBe(false);
  expect(await look()).toBe(false);
  // Cancelling mutes the watcher for 2000 ms but does not count as a rejection, so the same link
  // can appear afterwards.
  await pass(2000);
  expect(await look()).toBe(true);
});

it('continues after a clipboard time-out, and ignores the late response', async () => {
  let answerLate = (_: string) => {};
  // Keeps the resolver, so that the test decides when the read ends.
  phone.reads = () => new Promise((resolve) => (answerLate = resolve));
  expect(await look()).toBe(false);
  // The check began at 80 ms and its time-out ends at 3080 ms. The clock is now at 3100 ms, so a
  // new check may start.
  await pass(3000);
  phone.reads = async () => '';
  expect(await look()).toBe(false);
  // Completes the first read after a newer check has begun, so its text must be discarded.
  answerLate(SHARED);
  await pass(100);
  expect(watcher.isVisible).toBe(false);
});

/*
 * Exercises the toolbar's actions against a fake editor and the shared workspace store. `press`
 * installs the fake with a cursor position, presses a button and waits for the asynchronous
 * handlers. The expectations then read the mocks for inserting, navigating and generating audio.
 * Controllers and store are singletons, so state carries over between cases unless `beforeEach`
 * resets it.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { emitter } from '@/services/emitter';
import { navigate } from '@/services/navigation';
import { Session } from '@/services/user/session';
import type { EditorHandle } from '../editor/EditorLink';
import { splitOps } from '../script/contents';
import { textToContents } from '../script/read';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { KeyboardToolBarController } from './KeyboardToolBarController';
import type { ToolKey } from './tools';

vi.mock('@/services/navigation');

/**
 * Counted in editor positions, 违 is 0, the pause 1, 禁 2, YYDS 3 to 6 and the line break 7.
 */
const TEXT = '违[b=t]200ms[b]禁[b=a]YYDS#永远的神[b]\n';
const store = DubbingContentController.shared();
const insert = vi.fn();
const trial = vi.spyOn(store, 'generateTrialAudio').mockResolvedValue('sound');

async function press(key: ToolKey, cursor: number) {
  const editor: Partial<EditorHandle> = {
    insert,
    insertAtCursor: async () => {},
    hideKeyboard: () => {},
    hideCustomCursor: async () => {},
    getRange: async () => ({ index: cursor, length: 0 }),
    getContents: async (index) => ({ ops: splitOps(textToContents(TEXT).ops).slice(index) }),
  };
  store.editorRef.current = editor as EditorHandle;
  KeyboardToolBarController.shared().didToolBarItemPress(key);
  // The press returns no promise. A timer fires after the pending promise callbacks, so the
  // handler has finished with the fake's immediate answers by then.
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(() => {
  vi.clearAllMocks();
  store.trialSound.stop();
  Session.shared().setUserInfo({ user_code: 'a' });
  // The sensitive word check takes its words from the store, whereas the preview asks the fake
  // editor, so both need the same text.
  store.setText(TEXT);
});

it('inserts a sound effect once, at the last requested position', async () => {
  await press('insert_sound_effect', 0);
  await press('insert_sound_effect', 2);
  const value = { id: 1, title: '掌声', volume: 100, startMs: 0, endMs: 9, index: 2, length: 0 };
  emitter.emit('dubbingEffectChange', value);
  emitter.emit('dubbingEffectChange', value);
  // The request at 0 was replaced by the one at 2, and the second event finds no receiver any
  // more.
  expect(insert.mock.calls).toEqual([[2, { type: 'effect', value }]]);
});

// Position 6 lies inside YYDS, so the preview starts at 3 with the whole span. Position 10 is past
// the end, which leaves nothing to generate.
it.each([
  [2, [[{ text: '禁[b=a]YYDS#永远的神[b]\n' }]]],
  [6, [[{ text: '[b=a]YYDS#永远的神[b]\n' }]]],
  [10, []],
])('a preview from the cursor at %i plays complete marks', async (cursor, trials) => {
  await press('cursor_try', cursor);
  expect(trial.mock.calls).toEqual(trials);
  expect(KeyboardToolBarController.shared().cursorTryLoading).toBe(false);
});

it('keeps a panel open if the keyboard closes late, and hides with a keyboard that the user closes', async () => {
  const toolbar = KeyboardToolBarController.shared();
  const input = document.body.appendChild(document.createElement('input'));
  toolbar.setup();
  input.focus();
  await press('insert_pause', 0);
  // Longer than the 500 ms delay, so the listener is active when the blur reports the closed
  // keyboard.
  await new Promise((resolve) => setTimeout(resolve, 600));
  input.blur();
  expect([toolbar.isToolbarVisible, toolbar.type]).toEqual([true, 'insert_pause']);
  input.focus();
  // This button doesn't close the keyboard, so the following blur counts as the user's own.
  await press('insert_last_pause', 0);
  input.blur();
  expect(toolbar.isToolbarVisible).toBe(false);
  toolbar.unload();
});

it('checks the text for sensitive words without its marks', async () => {
  await press('sensitive_word', 0);
  expect(navigate).toHaveBeenCalledWith('ForbidCheck', { initialText: '违禁YYDS' });
});

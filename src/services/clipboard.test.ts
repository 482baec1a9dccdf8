/*
 * Runs the clipboard service against a fake phone. The mocked native module reads and writes the
 * shared `phone` object, and the overlay drawer records toasts as strings that begin with their
 * type. Copying and clearing return no promise, so the tests wait for `settled` before they look
 * at the result.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import {
  copy,
  detectProbableURL,
  paste,
  subscribeClipboardChanged,
  tryClearClipboardAfterSourceParseSuccess,
} from './clipboard';
import { drawOverlaysWith } from './overlays';
import { setStorage } from './storage';

/**
 * Vitest lifts `vi.mock` above the imports, so the object that its factory uses has to be lifted
 * too.
 */
const phone = vi.hoisted(() => ({ text: '', refuses: false }));
vi.mock('@/platform/module', () => ({
  module: (name: string) =>
    name !== 'System'
      ? undefined
      : {
          constants: {},
          // Never fires, which leaves the comparison on focus as the way to notice a change.
          on: () => ({ remove() {} }),
          async readClipboard() {
            if (phone.refuses) throw new Error('refused');
            return phone.text;
          },
          async writeClipboard(text: string) {
            if (phone.refuses) throw new Error('refused');
            phone.text = text;
          },
        },
}));

const toasts: string[] = [];
drawOverlaysWith({
  showToast: (text, { type = 'info' } = {}) => void toasts.push(`${type} ${text}`),
});
/**
 * A timer runs after the promise callbacks that are already queued and those they queue in turn.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  // Changed in place, because the mock keeps using this same object.
  Object.assign(phone, { text: '', refuses: false });
  toasts.length = 0;
});

it('shows the success toast only if copying has worked', async () => {
  copy('abc');
  copy('链接', { toastText: '链接已复制' });
  await settled();
  expect(phone.text).toBe('链接');
  phone.refuses = true;
  copy('def');
  await settled();
  expect(toasts).toEqual(['success 复制成功', 'success 链接已复制', 'error 复制失败']);
});

it('an unreadable clipboard counts as empty', async () => {
  phone.text = 'abc';
  expect([await paste(), await detectProbableURL()]).toEqual(['abc', true]);
  phone.refuses = true;
  // The second `paste` passes false, so three failed reads lead to a single toast.
  expect([await paste(), await paste(false), await detectProbableURL()]).toEqual([
    undefined,
    undefined,
    false,
  ]);
  expect(toasts).toEqual(['info 剪贴板没有内容哦']);
});

it('detects text copied in another app when the user returns', async () => {
  let changes = 0;
  const subscription = subscribeClipboardChanged(() => changes++);
  const changesAfter = async (text: string) => {
    phone.text = text;
    window.dispatchEvent(new Event('focus'));
    await settled();
    return changes;
  };
  // Subscribing has read '', so the first call finds no difference; 'a' differs once and then
  // equals the remembered text.
  expect([await changesAfter(''), await changesAfter('a'), await changesAfter('a')]).toEqual([
    0, 1, 1,
  ]);
  subscription.remove();
  // 'b' differs from 'a', so an unchanged count shows that the listener is gone.
  expect(await changesAfter('b')).toBe(1);
});

it('clears the clipboard after an extraction only if that is enabled', async () => {
  const textAfter = async (success: boolean, isWanted: boolean) => {
    phone.text = 'https://x';
    setStorage('source-parse-settings', { clearClipboardAfterParseSuccess: isWanted });
    tryClearClipboardAfterSourceParseSuccess(success);
    await settled();
    return phone.text;
  };
  // The first two cases each lack one of the two conditions, so the link stays.
  expect(await textAfter(true, false)).toBe('https://x');
  expect(await textAfter(false, true)).toBe('https://x');
  expect(await textAfter(true, true)).toBe('');
});

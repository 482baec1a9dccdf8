import { AppState } from 'react-native';
import { module } from '@/platform/module';
import type { Subscription } from '@/platform/moduleTypes';
import { showToast } from './overlays';
import { quietly } from './quietly';
import { getStorage } from './storage';

export { ColorPickerDialog } from './ColorPickerDialog';

const system = module('System');

async function write(text: string): Promise<void> {
  if (!system) throw new Error('This phone has no clipboard');
  await system.writeClipboard(text);
}

/** Returns '' when the clipboard cannot be read. */
const read = async (): Promise<string> => (await system?.readClipboard().catch(() => '')) ?? '';

export function copy(text: string, options: { toastText?: string } = {}): void {
  write(text).then(
    () => showToast(options.toastText ?? '复制成功', { type: 'success' }),
    () => showToast('复制失败', { type: 'error' }),
  );
}

export async function paste(showEmptyToast = true): Promise<string | undefined> {
  const text = await read();
  if (!text && showEmptyToast) showToast('剪贴板没有内容哦');
  return text || undefined;
}

/**
 * Calls `listener` when the clipboard changes: by an event while the app is in front, else by
 * comparing on its return.
 */
export function subscribeClipboardChanged(listener: () => void): Subscription {
  let known = read();
  const compare = async () => {
    const before = known;
    known = read();
    const isNew = (await known) !== (await before);
    if (isNew && subscriptions.length) listener();
  };
  const subscriptions = [
    AppState.addEventListener('focus', compare),
    system?.on('clipboard_changed', ({ text }) => {
      known = Promise.resolve(text);
      listener();
    }),
  ];
  return {
    remove() {
      for (const subscription of subscriptions.splice(0)) subscription?.remove();
    },
  };
}

export const detectProbableURL = async (): Promise<boolean> => (await read()) !== '';

/** Always true: Android does not say whether the content is new, so callers have to read it. */
export const hasNewClipboardContent = async (): Promise<boolean> => true;

/**
 * Empties the clipboard after a successful extraction, if the user chose so, so that the link is
 * not offered again.
 */
export function tryClearClipboardAfterSourceParseSuccess(success?: boolean): void {
  const settings = getStorage('source-parse-settings');
  if (success === true && settings?.clearClipboardAfterParseSuccess) quietly(write(''));
}

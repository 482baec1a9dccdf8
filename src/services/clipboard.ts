import { AppState } from 'react-native';
import type { System, SystemEvents } from '@/platform/contracts/System';
import { module } from '@/platform/module';
import type { Subscription } from '@/platform/moduleTypes';
import { showToast } from './overlays';
import { quietly } from './quietly';
import { getStorage } from './storage';

export { ColorPickerDialog } from './ColorPickerDialog';

const system = module<System, SystemEvents>('System');

async function write(text: string): Promise<void> {
  if (!system) throw new Error('This phone has no clipboard');
  await system.writeClipboard(text);
}

/** A clipboard that may not be read counts as empty. */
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

/** The phone tells what is copied while the app shows; the rest is found when the user returns. */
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

/** The phone does not tell what is new; whoever asks has to look. */
export const hasNewClipboardContent = async (): Promise<boolean> => true;

/** So that a link which was taken is not offered again. */
export function tryClearClipboardAfterSourceParseSuccess(success?: boolean): void {
  const settings = getStorage('source-parse-settings');
  if (success === true && settings?.clearClipboardAfterParseSuccess) quietly(write(''));
}

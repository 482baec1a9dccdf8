/*
 * Handles a tap on the floating ball: reads the clipboard, extracts the media behind the link,
 * saves them one by one and reports by toast. `downloadCopiedLink` guards against bad or repeated
 * links and translates errors; `download` does the work and returns the closing text.
 */
import type { QuickFloatDownloadTypes } from '../../../src/platform/contracts/RNQuickFloat.ts';
import { saveFailure } from '../../../src/services/storageFull.ts';
import { validateLink } from '../../../src/services/validators.ts';
import { ask, dismiss } from '../dialogs.ts';
import { callModule } from '../modules.ts';
import { extract } from './extract.ts';
import { save } from './save.ts';

interface Order {
  token: string;
  types: QuickFloatDownloadTypes;
  nameRule: string;
}

export function toast(text: string): void {
  // The new toast replaces the one still showing, and nothing waits for it to end.
  dismiss('toast');
  void ask('toast', { text });
}

/** Texts whose media are being downloaded. */
const underWay = new Set<string>();

async function download(text: string, { token, types, nameRule }: Order): Promise<string> {
  const { caption, media } = await extract(text, token, types);
  if (!media.length) return '链接里没有所选类型的内容';
  const errors: unknown[] = [];
  for (const medium of media) {
    // A failed medium is noted and the others are still saved.
    await save(medium, caption, nameRule).catch((error) => errors.push(error));
  }
  const saved = media.length - errors.length;
  if (!saved) return saveFailure(errors[0], '下载失败，请重试');
  // With 2 failures among 5 media, the text reports 3 saved files and the reason of the last
  // failure.
  const reason = saveFailure(errors.at(-1), `${errors.length} 个失败`);
  return `已保存 ${saved} 个文件到相册${errors.length ? `，${reason}` : ''}`;
}

/**
 * Downloads the media behind the copied link and shows the result in a toast. Rejects only if the
 * login has expired.
 */
export async function downloadCopiedLink(order: Order): Promise<void> {
  const text = String(await callModule('System', 'readClipboard', [])).trim();
  if (!validateLink(text)) return toast('请先复制作品链接，再点悬浮球');
  if (underWay.has(text)) return toast('这个链接正在下载');
  // No await separates this from the check above, so two quick taps cannot both pass.
  underWay.add(text);
  try {
    toast('正在提取…');
    toast(await download(text, order));
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException;
    // Passed on, since only the caller can deal with an ended login.
    if (code === 'LOGIN') throw error;
    toast(code === 'REFUSED' ? message : '网络异常，请重试');
  } finally {
    // Also runs after an error, so that the same link can be tried again.
    underWay.delete(text);
  }
}

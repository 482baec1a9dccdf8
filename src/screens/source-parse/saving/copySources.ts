import { copy } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import { recordRecentClipboardUrls } from '@/services/storage';

type Texts = (string | undefined)[];

/** Leaves the clipboard unchanged if there is nothing to copy. */
function copyLines(texts: Texts, emptyText: string): string[] {
  const lines = texts.filter((text): text is string => !!text?.trim());
  if (lines.length) copy(lines.join('\n'));
  else showToast(emptyText, { type: 'error' });
  return lines;
}

export interface CopyLinksOptions {
  /**
   * Remembers the links, so that the app doesn't offer them from the clipboard. Defaults to true.
   */
  isRemembered?: boolean;
}

/** Returns whether there was a link to copy. */
export function copyLinks(links: Texts, { isRemembered = true }: CopyLinksOptions = {}): boolean {
  const copied = copyLines(links, '暂无可复制链接');
  // Several links are read back from the clipboard as one text, so remember that too.
  if (isRemembered) recordRecentClipboardUrls([...copied, copied.join('\n')]);
  return copied.length > 0;
}

export const copyCaptions = (captions: Texts): boolean =>
  copyLines(captions, '暂无可复制文案').length > 0;

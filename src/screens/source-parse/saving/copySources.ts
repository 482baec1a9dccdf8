import { copy } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import { recordRecentClipboardUrls } from '@/services/storage';

type Texts = (string | undefined)[];

/** With nothing to copy the clipboard keeps what it holds. */
function copyLines(texts: Texts, emptyText: string): string[] {
  const lines = texts.filter((text): text is string => !!text?.trim());
  if (lines.length) copy(lines.join('\n'));
  else showToast(emptyText, { type: 'error' });
  return lines;
}

export interface CopyLinksOptions {
  /** The app does not offer a link that it copied itself, unless this is false. */
  isRemembered?: boolean;
}

/** Tells whether there was a link to copy. */
export function copyLinks(links: Texts, { isRemembered = true }: CopyLinksOptions = {}): boolean {
  const copied = copyLines(links, '暂无可复制链接');
  // Found on the clipboard again, several links are one text.
  if (isRemembered) recordRecentClipboardUrls([...copied, copied.join('\n')]);
  return copied.length > 0;
}

export const copyCaptions = (captions: Texts): boolean =>
  copyLines(captions, '暂无可复制文案').length > 0;

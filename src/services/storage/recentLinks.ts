/*
 * Keeps a list of distinct links under one storage key, normalising texts both when they are
 * recorded and when they are read.
 */
import { pickFirstValidLinkFromText } from '../validators';
import { caps } from './keys';
import { getStorage, setStorage } from './values';

const key = 'recent-clipboard-urls';

const normalise = (texts: string[]): string[] => [
  ...new Set(texts.map((text) => pickFirstValidLinkFromText(text) ?? text.trim()).filter(Boolean)),
];

/** Links not to offer again, newest first: the app has already offered or itself copied them. */
export function getRecentClipboardUrlList(): string[] {
  const stored = getStorage(key);
  return normalise(Array.isArray(stored) ? stored : []);
}

export function recordRecentClipboardUrls(texts: string | string[]): void {
  const batch = normalise([texts].flat());
  if (!batch.length) return;
  const others = getRecentClipboardUrlList().filter((link) => !batch.includes(link));
  // Later texts of a batch count as newer, hence the reversal: recording [a, b] over a stored [b,
  // c] gives [b, a, c].
  setStorage(key, [...batch.reverse(), ...others].slice(0, caps[key]));
}

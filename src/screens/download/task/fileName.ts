/*
 * Builds a base name from a prefix chosen by the user's rule, the current milliseconds and a mark
 * made from the task's `uid`.
 */
import { getMD5 } from '@/media';
import { fileStamp } from '@/services/formatters';
import { markOf } from '../model/workFolder';
import { DownloadSettingsStore, type NameRule } from '../settings/DownloadSettingsStore';

/** Keeps Chinese characters, letters, digits, "_" and "-". */
export const sanitizeFileName = (text: string): string =>
  text.replace(/[^\u4e00-\u9fff\w-]/g, '') || fileStamp();

const prefixes: Record<NameRule, (title: unknown, filePath: string) => string | Promise<string>> = {
  // The cut to 10 characters comes before the cleaning: `小狗！` becomes `小狗`, and a title with
  // nothing left becomes a time stamp.
  original: (title) => sanitizeFileName(typeof title === 'string' ? title.slice(0, 10) : ''),
  md5: (_, filePath) => getMD5(filePath),
  time: fileStamp,
};

/** Creates a unique base name according to the user's naming rule. */
export async function generateFileName(
  { title, uid }: { title: string; uid: string },
  filePath: string,
): Promise<string> {
  const { nameRule } = DownloadSettingsStore.shared();
  // An unknown rule gives an empty prefix.
  const prefix = Object.hasOwn(prefixes, nameRule) ? await prefixes[nameRule](title, filePath) : '';
  return `${prefix}_${Date.now()}${markOf(uid)}`;
}

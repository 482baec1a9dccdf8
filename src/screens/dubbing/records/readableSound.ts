import {
  checkAndCreateDir,
  exists,
  extensionOf,
  fileNameOfUrl,
  rawToWav,
  unlink,
  withDownloaded,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { CryptoHelper } from '@/services/crypto';
import { logError } from '@/services/logError';
import { single } from '@/services/single';
import type { DubbingTask } from '../model/types';

/** Sample rate of raw samples (PCM), which don't contain it; undefined for any other format. */
export function rawSampleRateOf({ result_url = '', peiyin_config }: DubbingTask) {
  const isRaw = extensionOf(fileNameOfUrl(result_url, '')).toLowerCase() === '.pcm';
  return isRaw ? (peiyin_config?.voice?.quality === 1 ? 48_000 : 24_000) : undefined;
}

const copies = () => `${fileSystem.constants.cacheDir}/raw_dubbings`;
const deleteOldCopies = single(() => unlink(copies()).catch(logError));
const running = new Map<string, Promise<void>>();

async function copy(url: string, rate: number, path: string): Promise<void> {
  await deleteOldCopies();
  if (await exists(path)) return;
  await checkAndCreateDir(copies());
  await withDownloaded(url, (raw) => rawToWav(raw, rate, path));
}

/**
 * URL or path of a result for players and tools. They cannot read raw samples, so those are copied
 * into a WAV file, which is kept until the next start of the app.
 */
export async function readableSoundOf(task: DubbingTask): Promise<string> {
  const { result_url: url = '' } = task;
  const rate = rawSampleRateOf(task);
  if (!rate) return url;
  const path = `${copies()}/${CryptoHelper.md5(url)}.wav`;
  const copying = running.get(url) ?? copy(url, rate, path).finally(() => running.delete(url));
  running.set(url, copying);
  await copying;
  return path;
}

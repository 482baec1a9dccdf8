/*
 * Wraps the native screen recorder: starting throws if the module lacks startRecord, while the
 * other two calls fall back to false or null.
 */
import { module } from '@/platform/module';

const recorder = module('RNScreenRecordToText');

export async function startScreenRecordToText(urlScheme?: string): Promise<void> {
  if (!recorder?.startRecord) throw new Error('仅支持 Android 平台');
  await recorder.startRecord(urlScheme || null);
}

export const isScreenRecordToTextRecording = async (): Promise<boolean> =>
  (await recorder?.isRecording?.()) ?? false;

export async function consumePendingScreenRecordToTextResult() {
  const result = await recorder?.consumePendingResult?.();
  // A path of blanks also gives null, so a returned result has a path.
  const filePath = result?.filePath?.trim();
  return filePath ? { ...result, filePath } : null;
}

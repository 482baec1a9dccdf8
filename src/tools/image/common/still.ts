import {
  decodeStill,
  type ExecuteOptions,
  isCancelled,
  type MediaInput,
  produce,
  type StillOptions,
  stillArguments,
} from '@/media';
import { type ExportFiles, ExportNotice } from '@/tools/common/export/exportJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';

/** Tells which picture of a list to remove. */
export const unreadablePicture = (index: number): string => `无法处理第 ${index + 1} 张图片`;

/** Rejects with a message for the user if the picture is incomplete. */
export async function rejectIncompletePicture(
  input: MediaInput,
  signal: AbortSignal,
): Promise<void> {
  await decodeStill(input, { signal }).catch((error) => {
    throw isCancelled(error) ? error : new ExportNotice(IMAGE.texts.unreadable);
  });
}

/**
 * Exports a single picture. FFmpeg reports no useful progress for it, so the job has to set its
 * own.
 */
export async function produceStill(
  { input, outputPath, signal }: Pick<ExportFiles, 'input' | 'outputPath' | 'signal'>,
  options: StillOptions,
  onProgress?: ExecuteOptions['onProgress'],
): Promise<void> {
  const command = (output: string) => stillArguments(input, output, options);
  try {
    await produce(outputPath, command, { signal, onProgress });
  } catch (error) {
    if (!isCancelled(error)) await rejectIncompletePicture(input, signal);
    throw error;
  }
}

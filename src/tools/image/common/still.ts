import {
  type ExecuteOptions,
  execute,
  isCancelled,
  type MediaInput,
  openStill,
  produce,
  type StillOptions,
  stillArguments,
} from '@/media';
import { type ExportFiles, ExportNotice } from '@/tools/common/export/exportJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';

/** Whether it is the picture itself for which a command has failed. */
const isBroken = (input: MediaInput, signal: AbortSignal): Promise<boolean> =>
  execute([...openStill(input), '-frames:v', '1', '-f', 'null', '-'], { signal }).then(
    () => false,
    (error) => !isCancelled(error),
  );

/** Makes a job's file of its one picture. A picture takes no time, so the job tells its progress itself. */
export async function produceStill(
  { input, outputPath, signal }: Pick<ExportFiles, 'input' | 'outputPath' | 'signal'>,
  options: StillOptions,
  onProgress?: ExecuteOptions['onProgress'],
): Promise<void> {
  const command = (output: string) => stillArguments(input, output, options);
  try {
    await produce(outputPath, command, { signal, onProgress });
  } catch (error) {
    if (isCancelled(error) || !(await isBroken(input, signal))) throw error;
    throw new ExportNotice(IMAGE.texts.unreadable);
  }
}

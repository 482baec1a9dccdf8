import { decodeStill, describeInput, isWhole } from '@/media';
import type { MediaInfo } from './mediaInfo';

async function isIntact({ local_path, type }: MediaInfo): Promise<boolean> {
  const input = await describeInput(local_path);
  if (type !== 'image') return isWhole(input);
  const canDecode = await decodeStill(input).then(
    () => true,
    () => false,
  );
  return canDecode && !input.isIncomplete;
}

/**
 * Returns the message that replaces that of a success if one of these files is incomplete. FFmpeg
 * processes the available part without an error.
 */
export async function damageWarning(sources: MediaInfo[]): Promise<string | undefined> {
  for (const source of sources)
    if (!(await isIntact(source))) return '所选素材已损坏，请检查保存的内容';
  return undefined;
}

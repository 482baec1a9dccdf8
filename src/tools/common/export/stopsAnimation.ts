import { countFrames, extensionOf, isAnimation, type MediaInput } from '@/media';
import type { RunOptions } from '../visit/ToolVisit';
import type { ExportJob } from './exportJob';

/** Whether an export kept only the first frame of an animation. The path may be a folder of pictures. */
export async function stopsAnimation(
  { usesStills }: ExportJob,
  inputs: MediaInput[],
  path: string,
  run: RunOptions,
): Promise<boolean> {
  const animations = inputs.filter(isAnimation);
  if (!animations.length) return false;
  if (!usesStills && extensionOf(path) && (await countFrames(path, run)) !== 1) return false;
  const counts = await Promise.all(animations.map((input) => countFrames(input.path, run)));
  return counts.some((count) => count > 1);
}

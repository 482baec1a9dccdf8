import { countFrames, extensionOf, isAnimation, type MediaInput } from '@/media';
import type { RunOptions } from '../visit/ToolVisit';

/** Whether an export turned an animation into a still picture, or into a folder of them. */
export async function stopsAnimation(
  inputs: MediaInput[],
  path: string,
  run: RunOptions,
): Promise<boolean> {
  const animations = inputs.filter(isAnimation);
  if (!animations.length) return false;
  if (extensionOf(path) && (await countFrames(path, run)) !== 1) return false;
  const counts = await Promise.all(animations.map((input) => countFrames(input.path, run)));
  return counts.some((count) => count > 1);
}

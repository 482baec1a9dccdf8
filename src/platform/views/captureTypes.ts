import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * Writes what a view shows into a file, at the screen's resolution: as JPEG when the path ends so,
 * else as PNG. `quality` is 0 to 1.
 */
export type CaptureView = (
  view: RefObject<View | null>,
  path: string,
  options?: { quality?: number },
) => Promise<void>;

import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * Writes what a view shows into a file: as JPEG when the path ends so, else as PNG. `quality` is 0 to 1.
 * `width` is the file's, in pixels; without it the file has the screen's resolution. `height` follows
 * the view's shape unless it is given too: a view's size is rounded, which shows in a file much larger.
 */
export type CaptureView = (
  view: RefObject<View | null>,
  path: string,
  options?: { quality?: number; width?: number; height?: number },
) => Promise<void>;

import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * Saves a picture of a view, as JPEG or PNG depending on the extension. `quality` runs from 0 to 1.
 * `width` is in pixels; by default, the picture has the screen's resolution. `height` keeps the
 * proportions by default; set it for a large picture, in which the rounding of the view's size
 * would show.
 */
export type CaptureView = (
  view: RefObject<View | null>,
  path: string,
  options?: { quality?: number; width?: number; height?: number },
) => Promise<void>;

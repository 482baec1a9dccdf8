import type { Ref } from 'react';

/**
 * An SVG path in pixels. With `strokeWidth` it is drawn as a line with round ends, otherwise as a
 * filled shape.
 */
export interface MaskPath {
  d: string;
  strokeWidth?: number;
}

export interface MaskLayerHandle {
  /** Returns a Base64 PNG with the paths in white on black. */
  toPng(): Promise<string | undefined>;
}

/** An invisible component that only creates the PNG. */
export interface MaskLayerProps {
  width: number;
  height: number;
  paths: readonly MaskPath[];
  ref: Ref<MaskLayerHandle>;
}

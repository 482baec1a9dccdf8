import type { Ref } from 'react';

/** An SVG path in pixels: a round line of that width, or without a width a filled shape. */
export interface MaskPath {
  d: string;
  strokeWidth?: number;
}

export interface MaskLayerHandle {
  /** The paths in white on black, as the Base64 text of a PNG. */
  toPng(): Promise<string | undefined>;
}

/** Shows nothing; it only makes the picture. */
export interface MaskLayerProps {
  width: number;
  height: number;
  paths: readonly MaskPath[];
  ref: Ref<MaskLayerHandle>;
}

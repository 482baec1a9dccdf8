export interface Size {
  width: number;
  height: number;
}

/** For a view that has no layout yet, or a picture that has not loaded. */
export const noSize: Size = { width: 0, height: 0 };

export const hasSize = ({ width, height }: Size): boolean => width > 0 && height > 0;

/** The largest size that fits on the stage and keeps the picture's aspect ratio. */
export function fitInside(stage: Size, picture: Size): Size {
  if (!hasSize(stage) || !hasSize(picture)) return noSize;
  const ratio = picture.width / picture.height;
  return ratio > stage.width / stage.height
    ? { width: stage.width, height: stage.width / ratio }
    : { width: stage.height * ratio, height: stage.height };
}

/** Video encoders only accept even dimensions. */
export const roundToEven = (value: number): number => Math.round(value / 2) * 2;

/**
 * Frame size with this aspect ratio and `side` pixels on the longer side, rounded to even numbers.
 */
export function withLongerSide(proportions: Size, side: number): Size {
  const { width, height } = fitInside({ width: side, height: side }, proportions);
  return { width: roundToEven(width), height: roundToEven(height) };
}

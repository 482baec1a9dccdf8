export interface Size {
  width: number;
  height: number;
}

/** Of a stage that is not laid out yet, or of a picture that has not loaded. */
export const noSize: Size = { width: 0, height: 0 };

export const hasSize = ({ width, height }: Size): boolean => width > 0 && height > 0;

/** The largest size on the stage that keeps the picture's proportions. */
export function fitInside(stage: Size, picture: Size): Size {
  if (!hasSize(stage) || !hasSize(picture)) return noSize;
  const ratio = picture.width / picture.height;
  return ratio > stage.width / stage.height
    ? { width: stage.width, height: stage.width / ratio }
    : { width: stage.height * ratio, height: stage.height };
}

/** Video encoders take even sizes only. */
export const roundToEven = (value: number): number => Math.round(value / 2) * 2;

/** A video's frame in these proportions, with so many pixels on its longer side. */
export function withLongerSide(proportions: Size, side: number): Size {
  const { width, height } = fitInside({ width: side, height: side }, proportions);
  return { width: roundToEven(width), height: roundToEven(height) };
}

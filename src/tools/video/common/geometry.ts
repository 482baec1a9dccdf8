export interface Size {
  width: number;
  height: number;
}

/** Of a stage that is not laid out yet, or of a video that has not loaded. */
export const noSize: Size = { width: 0, height: 0 };

export const hasSize = ({ width, height }: Size): boolean => width > 0 && height > 0;

export const clamp = (value: number, low: number, high: number): number =>
  Math.max(low, Math.min(high, value));

/** The largest size on the stage that keeps the video's proportions. */
export function fitVideo(stage: Size, video: Size): Size {
  if (!hasSize(stage) || !hasSize(video)) return noSize;
  const ratio = video.width / video.height;
  return ratio > stage.width / stage.height
    ? { width: stage.width, height: stage.width / ratio }
    : { width: stage.height * ratio, height: stage.height };
}

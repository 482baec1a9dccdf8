import type { Size } from '@/tools/common/geometry';

interface Clip {
  /** Displayed size of the file. */
  picture?: Size;
  /** In degrees, as set by the user. */
  rotation?: number;
}

/**
 * Frame size for joined clips. The usual one is turned if all clips lie the other way, because most
 * of it would stay black.
 */
export function joinedFrame(
  clips: Clip[],
  { width, height }: Size = { width: 720, height: 1280 },
): { outputWidth: number; outputHeight: number } {
  const isTurned = clips.every(({ picture, rotation = 0 }) => {
    const excess = picture ? picture.width - picture.height : 0;
    return (rotation % 180 ? -excess : excess) * (width - height) < 0;
  });
  return isTurned
    ? { outputWidth: height, outputHeight: width }
    : { outputWidth: width, outputHeight: height };
}

import type { Size } from '@/tools/common/geometry';

interface Clip {
  /** Displayed size of the file. */
  picture?: Size;
  /** In degrees, as set by the user. */
  rotation?: number;
}

/** 1 for a wide clip, -1 for an upright one, and 0 for one that is square or nearly so. */
function directionOf({ picture, rotation = 0 }: Clip): number {
  if (!picture) return 0;
  const excess = picture.width / picture.height - 1;
  if (Math.abs(excess) < 0.05) return 0;
  return Math.sign(rotation % 180 ? -excess : excess);
}

/**
 * Frame size for joined clips. The usual one is turned if clips lie the other way and none lies like
 * it, because most of it would stay black. Square clips fit into both alike.
 */
export function joinedFrame(
  clips: Clip[],
  { width, height }: Size = { width: 720, height: 1280 },
): { outputWidth: number; outputHeight: number } {
  const usual = Math.sign(width - height);
  const directions = clips.map(directionOf);
  return directions.includes(-usual) && !directions.includes(usual)
    ? { outputWidth: height, outputHeight: width }
    : { outputWidth: width, outputHeight: height };
}

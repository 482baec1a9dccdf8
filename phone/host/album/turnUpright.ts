import { readFileSync, writeFileSync } from 'node:fs';

/** Offset of the rotation matrix in a track header, counted from the type "tkhd". */
const MATRIX_OFFSET = 44;
/** A quarter turn counter-clockwise, as fixed-point numbers. */
const QUARTER_TURN = [0, -0x10000, 0, 0x10000, 0, 0, 0, 0, 0x40000000];

/**
 * Marks a video as recorded in portrait: its frames are stored sideways, with a matrix that makes
 * players rotate them. Written by hand, because FFmpeg's option for this differs by version.
 */
export function turnUpright(path: string): string {
  const file = readFileSync(path);
  const matrix = file.indexOf('tkhd') + MATRIX_OFFSET;
  for (const [index, value] of QUARTER_TURN.entries()) file.writeInt32BE(value, matrix + 4 * index);
  writeFileSync(path, file);
  return path;
}

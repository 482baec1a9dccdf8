import { readFileSync, writeFileSync } from 'node:fs';

/** Where a track header keeps its matrix, counted from the header's name. */
const MATRIX_OFFSET = 44;
/** A quarter turn counter-clockwise, as fixed-point numbers. */
const QUARTER_TURN = [0, -0x10000, 0, 0x10000, 0, 0, 0, 0, 0x40000000];

/**
 * Marks the picture of an MP4 or MOV file as recorded with the phone held upright: stored lying, with a
 * matrix that tells players to turn it. Each version of FFmpeg has another option for this.
 */
export function turnUpright(path: string): string {
  const file = readFileSync(path);
  const matrix = file.indexOf('tkhd') + MATRIX_OFFSET;
  for (const [index, value] of QUARTER_TURN.entries()) file.writeInt32BE(value, matrix + 4 * index);
  writeFileSync(path, file);
  return path;
}

/** Turns a picture to the right by a quarter; numbers with 16 bits behind the point, the last with 30. */
const QUARTER_TURN = [0, 1 << 16, 0, -1 << 16, 0, 0, 0, 0, 1 << 30];
/** Where a track's header has it, behind the header's name. */
const MATRIX_AT = 4 + 40;

/**
 * Marks an MP4's first track as recorded with the phone held upright: players turn it. Written here, since each
 * version of FFmpeg takes another option for it.
 */
export function markHeldUpright(movie: Buffer): void {
  const at = movie.indexOf('tkhd') + MATRIX_AT;
  for (const [i, value] of QUARTER_TURN.entries()) movie.writeInt32BE(value, at + 4 * i);
}

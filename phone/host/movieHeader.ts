import { open } from 'node:fs/promises';
import { boxesIn, boxesOfFile } from './boxes.ts';

export interface MovieHeader {
  /** As displayed, with the file's rotation applied. */
  width: number;
  height: number;
  /** Seconds. */
  duration: number;
  /** Whether an SDR video declares its colours; undefined for one that may be HDR. */
  hasColorTags?: boolean;
}

/** Movies with a longer index are left to ffprobe. */
const LONGEST_INDEX = 16 << 20;
/** Values of the "colr" box. */
const SDR_TRANSFERS = [1, 4, 5, 6, 13];
const UNSPECIFIED = 2;
/** The highest AVC profile with 8 bits, which are too few for HDR. */
const HIGH_PROFILE = 100;

export function inside(bytes: Buffer, ...path: string[]): Buffer {
  let found = bytes;
  for (const name of path) {
    found = boxesIn(found).find(([type]) => type === name)?.[1] ?? Buffer.alloc(0);
  }
  return found;
}

export async function readIndex(path: string, longest = LONGEST_INDEX): Promise<Buffer | null> {
  const file = await open(path);
  try {
    const { size } = await file.stat();
    for await (const { type, at, length } of boxesOfFile(file, size)) {
      if (type !== 'moov') continue;
      if (length > longest || at + length > size) return null;
      return (await file.read(Buffer.alloc(length - 8), 0, length - 8, at + 8)).buffer;
    }
    return null;
  } finally {
    await file.close();
  }
}

export function durationOf(header: Buffer): number {
  if (header[0] === 0) return header.readUInt32BE(16) / header.readUInt32BE(12);
  return Number(header.readBigUInt64BE(24)) / header.readUInt32BE(20);
}

/** Whether the track's matrix rotates it by 90° to either side. */
function isTurned(trackHeader: Buffer): boolean {
  const matrix = trackHeader[0] === 0 ? 40 : 52;
  return trackHeader.readInt32BE(matrix) === 0 && trackHeader.readInt32BE(matrix + 4) !== 0;
}

/** Reads `hasColorTags` from the boxes of a track's format. */
function readColors(format: Buffer): boolean | undefined {
  const colors = inside(format, 'colr');
  const isDeclared = /^ncl[cx]/.test(colors.toString('latin1', 0, 4));
  const [transfer, matrix] = isDeclared
    ? [colors.readUInt16BE(6), colors.readUInt16BE(8)]
    : [UNSPECIFIED, UNSPECIFIED];
  const profile = inside(format, 'avcC')[1] ?? Number.POSITIVE_INFINITY;
  const isSdr = SDR_TRANSFERS.includes(transfer) || profile <= HIGH_PROFILE;
  return isSdr ? matrix !== UNSPECIFIED : undefined;
}

/**
 * Reads the header of an MP4 or MOV, which takes a hundredth of the time that starting ffprobe
 * does. Returns null for other files, and for those that only ffprobe understands.
 */
export async function readMovieHeader(path: string): Promise<MovieHeader | null> {
  const index = await readIndex(path);
  const track = boxesIn(index ?? Buffer.alloc(0)).find(
    ([type, content]) =>
      type === 'trak' && inside(content, 'mdia', 'hdlr').toString('latin1', 8, 12) === 'vide',
  )?.[1];
  // The header of a movie in fragments does not know their duration.
  if (!index || !track || inside(index, 'mvex').length) return null;
  try {
    const duration = durationOf(inside(index, 'mvhd'));
    // The description of the samples starts with their number, and is itself a box.
    const samples = inside(track, 'mdia', 'minf', 'stbl', 'stsd').subarray(8);
    const sample = boxesIn(samples)[0]![1];
    const [across, down] = [sample.readUInt16BE(24), sample.readUInt16BE(26)];
    if (!(duration > 0) || !across || !down) return null;
    const [width, height] = isTurned(inside(track, 'tkhd')) ? [down, across] : [across, down];
    const hasColorTags = readColors(sample.subarray(78));
    return { width, height, duration, hasColorTags };
  } catch {
    // A box is too short.
    return null;
  }
}

import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { boxesIn } from '../boxes.ts';
import { durationOf, inside, readIndex } from '../movieHeader.ts';
import { ffmpeg } from './programs.ts';

/** FFmpeg's other decoders, by the name of the format in a 3GP. */
const decoders: Record<string, string> = { samr: 'libopencore_amrnb', sawb: 'libopencore_amrwb' };

/** Seconds; a frame of AMR always lasts 0.02. */
const LONGEST_FRAME = 0.03;

/** Bytes: enough for an hour from an old phone. Reading a longer index would delay each run. */
const LONGEST_INDEX = 1 << 21;

let installed: Promise<{ stdout: string }> | undefined;

async function isInstalled(decoder: string): Promise<boolean> {
  installed ??= promisify(execFile)(ffmpeg, ['-hide_banner', '-decoders']);
  return (await installed).stdout.includes(` ${decoder} `);
}

/** The decoder for a track whose packets hold several frames of AMR; undefined for any other. */
function decoderOf(track: Buffer): string | undefined {
  const samples = inside(track, 'mdia', 'minf', 'stbl');
  const decoder = decoders[inside(samples, 'stsd').toString('latin1', 12, 16)];
  if (!decoder) return undefined;
  const packets = inside(samples, 'stsz').readUInt32BE(8);
  return durationOf(inside(track, 'mdia', 'mdhd')) / packets > LONGEST_FRAME ? decoder : undefined;
}

/**
 * Input options for a 3GP from an old phone, which wrote ten or so frames of AMR into each packet:
 * FFmpeg 5 would only decode the first of them. None for any other input.
 */
export async function amrDecoding(input: string): Promise<string[]> {
  try {
    const index = (await readIndex(input, LONGEST_INDEX)) ?? Buffer.alloc(0);
    const tracks = boxesIn(index).filter(([type]) => type === 'trak');
    for (const [place, [, track]] of tracks.entries()) {
      const decoder = decoderOf(track);
      if (decoder && (await isInstalled(decoder))) return [`-c:${place}`, decoder];
    }
  } catch {
    // Not a file, or a box is too short.
  }
  return [];
}

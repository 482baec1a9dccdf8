import { once } from 'node:events';
import { createReadStream } from 'node:fs';
import { buffer } from 'node:stream/consumers';
import { startChild } from '../children.ts';
import { pngOrientation, turns } from '../exif/orientation.ts';
import { ffmpeg } from './programs.ts';
import { scratchFile } from './scratch.ts';

/** The browser shows a PNG turned as its EXIF tag asks. FFmpeg does so for a JPEG only: it gets a turned copy. */
export async function upright(file: string, scratch: string): Promise<string> {
  const start = await buffer(createReadStream(file, { end: 0xffff })).catch(() => null);
  const turn = start && turns[pngOrientation(start)];
  if (!turn) return file;
  const copy = scratchFile(scratch, '.png');
  const args = [
    ...['-noautorotate', '-protocol_whitelist', 'file', '-f', 'png_pipe', '-i', file],
    ...['-vf', turn, '-frames:v', '1', '-compression_level', '1', copy],
  ];
  const [code] = await once(startChild(ffmpeg, args, { stdio: 'ignore' }), 'close');
  return code === 0 ? copy : file;
}

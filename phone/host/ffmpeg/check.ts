import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { chineseFont } from '../../../scripts/font.mjs';
import { ffmpeg, ffprobe, missing } from './programs.ts';

const run = promisify(execFile);
const needed = ['xfade', 'drawtext', 'libx264', 'libmp3lame'];
const useful = ['libx265', 'libwebp', 'libopencore_amrnb'];

async function look(): Promise<string | undefined> {
  const lists = ['-filters', '-encoders'].map((list) => run(ffmpeg, ['-hide_banner', list]));
  const found = await Promise.all([...lists, run(ffprobe, ['-version'])]).catch(() => null);
  if (!found) return missing;
  const words = new Set(found.flatMap(({ stdout }) => stdout.split(/\s+/)));
  const lacks = (names: string[]) => names.filter((name) => !words.has(name)).join(', ');
  if (lacks(needed)) return `This FFmpeg lacks ${lacks(needed)}, without which many tools fail.`;
  if (!chineseFont()) {
    return 'No font has Chinese characters, so videos get empty boxes for text. Install Noto Sans CJK and start again.';
  }
  if (lacks(useful)) return `This FFmpeg lacks ${lacks(useful)}: some formats cannot be exported.`;
}

let last: Promise<string | undefined> | undefined;

/**
 * Returns what this machine lacks for the media tools, as a text for the user; undefined if
 * nothing.
 */
export async function mediaFault(): Promise<string | undefined> {
  last ??= look();
  const fault = await last;
  // Do not cache a fault: the user may install what is missing.
  if (fault) last = undefined;
  return fault;
}

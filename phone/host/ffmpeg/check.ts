import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { ffmpeg, missing } from './programs.ts';

const run = promisify(execFile);
const needed = ['xfade', 'drawtext', 'libx264', 'libmp3lame'];
const useful = ['libx265', 'libwebp', 'libopencore_amrnb'];

/** Tells once what this machine's FFmpeg lacks, rather than letting each tool fail by itself. */
export async function checkFFmpeg(): Promise<void> {
  const lists = ['-filters', '-encoders'].map((list) => run(ffmpeg, ['-hide_banner', list]));
  const found = await Promise.all(lists).catch(() => null);
  if (!found) return console.warn(missing);
  const words = new Set(found.flatMap(({ stdout }) => stdout.split(/\s+/)));
  const lacks = (names: string[]) => names.filter((name) => !words.has(name)).join('、');
  if (lacks(needed)) console.warn(`这个 FFmpeg 缺少 ${lacks(needed)}，音视频工具无法正常工作。`);
  else if (lacks(useful)) console.warn(`这个 FFmpeg 缺少 ${lacks(useful)}，个别格式无法导出。`);
}

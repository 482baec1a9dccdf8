import { type ChildProcess, execFile } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, renameSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { address } from '../host/address.ts';
import { folder } from '../host/folder.ts';
import { font, recipe } from './recipes.ts';

const ffmpeg = process.env.FFMPEG_PATH ?? 'ffmpeg';
const making = new Map<string, Promise<string>>();
const running = new Set<ChildProcess>();
process.on('exit', () => {
  for (const child of running) child.kill('SIGKILL');
});

export const mediaAddress = (name: string) => `${address}/media/${name}`;

/** The path of a sample file or playlist folder, made when it is wanted for the first time. Null for unknown names. */
export async function mediaFile(name: string): Promise<string | null> {
  // All are made anew once there is a font.
  const path = join(folder(font ? 'media/titled' : 'media/untitled'), name);
  if (!recipe(name)) return null;
  if (existsSync(path)) return path;
  if (!making.has(name)) {
    const made = make(name, path).finally(() => making.delete(name));
    making.set(name, made);
  }
  return making.get(name)!;
}

/** 0 when it cannot be made: without FFmpeg there are no media, but all else works. */
export async function sizeOf(name: string): Promise<number> {
  const path = await mediaFile(name).catch(() => null);
  if (!path) return 0;
  const parts = name.endsWith('.hls') ? readdirSync(path).map((part) => join(path, part)) : [path];
  return parts.reduce((sum, part) => sum + statSync(part).size, 0);
}

export const runFFmpeg = (args: string[], input?: Uint8Array) =>
  new Promise<void>((resolve, reject) => {
    const child = execFile(ffmpeg, args, (error) => {
      running.delete(child);
      if (error) reject(error);
      else resolve();
    });
    running.add(child);
    // An FFmpeg that ends before it has read its input tells why by its exit.
    child.stdin?.on('error', () => {}).end(input);
  });

async function make(name: string, path: string): Promise<string> {
  const unfinished = join(folder('media/unfinished'), name);
  const isList = name.endsWith('.hls');
  if (isList) mkdirSync(unfinished, { recursive: true });
  const output = isList ? join(unfinished, 'index.m3u8') : unfinished;
  const attempt = (titled: boolean) => {
    const { args, input } = recipe(name, titled)!;
    return runFFmpeg(['-v', 'error', '-y', ...args, output], input?.());
  };
  // Some builds of FFmpeg cannot draw text.
  await attempt(!!font).catch(() => attempt(false));
  renameSync(unfinished, path);
  return path;
}

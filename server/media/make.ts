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

/**
 * Returns the path of a sample file or playlist folder, and creates it on first use. Returns null
 * for unknown names.
 */
export async function mediaFile(name: string): Promise<string | null> {
  // Separate folders, so that all samples are created again after a font has been installed.
  const path = join(folder(font ? 'media/titled' : 'media/untitled'), name);
  if (!recipe(name)) return null;
  if (existsSync(path)) return path;
  if (!making.has(name)) {
    const made = make(name, path).finally(() => making.delete(name));
    making.set(name, made);
  }
  return making.get(name)!;
}

/** Resolves when no file is being created any more. */
export const allMediaCreated = (): Promise<unknown> => Promise.allSettled(making.values());

/**
 * Returns 0 if the file cannot be created. Without FFmpeg there are no media, but everything else
 * works.
 */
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
    // FFmpeg may exit before it has read its input. Its exit code then tells the reason.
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
  // Some FFmpeg builds cannot draw text.
  await attempt(!!font).catch(() => attempt(false));
  renameSync(unfinished, path);
  return path;
}

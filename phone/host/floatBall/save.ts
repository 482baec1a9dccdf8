import { randomUUID } from 'node:crypto';
import { mkdtemp, rename, rm } from 'node:fs/promises';
import { extname, join } from 'node:path';
import dayjs from 'dayjs';
import { kindOf } from '../album/describe.ts';
import { transfer } from '../download/transfer.ts';
import { fail } from '../fail.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { folders } from '../folder.ts';
import { md5Of } from '../md5Of.ts';
import { isPlaylist } from '../media/playlist.ts';
import { callModule } from '../modules.ts';
import type { Medium } from './extract.ts';

const PATIENCE_MS = 30 * 60_000;

/** Joins a playlist's segments, or a video and its separate sound, into one file. */
async function remux({ url, soundUrl, headers }: Medium, file: string): Promise<void> {
  const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`);
  const inputs = (soundUrl ? [url, soundUrl] : [url]).flatMap((input) => [
    ...(lines.length ? ['-headers', lines.join('')] : []),
    ...['-i', input],
  ]);
  const { returnCode, output } = await runFFmpeg(randomUUID(), [...inputs, '-c', 'copy', file]);
  // FFmpeg skips segments that it cannot load and still reports success.
  if (returnCode !== 0 || /Failed to open segment/.test(output)) throw fail('REMUX', output);
}

async function nameOf(file: string, caption: string, rule: string): Promise<string> {
  if (rule === 'md5') return md5Of(file);
  const words = caption.slice(0, 10).replace(/[^\u4e00-\u9fff\w-]/g, '');
  return (rule === 'original' && words) || dayjs().format('YYYYMMDDHHmmss');
}

/** Saves a medium to the album, named like the app's own downloads. */
export async function save(medium: Medium, caption: string, nameRule: string): Promise<void> {
  const { type, url, headers } = medium;
  const needsRemux = isPlaylist(url) || !!medium.soundUrl;
  const { pathname } = new URL(url);
  const usual = type === 'video' ? '.mp4' : '.jpg';
  const extension = !needsRemux && kindOf(pathname) === type ? extname(pathname) : usual;
  const folder = await mkdtemp(join(folders.cacheDir, 'float-ball-'));
  try {
    const file = join(folder, `download${extension}`);
    if (needsRemux) await remux(medium, file);
    else await transfer({ url, file, headers, signal: AbortSignal.timeout(PATIENCE_MS) });
    const named = join(
      folder,
      `${await nameOf(file, caption, nameRule)}_${Date.now()}${extension}`,
    );
    await rename(file, named);
    await callModule('PhotoAlbum', 'save', [named, { album: 'Camera', type }]);
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}

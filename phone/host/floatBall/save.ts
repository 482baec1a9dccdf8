/*
 * Downloads one medium into a temporary folder, gives it its final name and hands it to the album.
 * Plain files are transferred as they are; playlists go through the checked stream, section by
 * section, and a separate sound track is merged into the picture. All intermediate files take
 * their names from the target file, so they lie in the same folder and disappear with it, also
 * after a failure.
 */
import { mkdtemp, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { basename, extname, join } from 'node:path';
import dayjs from 'dayjs';
import { headersFor } from '../../../src/services/downloadHeaders.ts';
import { kindOf } from '../album/describe.ts';
import { transfer } from '../download/transfer.ts';
import { extensionOf } from '../exif/strip.ts';
import { fail } from '../fail.ts';
import { probe } from '../ffmpeg/probe.ts';
import { folders } from '../folder.ts';
import { md5Of } from '../md5Of.ts';
import { isPlaylist } from '../media/playlist.ts';
import { callModule } from '../modules.ts';
import { withCheckedStream } from './checkedStream.ts';
import type { Medium } from './extract.ts';
import { run, writeMp4 } from './writeMp4.ts';

/**
 * Limits all transfers of one file or stream together, not each request.
 */
const PATIENCE_MS = 30 * 60_000;

/** Joins the sections of a stream, whose sound may have different formats. */
async function joinSections(addresses: string[], file: string): Promise<void> {
  // A single section needs no joining, so its sound is converted only if phones cannot play it.
  if (addresses.length === 1) return writeMp4(file, { picture: addresses[0]! });
  const parts: string[] = [];
  const codecs = new Set<string>();
  for (const [at, address] of addresses.entries()) {
    const part = `${file}.part${at}.mp4`;
    await writeMp4(part, { picture: address, convertsSound: true });
    const found = (await probe(part))?.streams ?? [];
    // Gives a text such as "h264,aac" for each part; a part with "hevc,aac" would make a second
    // entry.
    codecs.add(found.map(({ codec_name }) => codec_name).join());
    parts.push(part);
  }
  // The parts are joined without encoding, which needs the same codecs in the same order.
  if (codecs.size > 1) throw fail('REMUX', 'The sections have different formats');
  const list = `${file}.txt`;
  // FFmpeg looks up relative names beside the list, and by default its concat format refuses
  // absolute paths.
  await writeFile(list, parts.map((part) => `file '${basename(part)}'\n`).join(''));
  await run(['-f', 'concat', '-i', list, '-c', 'copy', file]);
}

async function fetchFile(url: string, headers: Medium['headers'], file: string): Promise<void> {
  const signal = AbortSignal.timeout(PATIENCE_MS);
  if (!isPlaylist(url)) await transfer({ url, file, headers, signal });
  else {
    // The server stops when the callback settles, so the joining has to be finished within it.
    await withCheckedStream({ url, headers, signal, prefix: file }, (addresses) =>
      joinSections(addresses, file),
    );
  }
}

async function fetchWithSound({ url, headers }: Medium, soundUrl: string, file: string) {
  const [picture, sound] = [`${file}.picture.mp4`, `${file}.sound.mp4`];
  await Promise.all([
    fetchFile(url, headers, picture),
    fetchFile(soundUrl, headersFor(soundUrl, url, headers), sound),
  ]);
  await writeMp4(file, { picture, sound });
}

/** The URL of a picture may have no extension, or still that of the original. */
async function extensionFor(file: string, type: Medium['type']): Promise<string> {
  if (type === 'video') return extname(file);
  return readFile(file)
    .then(extensionOf)
    .catch(() => extname(file));
}

/**
 * Strips the first ten characters of the caption down to Chinese characters, letters, digits, "_"
 * and "-": "你好, world!" becomes "你好world". If nothing remains, or with an unknown rule, the
 * current time is the name.
 */
async function nameOf(file: string, caption: string, rule: string): Promise<string> {
  if (rule === 'md5') return md5Of(file);
  const words = caption.slice(0, 10).replace(/[^\u4e00-\u9fff\w-]/g, '');
  return (rule === 'original' && words) || dayjs().format('YYYYMMDDHHmmss');
}

/** Saves a medium to the album, named like the app's own downloads. */
export async function save(medium: Medium, caption: string, nameRule: string): Promise<void> {
  const { type, url, headers, soundUrl } = medium;
  const needsRemux = isPlaylist(url) || !!soundUrl;
  const { pathname } = new URL(url);
  const usual = type === 'video' ? '.mp4' : '.jpg';
  // The URL's extension is kept only if it fits the type and the file is stored unchanged; a
  // remuxed file is MP4 in any case.
  const extension = !needsRemux && kindOf(pathname) === type ? extname(pathname) : usual;
  const folder = await mkdtemp(join(folders.cacheDir, 'float-ball-'));
  try {
    const file = join(folder, `download${extension}`);
    if (soundUrl) await fetchWithSound(medium, soundUrl, file);
    else await fetchFile(url, headers, file);
    // The media of a post share one caption, so the time in milliseconds tells their names apart.
    const name = `${await nameOf(file, caption, nameRule)}_${Date.now()}`;
    const named = join(folder, name + (await extensionFor(file, type)));
    await rename(file, named);
    // Has to be awaited, as the folder with the file is deleted right after.
    await callModule('PhotoAlbum', 'save', [named, { album: 'Camera', type }]);
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}

/*
 * Downloads headerless PCM sound, puts a WAV header in front and returns the path of the stored
 * file. The file is named after a hash of the URL, so a repeated request is answered from disk
 * without a download, even if the remote content has changed.
 */
import { createHash } from 'node:crypto';
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { exists } from '../exists.ts';
import { fail } from '../fail.ts';
import { systemDir } from '../folder.ts';
import { fetchOutside } from '../outside.ts';
import { writeWhole } from '../writeWhole.ts';

const USUAL_RATE = 24000;

export const isRawSound = (url: string): boolean => /\.pcm$/i.test(new URL(url).pathname);

/** For 16-bit mono. */
function wavHeader(length: number, rate: number): Buffer {
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  // This size leaves out the first 8 bytes of the file: 44 - 8 = 36, plus the samples.
  header.writeUInt32LE(36 + length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  // Bytes per second: a mono sample takes 2 bytes, so 24000 Hz gives 48000.
  header.writeUInt32LE(rate * 2, 28);
  header.writeUInt16LE(2, 32);
  header.writeUInt16LE(16, 34);
  header.write('data', 36);
  header.writeUInt32LE(length, 40);
  return header;
}

/**
 * Wraps raw PCM samples in a WAV file, because no player accepts them bare. The sample rate is only
 * known if the name has it, as in "speech_48000hz.pcm".
 */
export async function wavOf(url: string): Promise<string> {
  const folder = join(systemDir, 'playable');
  const path = join(folder, `${createHash('md5').update(url).digest('hex')}.wav`);
  if (await exists(path)) return path;
  const answer = await fetchOutside(url);
  // Throwing before anything is written keeps an error page from being stored as sound.
  if (!answer.ok) throw fail('ENOENT', `Nothing at ${url}`);
  const samples = Buffer.from(await answer.arrayBuffer());
  const rate = Number(/(\d{4,6})hz\.pcm/i.exec(url)?.[1] ?? USUAL_RATE);
  await mkdir(folder, { recursive: true });
  await writeWhole(path, (beside) => writeFile(beside, [wavHeader(samples.length, rate), samples]));
  return path;
}

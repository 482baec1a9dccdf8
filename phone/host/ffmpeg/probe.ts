import type { MediaInformation } from '../../../src/platform/contracts/FFmpeg.ts';
import { READING_ON, withKnownDurations } from '../../../src/platform/mediaStreams.ts';
import { startChild } from '../children.ts';
import { fail } from '../fail.ts';
import { ffprobe } from './programs.ts';
import { withScratch } from './scratch.ts';
import { sourceOf } from './source.ts';

/** Timeout in milliseconds, for servers that do not respond. */
const patience = 20_000;

/**
 * Keeps only the names of an MP3's private tags: their binary data can take megabytes, and no one
 * reads them.
 */
const emptyPrivateTags = (name: string, value: unknown) =>
  name.startsWith('id3v2_priv.') ? '' : value;

/** Returns ffprobe's data on a file or URL; null if it is not media. */
export const probe = (source: string, readsOn = false): Promise<MediaInformation | null> =>
  withScratch(async (scratch) =>
    probeInput([...(readsOn ? READING_ON : []), ...(await sourceOf(source, scratch))], scratch),
  );

/** Like `probe`, for an input whose arguments have already been checked. */
export async function probeInput(
  input: string[],
  scratch: string,
): Promise<MediaInformation | null> {
  const text = await new Promise<string>((resolve, reject) => {
    const child = startChild(
      ffprobe,
      ['-v', 'error', '-of', 'json', '-show_format', '-show_streams', ...input],
      { cwd: scratch, stdio: ['ignore', 'pipe', 'ignore'], windowsHide: true },
    );
    const timer = setTimeout(() => child.kill('SIGKILL'), patience);
    let output = '';
    child.stdout!.setEncoding('utf8').on('data', (data) => {
      output += data;
    });
    child.on('error', (error) => reject(fail('NO_FFPROBE', '没有找到 ffprobe', error)));
    child.on('close', (code) => {
      clearTimeout(timer);
      resolve(code === 0 ? output : '');
    });
  });
  const found = text ? (JSON.parse(text, emptyPrivateTags) as Partial<MediaInformation>) : {};
  return found.format && found.streams?.length
    ? withKnownDurations({ ...found, format: found.format, streams: found.streams })
    : null;
}

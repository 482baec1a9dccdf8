import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { placeOf } from '../placeOf';
import { ffmpeg } from '../runner';

/** Of the tag that MP3 files begin with, whose cover may be large. */
const TAG_HEADER = 10;
const FIRST_FRAME = 4096;

async function hasIndex(path: string): Promise<boolean> {
  const header = Uint8Array.from(await fileSystem.readHead(path, TAG_HEADER));
  // Its size is written in seven bits a byte.
  const size = header.subarray(6).reduce((sum, byte) => sum * 0x80 + byte, 0);
  const start = placeOf('ID3', header) === 0 ? TAG_HEADER + size : 0;
  const head = Uint8Array.from(await fileSystem.readHead(path, start + FIRST_FRAME));
  return ['Xing', 'Info', 'VBRI'].some((name) => placeOf(name, head.subarray(start)) >= 0);
}

/** Without an index FFmpeg and players guess the length by the first bytes, and may be several times off. */
async function isGuessed(path: string, { format, streams }: MediaInformation): Promise<boolean> {
  if (!/^(mp3|aac|amr)$/.test(format.format_name ?? '')) return false;
  // Only an index tells how much silence the encoder has put in front.
  if (Number(streams[0]?.start_time) > 0) return false;
  return format.format_name !== 'mp3' || !(await hasIndex(path).catch(() => true));
}

/** By reading the file through. */
async function measure(path: string): Promise<number> {
  let length = 0;
  await ffmpeg.run(
    ['-i', path, '-map', '0:V:0?', '-map', '0:a:0?', '-c', 'copy', '-f', 'null', '-'],
    {
      background: true,
      onStatistics({ time }) {
        length = time / 1000;
      },
    },
  );
  return length;
}

/** Seconds; 0 when nothing tells. What was recorded as a stream, as browsers do, states no length. */
export async function lengthOf(path: string, found: MediaInformation): Promise<number> {
  const stated = Number(found.format.duration) || 0;
  const isStill = /image2|_pipe/.test(found.format.format_name ?? '');
  // A source on the web may have no end.
  if (isStill || !path.startsWith('/')) return stated;
  if (stated && !(await isGuessed(path, found))) return stated;
  return (await measure(path)) || stated;
}

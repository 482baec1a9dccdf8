import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { measureLength } from '@/platform/measureLength';
import { isCover } from '@/platform/mediaStreams';
import { placeOf } from '../placeOf';

/** Length of the ID3 header that MP3 files start with; the tag itself may contain a large cover. */
const TAG_HEADER = 10;
const FIRST_FRAME = 4096;

async function hasIndex(path: string): Promise<boolean> {
  const header = Uint8Array.from(await fileSystem.readHead(path, TAG_HEADER));
  // ID3 sizes have seven bits per byte.
  const size = header.subarray(6).reduce((sum, byte) => sum * 0x80 + byte, 0);
  const start = placeOf('ID3', header) === 0 ? TAG_HEADER + size : 0;
  const head = Uint8Array.from(await fileSystem.readHead(path, start + FIRST_FRAME));
  return ['Xing', 'Info', 'VBRI'].some((name) => placeOf(name, head.subarray(start)) >= 0);
}

/**
 * Whether the duration is only estimated: without an index, FFmpeg and players use the first bytes,
 * and may be wrong by a factor.
 */
export async function isGuessed(
  path: string,
  { format, streams }: MediaInformation,
): Promise<boolean> {
  if (!/^(mp3|aac|amr)$/.test(format.format_name ?? '')) return false;
  // A start time above 0 (the encoder's silence) is only known from an index.
  if (Number(streams[0]?.start_time) > 0) return false;
  return format.format_name !== 'mp3' || !(await hasIndex(path).catch(() => true));
}

/** Returns whether a sound ends before its stated duration, as after an interrupted transfer. */
async function isCutOff(path: string, found: MediaInformation): Promise<boolean> {
  const { format, streams } = found;
  if (streams.some((stream) => stream.codec_type === 'video' && !isCover(stream))) return false;
  // Of these formats, only FLAC doesn't state its bitrate.
  if (format.format_name === 'flac')
    return !(await measureLength(path, found, Number(format.duration) * 0.95));
  return streams.some(({ bit_rate }) => Number(bit_rate) > Number(format.bit_rate) * 1.02);
}

/**
 * Duration in seconds; 0 if unknown. Files recorded as a stream, as browsers do, do not state it.
 */
export async function lengthOf(path: string, found: MediaInformation): Promise<number> {
  const stated = Number(found.format.duration) || 0;
  const isStill = /image2|_pipe/.test(found.format.format_name ?? '');
  // Do not measure a remote source, which may be endless.
  if (isStill || !path.startsWith('/')) return stated;
  const start = Number(found.format.start_time) || 0;
  // MKV usually states the time of the end, even if the first time stamp is not 0.
  if (stated && Math.abs(start) > 0.1 && /matroska/.test(found.format.format_name ?? ''))
    return Math.max(stated - start, await measureLength(path, found));
  const isWrong = !stated || (await isCutOff(path, found)) || (await isGuessed(path, found));
  return (isWrong && (await measureLength(path, found))) || stated;
}

import { boxAt, isContent } from '../boxes.ts';
import { isCutShort, TS_PACKET, TS_SYNC } from './transportStream.ts';

/** The boxes that a fragment of an MP4, or its header, can start with. */
const firstBoxes = ['ftyp', 'styp', 'sidx', 'moof', 'moov', 'emsg', 'prft', 'free'];

/**
 * Extracts the media from an HLS segment, without tags or a picture around them; null when cut off
 * or no media.
 */
export function mediaIn(segment: Buffer, seconds = 0): Buffer | null {
  if (firstBoxes.includes(segment.toString('latin1', 4, 8))) return wholeBoxes(segment);
  const sound = withoutId3(segment);
  if (isSoundFrame(sound)) return isCutAdts(sound) ? null : sound;
  // Hosts that accept only pictures get the media hidden behind a small one.
  const packets = findPackets(segment, 0);
  if (packets >= 0) {
    const media = wholePackets(segment, packets);
    return media && !isCutShort(media, seconds) ? media : null;
  }
  const boxes = firstBoxes.map((type) => segment.indexOf(type) - 4).filter((at) => at > 0);
  return boxes.length ? wholeBoxes(segment.subarray(Math.min(...boxes))) : null;
}

/**
 * Only segments of the same kind can be joined. A "movie" is a complete MP4, which cannot be joined
 * at all.
 */
export function kindOf(media: Buffer): 'packets' | 'sound' | 'fragments' | 'movie' {
  if (!firstBoxes.includes(media.toString('latin1', 4, 8))) {
    return media[0] === TS_SYNC ? 'packets' : 'sound';
  }
  for (let at = 0; at < media.length; ) {
    const { type, size } = boxAt(media.subarray(at), media.length - at);
    if (type === 'moof') break;
    if (type === 'mdat' && size > 8) return 'movie';
    at += size;
  }
  return 'fragments';
}

/** Returns the offset at which an MPEG transport stream starts, or -1. */
function findPackets(bytes: Buffer, from: number): number {
  for (let at = bytes.indexOf(TS_SYNC, from); at >= 0; at = bytes.indexOf(TS_SYNC, at + 1)) {
    // Five sync bytes at packet distance rule out chance; only a stream that fills a short segment
    // may have fewer.
    const count = at ? 5 : Math.max(2, Math.min(5, Math.floor(bytes.length / TS_PACKET)));
    let found = 1;
    while (found < count && bytes[at + found * TS_PACKET] === TS_SYNC) found++;
    if (found === count) return at;
  }
  return -1;
}

function wholePackets(bytes: Buffer, start: number): Buffer | null {
  let end = start;
  while (bytes[end] === TS_SYNC) end += TS_PACKET;
  const rest = bytes.length - end;
  // Padding may follow the packets, or the end of the picture that hides them.
  const isWhole = rest >= 0 && (rest < TS_PACKET || (start > 0 && findPackets(bytes, end) < 0));
  return isWhole ? bytes.subarray(start, end) : null;
}

function wholeBoxes(bytes: Buffer): Buffer | null {
  let end = 0;
  let hasContent = false;
  while (end + 8 <= bytes.length) {
    const { type, size } = boxAt(bytes.subarray(end), bytes.length - end);
    if (size < 8) return null;
    // A "moof" alone is not enough: its "mdat" has to follow.
    if (isContent(type)) hasContent = type !== 'moof';
    end += size;
  }
  return hasContent && end === bytes.length ? bytes : null;
}

/**
 * Removes the ID3 tags that each audio segment starts with; between joined segments they would be
 * noise.
 */
function withoutId3(bytes: Buffer): Buffer {
  if (bytes.toString('latin1', 0, 3) !== 'ID3') return bytes;
  const size = bytes.subarray(6, 10).reduce((sum, byte) => sum * 128 + byte, 0);
  return withoutId3(bytes.subarray(10 + size));
}

/**
 * AAC and MP3 frames start with eleven set bits, AC-3 frames with 0x0b77. From 0xfffe on it is
 * UTF-16 text.
 */
function isSoundFrame(bytes: Buffer): boolean {
  const word = bytes.length > 7 ? bytes.readUInt16BE(0) : 0;
  return (word >= 0xffe0 && word < 0xfffe) || word === 0x0b77;
}

function isCutAdts(bytes: Buffer): boolean {
  let end = 0;
  while (end + 7 <= bytes.length && (bytes.readUInt16BE(end) & 0xfff6) === 0xfff0) {
    end += Math.max(7, (bytes.readUInt32BE(end + 2) >>> 5) & 0x1fff);
  }
  return end > bytes.length;
}

import { boxAt, isContent } from './boxes.ts';
import { isCutShort, TS_PACKET, TS_SYNC } from './transportStream.ts';

/** What a fragment of an MP4, or its header, begins with. */
const firstBoxes = ['ftyp', 'styp', 'sidx', 'moof', 'moov', 'emsg', 'prft', 'free'];

/** The media in a segment of a playlist, without what is wrapped around it; null when it is cut or no media. */
export function mediaIn(segment: Buffer, seconds = 0): Buffer | null {
  if (firstBoxes.includes(segment.toString('latin1', 4, 8))) return wholeBoxes(segment);
  const sound = withoutId3(segment);
  if (isSoundFrame(sound)) return isCutAdts(sound) ? null : sound;
  // Hosts that take only pictures get the media behind a small one.
  const packets = findPackets(segment, 0);
  if (packets >= 0) {
    const media = wholePackets(segment, packets);
    return media && !isCutShort(media, seconds) ? media : null;
  }
  const boxes = firstBoxes.map((type) => segment.indexOf(type) - 4).filter((at) => at > 0);
  return boxes.length ? wholeBoxes(segment.subarray(Math.min(...boxes))) : null;
}

/** Only media of one kind can be put one after another, and a "movie", which is an MP4 by itself, not at all. */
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

/** Where a transport stream begins; -1 when nowhere. */
function findPackets(bytes: Buffer, from: number): number {
  for (let at = bytes.indexOf(TS_SYNC, from); at >= 0; at = bytes.indexOf(TS_SYNC, at + 1)) {
    // Only a stream that is the whole segment may be too short to be told from chance.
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
  // Padding may follow, or the end of the picture that it is wrapped in.
  const isWhole = rest >= 0 && (rest < TS_PACKET || (start > 0 && findPackets(bytes, end) < 0));
  return isWhole ? bytes.subarray(start, end) : null;
}

function wholeBoxes(bytes: Buffer): Buffer | null {
  let end = 0;
  let hasContent = false;
  while (end + 8 <= bytes.length) {
    const { type, size } = boxAt(bytes.subarray(end), bytes.length - end);
    if (size < 8) return null;
    // A "moof" only describes the "mdat" that has to follow it.
    if (isContent(type)) hasContent = type !== 'moof';
    end += size;
  }
  return hasContent && end === bytes.length ? bytes : null;
}

/** Each segment of bare sound begins with a tag, which would be noise in the middle of the joined ones. */
function withoutId3(bytes: Buffer): Buffer {
  if (bytes.toString('latin1', 0, 3) !== 'ID3') return bytes;
  const size = bytes.subarray(6, 10).reduce((sum, byte) => sum * 128 + byte, 0);
  return withoutId3(bytes.subarray(10 + size));
}

/** AAC and MP3 begin with eleven set bits, as only a text in UTF-16 does too; AC-3 with a word of its own. */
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

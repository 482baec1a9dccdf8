import type { MediaInformation } from './contracts/FFmpeg';
import { fileSystem } from './fileSystem';
import { withoutDurations } from './mediaStreams';

/** The clock of an MPEG stream counts 90,000 ticks a second, and restarts after 26.5 hours. */
const TICKS = 90_000;
const CLOCK_RANGE = 2 ** 33 / TICKS;

/** Parts of a large file to look at; those of a small one cover all of it. */
const PARTS = 16;
const PART_SIZE = 1 << 16;

/** Seconds; FFmpeg removes a longer gap. */
const LONGEST_GAP = 10;
/** Seconds by which the packets of a picture may be out of order if they lack a decoding time. */
const REORDERING = 0.5;
/** How much longer than the average a quiet part of the same size may last. */
const QUIET_FACTOR = 4;

interface TimedPacket {
  isPicture: boolean;
  place: number;
  /** Seconds. */
  time: number;
}

/** Decoding time in seconds of the packet with this header; undefined if it has none. */
function timeOf(header: Uint8Array): number | undefined {
  let at = 6;
  if (header[at]! >> 6 === 2) {
    if (header[at + 1]! < 0x80) return undefined;
    at += 3;
  } else {
    // MPEG-1 has padding and an optional field here.
    while (header[at] === 0xff) at++;
    if (header[at]! >> 6 === 1) at += 2;
  }
  const kind = header[at]! >> 4;
  // With 3, the presentation time comes first. The lowest bit of every other byte is always set.
  const [a = 0, b = 0, c = 0, d = 0, e = 0] = header.subarray(kind === 3 ? at + 5 : at);
  if ((kind !== 2 && kind !== 3) || !(header[at]! & a & c & e & 1)) return undefined;
  return ((a & 14) * 2 ** 29 + (((b << 7) | (c >> 1)) << 15) + ((d << 7) | (e >> 1))) / TICKS;
}

function* packetsIn(bytes: Uint8Array, start: number): Generator<TimedPacket> {
  // Packets of sound and pictures begin with 0, 0, 1 and the kind of their track.
  for (let at = bytes.indexOf(1, 2); at >= 0; at = bytes.indexOf(1, at + 1)) {
    const track = bytes[at + 1]!;
    const isMedia = track === 0xbd || (track >= 0xc0 && track < 0xf0);
    if (!isMedia || bytes[at - 1] || bytes[at - 2]) continue;
    const time = timeOf(bytes.subarray(at - 2));
    if (time !== undefined) yield { isPicture: track >= 0xe0, place: start + at, time };
  }
}

/** Whether an MPEG stream was joined from recordings that each have a clock of their own. */
async function hasSeveralClocks(path: string, { format }: MediaInformation): Promise<boolean> {
  const [size, duration] = [Number(format.size), Number(format.duration)];
  const length = Math.min(PART_SIZE, Math.ceil(size / PARTS));
  const parts = Array.from({ length: PARTS }, async (_, i) => {
    const start = Math.floor(((size - length) * i) / (PARTS - 1));
    return [...packetsIn(await fileSystem.readPart(path, start, length), start)];
  });
  const all = (await Promise.all(parts)).flat();
  // In television, the sound of a picture may be seconds away from it, so their times do not compare.
  const pictures = all.filter(({ isPicture }) => isPicture);
  const packets = pictures.length ? pictures : all;
  return packets.slice(1).some(({ time, place }, i) => {
    const last = packets[i]!;
    const passed = (time - last.time + REORDERING + CLOCK_RANGE) % CLOCK_RANGE;
    const average = (duration * (place - last.place)) / size;
    return passed - REORDERING > LONGEST_GAP + QUIET_FACTOR * average;
  });
}

/**
 * Removes the stated duration of a local file if it is wrong, so that the caller measures it. For an
 * MPEG stream, FFmpeg subtracts the first time from the last one, and for an FLV that was cut out of
 * a live stream, it takes the time since that began.
 */
export async function withoutWrongDuration(
  path: string,
  found: MediaInformation,
): Promise<MediaInformation> {
  const { format_name = '', start_time, duration } = found.format;
  const isLate = Number(start_time) > 0.5 && Number(duration) > Number(start_time);
  const isWrong =
    !/^https?:/i.test(path) &&
    (format_name === 'flv'
      ? isLate
      : /^mpeg(ts)?$/.test(format_name) &&
        (await hasSeveralClocks(path, found).catch(() => false)));
  return isWrong ? withoutDurations(found) : found;
}

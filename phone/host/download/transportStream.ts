export const TS_PACKET = 188;
export const TS_SYNC = 0x47;
const TICKS_PER_SECOND = 90_000;
/** Packets with a stream's tables (PAT, PMT) are padded with this byte. */
const FILLER = 0xff;
/** Playlists round the durations of segments, so a segment may be this much shorter. */
const MIN_SHARE = 0.8;

/**
 * Whether a segment was cut off between two packets. It takes both signs: a playlist may state
 * wrong durations, and a frame may happen to fill its last packet.
 */
export const isCutShort = (packets: Buffer, seconds: number): boolean =>
  endsInsideFrame(packets) && secondsOf(packets) < seconds * MIN_SHARE;

/**
 * The last packet of a frame is padded by an adaptation field; its first packet may have such a
 * field as well.
 */
function endsInsideFrame(packets: Buffer): boolean {
  const last = packets.subarray(-TS_PACKET);
  const [hasField, length = 0, flags] = [last[3]! & 0x20, last[4], last[5]];
  const isPadded = hasField && (!length || !flags || last[4 + length] === FILLER);
  return !isPadded && last.readUInt32BE(TS_PACKET - 4) !== 0xffff_ffff;
}

/** Duration in seconds of the longest stream. */
function secondsOf(packets: Buffer): number {
  const times = new Map<number, number[]>();
  for (let at = 0; at < packets.length; at += TS_PACKET) {
    const packet = packets.subarray(at, at + TS_PACKET);
    const time = timeOf(packet);
    if (time === undefined) continue;
    const stream = packet.readUInt16BE(1) & 0x1fff;
    if (!times.has(stream)) times.set(stream, []);
    times.get(stream)!.push(time);
  }
  // Adds the duration of the last frame, which is taken to be like the others.
  const spans = [...times.values()].map(
    (all) => ((Math.max(...all) - Math.min(...all)) * all.length) / Math.max(1, all.length - 1),
  );
  return Math.max(0, ...spans) / TICKS_PER_SECOND;
}

/** Presentation time (PTS) of the frame that starts in this packet, if any. */
function timeOf(packet: Buffer): number | undefined {
  if (!(packet[1]! & 0x40)) return undefined;
  const header = packet.subarray(packet[3]! & 0x20 ? 5 + packet[4]! : 4);
  if (header.length < 14 || header.readUIntBE(0, 3) !== 1 || !(header[7]! & 0x80)) return undefined;
  const [high, middle, low] = [header[9]! & 0xe, header.readUInt16BE(10), header.readUInt16BE(12)];
  return high * 2 ** 29 + (middle >> 1) * 2 ** 15 + (low >> 1);
}

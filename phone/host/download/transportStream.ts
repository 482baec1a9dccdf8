export const TS_PACKET = 188;
export const TS_SYNC = 0x47;
const TICKS_PER_SECOND = 90_000;
/** The tables that describe a stream fill their packets up with this byte. */
const FILLER = 0xff;
/** Playlists round the lengths of their segments. */
const MIN_SHARE = 0.8;

/**
 * Whether whole packets are only the beginning of a segment that is to last so long. Neither sign is enough:
 * a playlist may tell wrong lengths, and a frame may just happen to fill its last packet.
 */
export const isCutShort = (packets: Buffer, seconds: number): boolean =>
  endsInsideFrame(packets) && secondsOf(packets) < seconds * MIN_SHARE;

/** The last packet of a frame is padded by an adaptation field, which its first one may have as well. */
function endsInsideFrame(packets: Buffer): boolean {
  const last = packets.subarray(-TS_PACKET);
  const [hasField, length = 0, flags] = [last[3]! & 0x20, last[4], last[5]];
  const isPadded = hasField && (!length || !flags || last[4 + length] === FILLER);
  return !isPadded && last.readUInt32BE(TS_PACKET - 4) !== 0xffff_ffff;
}

/** How long the longest of its streams plays. */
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
  // The last frame lasts as long as the others.
  const spans = [...times.values()].map(
    (all) => ((Math.max(...all) - Math.min(...all)) * all.length) / Math.max(1, all.length - 1),
  );
  return Math.max(0, ...spans) / TICKS_PER_SECOND;
}

/** The presentation time of the frame that begins in a packet, if one does. */
function timeOf(packet: Buffer): number | undefined {
  if (!(packet[1]! & 0x40)) return undefined;
  const header = packet.subarray(packet[3]! & 0x20 ? 5 + packet[4]! : 4);
  if (header.length < 14 || header.readUIntBE(0, 3) !== 1 || !(header[7]! & 0x80)) return undefined;
  const [high, middle, low] = [header[9]! & 0xe, header.readUInt16BE(10), header.readUInt16BE(12)];
  return high * 2 ** 29 + (middle >> 1) * 2 ** 15 + (low >> 1);
}

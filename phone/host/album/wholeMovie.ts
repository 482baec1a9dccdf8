import { open } from 'node:fs/promises';

/** An index larger than this is left to the probe. */
const LONGEST_INDEX = 16 << 20;
const VIDEO_HANDLER = `hdlr${'\0'.repeat(8)}vide`;
/** A table of sizes that counts at least one. */
const SOME_SAMPLES = /stsz.{8}(?!\0{4})/s;
/** What an MKV of a video begins with, in this order. The segment's length follows its mark, in seven bytes. */
const MATROSKA = {
  header: '1a45dfa3',
  segment: '1853806701',
  tracks: '1654ae6b',
  videoTrack: '838101',
  cluster: '1f43b675',
};

type Read = (position: number, length: number) => Promise<Buffer>;

/** Whether the boxes follow each other to the last byte and the index has a video. */
async function isWholeMp4(read: Read, size: number): Promise<boolean> {
  let [at, hasData, hasVideo] = [0, false, false];
  while (at < size) {
    const head = await read(at, 8);
    const [length, type] = [head.readUInt32BE(), head.toString('latin1', 4)];
    if (length < 8 || (at === 0 && type !== 'ftyp')) return false;
    if (type === 'mdat') hasData ||= length > 8;
    if (type === 'moov' && length <= LONGEST_INDEX) {
      const index = (await read(at, length)).toString('latin1');
      const track = index.indexOf(VIDEO_HANDLER);
      hasVideo = track >= 0 && SOME_SAMPLES.test(index.slice(track));
    }
    at += length;
  }
  return at === size && hasData && hasVideo;
}

/** Whether the one segment ends with the last byte and begins with a video. */
async function isWholeMatroska(read: Read, size: number): Promise<boolean> {
  const start = await read(0, 16 << 10);
  let from = 0;
  const places = Object.values(MATROSKA).map((mark) => {
    from = start.indexOf(mark, from, 'hex');
    return from;
  });
  if (places[0] !== 0 || places.includes(-1)) return false;
  const content = places[1]! + 12;
  return content + Number(`0x${start.toString('hex', content - 7, content)}`) === size;
}

/**
 * Whether an MP4, MOV or MKV is whole by its own account. That spares most files the probe, whose start
 * alone takes a tenth of a second; false settles nothing.
 */
export async function isWholeMovie(path: string): Promise<boolean> {
  const file = await open(path);
  const read: Read = async (position, length) =>
    (await file.read(Buffer.alloc(length), 0, length, position)).buffer;
  try {
    const { size } = await file.stat();
    return (await isWholeMp4(read, size)) || (await isWholeMatroska(read, size));
  } finally {
    await file.close();
  }
}

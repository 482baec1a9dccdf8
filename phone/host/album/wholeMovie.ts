import { open } from 'node:fs/promises';

/** An index larger than this is left to the probe. */
const LONGEST_INDEX = 16 << 20;
/** The handler of a track of pictures, and after it a table of sizes that counts at least one. */
const VIDEO_TRACK = /hdlr\0{8}vide.*?stsz.{8}(?!\0{4})/s;
/** In hex: the header, the segment with its length in seven bytes, a track of pictures, and a cluster of frames. */
const MATROSKA =
  /^(1a45dfa3(?:..)+?1853806701)(.{14})(?:..)*?1654ae6b(?:..)*?838101(?:..)*?1f43b675/;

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
      hasVideo = VIDEO_TRACK.test((await read(at, length)).toString('latin1'));
    }
    at += length;
  }
  return at === size && hasData && hasVideo;
}

/** Whether the one segment ends with the last byte and begins with a video. */
async function isWholeMatroska(read: Read, size: number): Promise<boolean> {
  const [, head, length] = MATROSKA.exec((await read(0, 16 << 10)).toString('hex')) ?? [];
  return !!head && head.length / 2 + 7 + Number(`0x${length}`) === size;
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

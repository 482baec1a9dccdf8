import { open } from 'node:fs/promises';

/** An index larger than this is left to the probe. */
const LONGEST_INDEX = 16 << 20;
/** The handler of a track of pictures, and after it a table of sizes that counts at least one. */
const VIDEO_TRACK = /hdlr\0{8}vide.*?stsz.{8}(?!\0{4})/s;

/**
 * Whether the boxes of an MP4 or MOV follow each other to its last byte and its index has a video.
 * That spares most files the probe, whose start alone takes a tenth of a second; false settles nothing.
 */
export async function isWholeMovie(path: string): Promise<boolean> {
  const file = await open(path);
  const read = async (position: number, length: number) =>
    (await file.read(Buffer.alloc(length), 0, length, position)).buffer;
  try {
    const { size } = await file.stat();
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
  } finally {
    await file.close();
  }
}

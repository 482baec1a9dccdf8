import { type FileHandle, open } from 'node:fs/promises';
import { boxesOfFile } from '../boxes.ts';
import { segmentEnd } from '../matroska.ts';

/** Files with a larger index are left to ffprobe. */
const LONGEST_INDEX = 16 << 20;
const VIDEO_HANDLER = `hdlr${'\0'.repeat(8)}vide`;
/** Matches a sample table that has at least one sample. */
const SOME_SAMPLES = /stsz.{8}(?!\0{4})/s;
/** Element ids that follow in this order in a Matroska video. */
const MATROSKA = { tracks: '1654ae6b', videoTrack: '838101', cluster: '1f43b675' };

/** Whether the boxes fill the file exactly and the index has a video track with samples. */
async function isWholeMp4(file: FileHandle, size: number): Promise<boolean> {
  let [end, hasData, hasVideo] = [0, false, false];
  for await (const { type, at, length } of boxesOfFile(file, size)) {
    if (type === 'mdat') hasData ||= length > 8;
    if (type === 'moov' && length <= LONGEST_INDEX) {
      const { buffer } = await file.read(Buffer.alloc(length), 0, length, at);
      const index = buffer.toString('latin1');
      const track = index.indexOf(VIDEO_HANDLER);
      hasVideo = track >= 0 && SOME_SAMPLES.test(index.slice(track));
    }
    end = at + length;
  }
  return end === size && hasData && hasVideo;
}

/** Whether the segment ends exactly at the end of the file and has a video track. */
async function isWholeMatroska(file: FileHandle, size: number): Promise<boolean> {
  const { buffer: start } = await file.read(Buffer.alloc(16 << 10), 0, 16 << 10, 0);
  let from = 0;
  const hasVideo = Object.values(MATROSKA).every((mark) => {
    from = start.indexOf(mark, from, 'hex');
    return from >= 0;
  });
  return hasVideo && segmentEnd(start) === size;
}

/**
 * Checks quickly whether an MP4, MOV or MKV is complete, which spares most files a run of ffprobe
 * (0.1 s each). False means "unknown".
 */
export async function isWholeMovie(path: string): Promise<boolean> {
  const file = await open(path);
  try {
    const { size } = await file.stat();
    return (await isWholeMp4(file, size)) || (await isWholeMatroska(file, size));
  } finally {
    await file.close();
  }
}

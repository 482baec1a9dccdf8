import {
  checkAndCreateDir,
  decimal,
  filteredPicture,
  getVideoEncoderWithQuality,
  inRange,
  type MediaInput,
  mapDefaultSound,
  normalizeVideoFilters,
  openInput,
  produce,
  toStereo,
  withSeekable,
  writeFile,
} from '@/media';
import type { ExportFiles } from '@/tools/common/export/exportJob';
import { clipOf } from './chainJob';

/** Limits the memory, because FFmpeg buffers every frame that it reverses. */
const PIECE_PIXELS = 1e8;
const PIECE_SECONDS = 10;

interface ReverseOptions {
  /** Seconds; by default, the whole video is reversed. */
  start?: number;
  end?: number;
  quality?: number;
}

/** Stores the sound as PCM, because AAC would leave a gap between the pieces. */
function pieceArguments(input: MediaInput, start: number, frames: number, quality: number) {
  const { fps } = clipOf(input);
  const piece = inRange(input, { start, length: frames / fps });
  const picture = [...normalizeVideoFilters(piece, { fps, keepHdr: true }), 'reverse'];
  return [
    ...[...openInput(piece), ...filteredPicture(piece, picture)],
    ...mapDefaultSound(piece, ...toStereo(piece.sounds[0]), 'areverse', 'asetpts=N/SR/TB'),
    ...getVideoEncoderWithQuality(quality).split(' '),
    ...['-pix_fmt', 'yuv420p', '-c:a', 'pcm_s16le'],
  ];
}

/**
 * Reverses the video in pieces, starting from its end, so that long videos do not need more memory.
 */
export async function reverseVideo(
  files: ExportFiles,
  options: ReverseOptions = {},
): Promise<void> {
  const { signal, onProgress } = files;
  const { duration, width, height, fps } = clipOf(files.input);
  const { start = 0, end = duration, quality = 5 } = options;
  const total = Math.max(1, Math.round((end - start) * fps));
  const most = Math.max(
    1,
    Math.min(PIECE_SECONDS * fps, Math.floor(PIECE_PIXELS / (width * height))),
  );
  const folder = files.workPath('reverse');
  await checkAndCreateDir(folder);

  const list: string[] = [];
  await withSeekable(files.input, { signal }, async (input) => {
    for (let done = 0; done < total; done += most) {
      const frames = Math.min(most, total - done);
      const command = pieceArguments(input, start + (total - done - frames) / fps, frames, quality);
      await produce(`${folder}/${done}.mov`, (output) => [...command, '-y', output], {
        signal,
        onProgress: (milliseconds) => onProgress((done * 1000) / fps + milliseconds),
      });
      list.push(`file ${done}.mov`, `duration ${decimal(frames / fps)}`);
    }
  });
  await writeFile(`${folder}/list.txt`, list.join('\n'));
  const join = ['-f', 'concat', '-i', `${folder}/list.txt`, '-c:v', 'copy', '-c:a', 'aac'];
  await produce(files.outputPath, (output) => [...join, '-y', output], {
    signal,
    onWritten: files.onWritten,
  });
}

import { checkAndCreateDir, type MediaInput } from '@/media';
import { type ExportFiles, ExportNotice } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { produceStill } from './still';

/** Counted from 0; "%04d" gives the pattern of them all. */
export const framePath = (folder: string, index: number | '%04d'): string =>
  `${folder}/frame_${`${index}`.padStart(4, '0')}.jpg`;

interface FrameOptions {
  folder: string;
  size: Size;
  /** The colour matrix, when it is not a JPEG's own; whoever reads the frames must then name it. */
  matrix?: string;
  /** The export's percent when all are written. */
  progress: number;
}

/** At least a pixel is left of a narrow strip. */
const fitted = ({ width, height }: Size): string =>
  `scale='clip(round(iw*${height}/ih),1,${width})':'clip(round(ih*${width}/iw),1,${height})':flags=lanczos`;

/**
 * Writes each picture as a JPEG of one size and one colour format, between black bars. FFmpeg
 * drops the frames of a sequence that differ in any of these, and still tells of success.
 */
export async function writeFrames(
  pictures: MediaInput[],
  { folder, size, matrix = 'bt601', progress }: FrameOptions,
  { signal, setProgress }: ExportFiles,
): Promise<void> {
  const centred = [
    ...[`scale=out_color_matrix=${matrix}`, 'format=yuvj444p'],
    ...[`pad=${size.width}:${size.height}:(ow-iw)/2:(oh-ih)/2`, 'setsar=1'],
  ];
  try {
    await checkAndCreateDir(folder);
    for (const [index, { profile, ...input }] of pictures.entries()) {
      setProgress(Math.floor((progress * index) / pictures.length));
      // The colours are converted once the picture is small, and so take no time.
      const filters = [fitted(size), ...(profile?.toSrgb ?? []), ...centred];
      const outputPath = framePath(folder, index);
      await produceStill({ input, outputPath, signal }, { filters });
    }
  } catch (error) {
    throw error instanceof ExportNotice ? error : new ExportNotice('导出失败');
  }
  setProgress(progress);
}

/** Spreads the time written of so many seconds over the percents that are left. */
export const progressFrom =
  (percent: number, seconds: number, { setProgress }: ExportFiles) =>
  (milliseconds: number): void => {
    const share = Math.max(0, milliseconds) / (seconds * 1000);
    setProgress(Math.min(99, percent + Math.floor(share * (100 - percent))));
  };

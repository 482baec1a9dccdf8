import { checkAndCreateDir, fitInto, type MediaInput } from '@/media';
import { saveFailure } from '@/services/storageFull';
import { type ExportFiles, ExportNotice } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { produceStill, unreadablePicture } from './still';

/** `index` starts at 0; "%04d" returns FFmpeg's pattern for the whole sequence. */
export const framePath = (folder: string, index: number | '%04d'): string =>
  `${folder}/frame_${`${index}`.padStart(4, '0')}.jpg`;

interface FrameOptions {
  folder: string;
  size: Size;
  /**
   * Colour matrix of the frames. If it is not JPEG's own, it must be passed to FFmpeg when reading
   * them.
   */
  matrix?: string;
  /** The export's progress in percent after the last frame. */
  progress: number;
}

/**
 * Writes each picture as a JPEG of the same size and pixel format, with black bars. FFmpeg silently
 * drops frames that differ from the rest of a sequence.
 */
export async function writeFrames(
  pictures: MediaInput[],
  { folder, size, matrix = 'bt601', progress }: FrameOptions,
  { signal, setProgress }: ExportFiles,
): Promise<void> {
  const centred = [
    `scale=out_color_matrix=${matrix}`,
    'format=yuvj444p',
    `pad=${size.width}:${size.height}:(ow-iw)/2:(oh-ih)/2`,
    'setsar=1',
  ];
  try {
    await checkAndCreateDir(folder);
    for (const [index, { profile, ...input }] of pictures.entries()) {
      setProgress(Math.floor((progress * index) / pictures.length));
      // Converting the colours after scaling down is much faster.
      const filters = [
        `${fitInto(size.width, size.height)}:flags=lanczos`,
        ...(profile?.toSrgb ?? []),
        ...centred,
      ];
      const outputPath = framePath(folder, index);
      await produceStill({ input, outputPath, signal }, { filters }).catch((error) => {
        throw error instanceof ExportNotice ? new ExportNotice(unreadablePicture(index)) : error;
      });
    }
  } catch (error) {
    throw error instanceof ExportNotice ? error : new ExportNotice(saveFailure(error, '导出失败'));
  }
  setProgress(progress);
}

/**
 * Converts the encoded time into the progress between `percent` and 99; `seconds` is the output's
 * length.
 */
export const progressFrom =
  (percent: number, seconds: number, { setProgress }: ExportFiles) =>
  (milliseconds: number): void => {
    const share = Math.max(0, milliseconds) / (seconds * 1000);
    setProgress(Math.min(99, percent + Math.floor(share * (100 - percent))));
  };

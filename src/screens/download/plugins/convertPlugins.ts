import {
  audioToMP4,
  copyAssetToCache,
  exists,
  modifyFileExtension,
  unlink,
  videoToMP3,
} from '@/media';
import { quietly } from '@/services/quietly';
import { ensureFileExists } from '../model/workFolder';

/** Converts a file to another format, and replaces it. */
async function convert(
  filePath: string,
  extension: string,
  write: (outputPath: string) => Promise<void>,
  failure: string,
): Promise<string> {
  await ensureFileExists(filePath);
  const outputPath = modifyFileExtension(filePath, extension);
  try {
    await write(outputPath);
    if (!(await exists(outputPath))) throw new Error(failure);
  } catch (error) {
    if (outputPath !== filePath) quietly(unlink(outputPath));
    throw error;
  }
  if (outputPath !== filePath) quietly(unlink(filePath));
  return outputPath;
}

interface ConvertOptions {
  filePath: string;
  signal?: AbortSignal;
}

/** Converts a sound to a video with a still image. `poster` is the name of a bundled image. */
export const audioToMP4Plugin = ({
  filePath,
  poster,
  signal,
}: ConvertOptions & { poster: string }) =>
  convert(
    filePath,
    'mp4',
    async (outputPath) => {
      const posterPath = await copyAssetToCache(poster);
      await audioToMP4({ audioPath: filePath, posterPath, outputPath, signal });
    },
    '音频转MP4失败',
  );

export const videoToMP3Plugin = ({ filePath, signal }: ConvertOptions) =>
  convert(
    filePath,
    'mp3',
    (outputPath) => videoToMP3({ videoPath: filePath, outputPath, signal }),
    '视频转MP3失败',
  );

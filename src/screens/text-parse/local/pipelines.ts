/*
 * Turns a selected local file into a text extraction, one pipeline for video and one for audio.
 * Video is first converted to a temporary MP3, which is uploaded and then deleted, while audio is
 * uploaded as it is. Both go through `runOnFile`, which runs the extraction and checks the source
 * for damage at the same time. The step and progress of the conversion are reported to the shared
 * `TextParseController`.
 */
import {
  checkAndCreateDir,
  cleanupTempPath,
  describeInput,
  FFmpegError,
  getMediaDuration,
  isWhole,
  normalizePath,
  unlink,
  videoToMP3,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { runExtraction } from '../parsing/runExtraction';
import { TextParseController } from '../parsing/TextParseController';
import { objectKeyFor, soundExtraction, uploadSound } from '../parsing/upload';

async function extractSound(uri: string, knownSeconds: number, outputPath: string): Promise<void> {
  const controller = TextParseController.shared();
  if (!(await checkAndCreateDir(fileSystem.constants.cacheDir)))
    throw new Error('未知错误，请重试');
  const input = await normalizePath(uri);
  try {
    // A duration of 0 means unknown and is measured here. If that fails as well, the conversion
    // still runs, only without progress.
    const seconds = knownSeconds || (await getMediaDuration(input.path).catch(() => 0));
    controller.setParsingStep('converting');
    await videoToMP3({
      videoPath: input.path,
      outputPath,
      // Gives percent from milliseconds and seconds: 3000 ms of a 6 s video is 3000 / 6 / 10 = 50.
      // The test for 0 avoids a division by zero.
      onProgress: (ms) => seconds > 0 && controller.setParsingProgress(ms / seconds / 10),
    });
  } catch (error) {
    // The original message is FFmpeg's log.
    if (error instanceof FFmpegError) throw new Error('视频转码失败，请更换素材后重试');
    throw error;
  } finally {
    void cleanupTempPath(input);
  }
}

async function isSourceWhole(uri: string): Promise<boolean> {
  const input = await normalizePath(uri);
  try {
    return await isWhole(await describeInput(input.path));
  } finally {
    void cleanupTempPath(input);
  }
}

/** The server transcribes what there is of a truncated file, and reports success. */
async function runOnFile(uri: string, extraction: ReturnType<typeof soundExtraction>) {
  // Started first, so it costs little or no extra time at the end. A check that fails counts as
  // whole, since it proves no damage. Catching here also keeps its error from going unhandled when
  // the extraction ends otherwise and nobody waits for it.
  const checking = isSourceWhole(uri).catch(() => true);
  const end = await runExtraction(extraction);
  if (end === 'done' && !(await checking)) {
    showToast('源文件已损坏，请检查提取的文字', { type: 'error' });
  }
  // The end is passed on unchanged even after the warning, so callers treat the extraction of a
  // damaged file as done.
  return end;
}

/** Uploads only the sound, as a temporary MP3. */
export const runLocalVideoTextParsePipeline = (video: { uri: string; durationSec: number }) =>
  runOnFile(video.uri, {
    ...soundExtraction('video', async () => {
      // One key names both the temporary file and the upload.
      const objectKey = objectKeyFor('video', 'mp3');
      const filePath = `${fileSystem.constants.cacheDir}/${objectKey}`;
      try {
        await extractSound(video.uri, video.durationSec, filePath);
        return await uploadSound(filePath, objectKey);
      } finally {
        // Runs after a failed conversion or upload too, so that no MP3 stays behind. The upload
        // must be awaited above, or the file would be deleted while it is still being sent.
        quietly(unlink(filePath));
      }
    }),
    refreshesConfig: true,
    failsInDialog: true,
  });

/**
 * Uploads the file unchanged. The server detects the format from the content, so the key may say
 * MP3.
 */
export const runLocalAudioTextParsePipeline = (uri: string) =>
  runOnFile(
    uri,
    soundExtraction('audio', async () => {
      // The upload itself copies content of other apps.
      const filePath = uri.startsWith('content://') ? uri : (await normalizePath(uri)).path;
      return uploadSound(filePath, objectKeyFor('audio', 'mp3'));
    }),
  );

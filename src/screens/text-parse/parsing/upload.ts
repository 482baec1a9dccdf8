/*
 * Uploads a sound file and wraps it as an extraction. uploadSound sends the file, moves the dialog
 * on to 'creating' and measures the duration; its result is the source that soundExtraction merges
 * with the settings to create an audio task. Steps and progress go straight to the shared
 * controller, so an extraction should have opened the dialog before.
 */
import { getMediaDuration } from '@/media';
import { errorMessage, getRejectCode } from '@/services/request';
import { unixSeconds } from '@/services/unixSeconds';
import { type UploadResult, uploadToOss } from '@/services/uploads';
import { UserStore } from '@/services/user';
import { createTextParseAudioTask, failCreation, type TextParseAudioInput } from '@/tasks';
import type { Extraction } from './runExtraction';
import { TextParseController } from './TextParseController';

const UPLOAD_FAILED = '文件上传失败，请重试';

/**
 * Kind 'audio', user code 'A', second 1000 and extension 'mp3' give 'audio2text_A_1000.mp3'.
 */
export const objectKeyFor = (kind: string, extension: string): string =>
  `${kind}2text_${UserStore.shared().userInfo?.user_code}_${unixSeconds()}.${extension}`;

/** Uploads a file and shows the progress in the dialog. */
export function uploadWithProgress(filePath: string, objectKey: string): Promise<UploadResult> {
  const controller = TextParseController.shared();
  controller.setParsingStep('uploading');
  // Can be passed without its object because the controller binds its methods.
  const onProgress = controller.setParsingProgress;
  return uploadToOss({ apiSource: 'tencent', objectKey, filePath, onProgress });
}

type SoundType = TextParseAudioInput['task_type'];
type UploadedSound = Pick<
  TextParseAudioInput,
  'source_url' | 'source_duration' | 'source_file_size'
>;

export async function uploadSound(filePath: string, objectKey: string): Promise<UploadedSound> {
  const { url, fileSize } = await uploadWithProgress(filePath, objectKey).catch((error) => {
    // An error with a code is passed on as it is, so that later handlers can still recognise the
    // refusal. Others are reduced to a message.
    throw getRejectCode(error) ? error : new Error(errorMessage(error, UPLOAD_FAILED));
  });
  if (!url) throw new Error(UPLOAD_FAILED);
  // Set before `create` is called, because runExtraction tells a failed creation from a failed
  // upload by this step.
  TextParseController.shared().setParsingStep('creating');
  // An unreadable duration doesn't stop the extraction. It becomes 0, which runExtraction leaves
  // out of the feedback.
  const duration = await getMediaDuration(url).catch(() => 0);
  return { source_url: url, source_duration: duration, source_file_size: fileSize };
}

export const soundExtraction = (
  taskType: SoundType,
  prepare: () => Promise<UploadedSound>,
): Extraction<UploadedSound> => ({
  taskType,
  prepare,
  create: (source, settings) =>
    createTextParseAudioTask(
      { ...settings, ...source, task_type: taskType },
      { silent: true },
    ).catch(failCreation),
});

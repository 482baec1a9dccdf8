import { getMediaDuration } from '@/media';
import { errorMessage, getRejectCode } from '@/services/request';
import { unixSeconds } from '@/services/unixSeconds';
import { type UploadResult, uploadToOss } from '@/services/uploads';
import { UserStore } from '@/services/user';
import { createTextParseAudioTask, failCreation, type TextParseAudioInput } from '@/tasks';
import type { FeedbackContext } from '../model/failure';
import type { TaskSettings } from './runExtraction';
import { TextParseController } from './TextParseController';

const UPLOAD_FAILED = '文件上传失败，请重试';

export const objectKeyFor = (kind: string, extension: string): string =>
  `${kind}2text_${UserStore.shared().userInfo?.user_code}_${unixSeconds()}.${extension}`;

/** Uploads a file and shows the progress in the dialog. */
export function uploadWithProgress(filePath: string, objectKey: string): Promise<UploadResult> {
  const controller = TextParseController.shared();
  controller.setParsingStep('uploading');
  const onProgress = controller.setParsingProgress;
  return uploadToOss({ apiSource: 'tencent', objectKey, filePath, onProgress });
}

interface Sound {
  filePath: string;
  objectKey: string;
  taskType: TextParseAudioInput['task_type'];
}

/** Uploads a sound unchanged and creates its task. */
export async function createSoundTask(
  { filePath, objectKey, taskType }: Sound,
  settings: TaskSettings,
  context: FeedbackContext,
) {
  context.task_type = taskType;
  const { url, fileSize } = await uploadWithProgress(filePath, objectKey).catch((error) => {
    throw getRejectCode(error) ? error : new Error(errorMessage(error, UPLOAD_FAILED));
  });
  if (!url) throw new Error(UPLOAD_FAILED);
  TextParseController.shared().setParsingStep('creating');
  const duration = await getMediaDuration(url).catch(() => 0);
  Object.assign(context, { source_url: url, source_duration: duration || undefined });
  const source = { source_url: url, source_duration: duration, source_file_size: fileSize };
  return createTextParseAudioTask(
    { ...settings, ...source, task_type: taskType },
    { silent: true },
  ).catch(failCreation);
}

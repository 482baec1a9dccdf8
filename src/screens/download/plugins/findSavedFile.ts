import { exists, getFileName } from '@/media';
import { AppConfig } from '@/services/AppConfig';
import type { DownloadRecord } from '../model/DownloadRecord';
import { isFileOf } from '../model/workFolder';

/**
 * Looks for the file of a task that was being saved when the app ended. Resolves with the path for
 * its record.
 */
export async function findSavedFile(
  task: Pick<DownloadRecord, 'uid' | 'savingPath' | 'saveType' | 'saveTo'>,
): Promise<string | undefined> {
  const { uid, savingPath = '', saveType, saveTo } = task;
  const name = getFileName(savingPath);
  // Without the task's id in its name, it could be another file.
  if (!isFileOf(uid, name)) return undefined;
  const isDocument = saveType !== 'audio' && saveTo === 'document';
  const albumOrAudio = saveType === 'audio' ? AppConfig.AudioDir : AppConfig.CameraDir;
  const saved = `${isDocument ? AppConfig.DocumentDir : albumOrAudio}/${name}`;
  if (!(await exists(saved))) return undefined;
  // Only documents are moved; of the others, the record has the work file.
  return isDocument ? saved : savingPath;
}

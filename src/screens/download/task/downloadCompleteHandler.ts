/*
 * Turns a downloaded file into the saved one by running the task's plugins in their given order,
 * each step receiving the path returned by the one before. Failed conversions and MD5 changes only
 * add a warning, while other failures end the run. The steps share the task, for its status and
 * options, and the signal that cancels them.
 */
import { moveFile, unlink } from '@/media';
import { isTemporary } from '../engines/DownloadEngine';
import type { DownloadPlugin } from '../model/DownloadTaskOptions';
import { silentFile } from '../model/workFolder';
import { audioToMP4Plugin, videoToMP3Plugin } from '../plugins/convertPlugins';
import { modifyMD5Plugin } from '../plugins/modifyMD5Plugin';
import { renamePlugin } from '../plugins/renamePlugin';
import { savePlugin } from '../plugins/savePlugin';
import { generateFileName } from './fileName';
import { mergeAudio } from './mergeAudio';
import type { StepContext } from './RunningTask';

/** Returns the path of the file for the next step. */
type Step = (run: StepContext, filePath: string) => Promise<string> | string;

const steps: Record<DownloadPlugin, Step> = {
  async modifyMD5({ task, signal }, filePath) {
    task.setStatus('md5ing');
    // Set before the attempt, so that the mark also holds if the plugin throws.
    task.setMD5Unchanged(true);
    const changed = await modifyMD5Plugin({ filePath, signal });
    task.setMD5Unchanged(changed === filePath);
    return changed;
  },
  audioToMP4({ task, signal }, filePath) {
    if (!task.poster) return filePath;
    task.setStatus('converting');
    return audioToMP4Plugin({ filePath, poster: task.poster, signal });
  },
  videoToMP3({ task, signal }, filePath) {
    task.setStatus('converting');
    return videoToMP3Plugin({ filePath, signal });
  },
  async videoMergeAudio(run, filePath) {
    const { uid, needMergedAudioUri } = run.task;
    if (!needMergedAudioUri) return filePath;
    const silent = silentFile(uid);
    // The name depends only on the `uid`, so a later attempt can find the video, and the cleanup
    // below can recognise it.
    if (filePath !== silent) await moveFile(filePath, silent);
    try {
      return await mergeAudio(run, silent, needMergedAudioUri);
    } catch (error) {
      // The next attempt only downloads the sound.
      if (!isTemporary(error)) await unlink(silent);
      throw error;
    }
  },
  rename: async ({ task }, filePath) =>
    renamePlugin({ filePath, name: await generateFileName(task, filePath) }),
  save({ task, signal }, filePath) {
    return savePlugin({
      filePath,
      saveTo: task.saveTo,
      type: task.saveType,
      onSaving(path) {
        // A cancelled task must not get a saving path from a late callback.
        if (!signal.aborted) task.setSavingPath(path);
      },
      signal,
    });
  },
};

/** If one of these steps fails, the file is saved with a warning. */
const DEGRADABLE_PLUGINS: DownloadPlugin[] = ['modifyMD5', 'audioToMP4', 'videoToMP3'];

/**
 * Runs a task's steps one after another. If they fail or are cancelled, the latest file is deleted,
 * unless it is a video that still needs its separate sound.
 */
export async function downloadCompleteHandler(
  run: StepContext,
  downloaded: string,
): Promise<{ filePath: string; warnings: string[] }> {
  const warnings: string[] = [];
  let filePath = downloaded;
  try {
    for (const name of run.task.plugins ?? []) {
      if (run.signal.aborted) break;
      if (!Object.hasOwn(steps, name)) continue;
      try {
        filePath = await steps[name](run, filePath);
      } catch (error) {
        if (!DEGRADABLE_PLUGINS.includes(name)) throw error;
        // `filePath` still holds the last good file, and the next step goes on with it. If the
        // step failed because of a cancellation, the loop then stops and the check after it
        // throws.
        warnings.push((error as Error).message);
      }
    }
    if (run.signal.aborted) throw new Error('已取消');
    return { filePath, warnings };
  } catch (error) {
    // After a failed merge, `filePath` can still be the name from before the move. Deleting it
    // then fails without effect, and the kept video stays.
    if (filePath !== silentFile(run.task.uid)) await unlink(filePath).catch(() => {});
    throw (error as Error).message ? error : new Error('处理失败');
  }
}

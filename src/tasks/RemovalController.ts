/*
 * Runs one removal task for a screen, from the upload to the URL of the result. `media` supplies
 * what differs between pictures and videos, while `TaskWait` leads the upload, the creation and
 * the polling and owns the dialog state. `start` then turns each way a task can end into a result,
 * a toast, a failure dialog or silence.
 */
import { showToast } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';
import { uploadFile } from '@/services/uploads';
import {
  createVideoWatermarkRemoverTask,
  fetchVideoWatermarkRemoverTask,
  REMOVER_MEDIA_TYPES,
  type RemoverInput,
  type RemoverMedium,
  type RemoverTask,
} from './api/remover';
import { isDoneOrFailed, ToolTaskStatus } from './api/toolTasks';
import {
  buildImageAiEraseTaskFailFeedbackContent,
  buildVideoWatermarkRemoverTaskFailFeedbackContent,
} from './feedback/tools';
import { VideoWatermarkRemoverRecordsController } from './pending/countStores';
import { isRefusalHandled, pollTask } from './pollTask';
import { TaskWait } from './TaskWait';

const POLL_INTERVAL_MS = 5000;
/**
 * With 5000 ms between queries, 120 of them span about ten minutes, plus the time the requests
 * take.
 */
const MAX_QUERIES = 120;

const media = {
  image: {
    upload: { scene: 'image-ai-erase' },
    feedback: (task_id: string, source_url: string) =>
      buildImageAiEraseTaskFailFeedbackContent({ task_id, source_url }),
  },
  video: {
    upload: { scene: 'video-wm-remover', assetIsVideo: true },
    feedback: (task_id: string, video_url: string) =>
      buildVideoWatermarkRemoverTaskFailFeedbackContent({ task_id, video_url }),
  },
};

/** URL of the result; '' unless the task is done and has one. */
export const removalResultOf = ({ status, remover_result = '' }: RemoverTask): string =>
  status === ToolTaskStatus.DONE ? remover_result.trim() : '';

/** Runs a screen's tasks on the removal service, for videos or for pictures. */
export class RemovalController {
  /**
   * With "cancel", a user who taps "稍后查看" during the upload gets no task at all; after the
   * creation it only ends the polling and the count.
   */
  readonly wait = new TaskWait({ later: 'cancel' });

  constructor(readonly medium: RemoverMedium) {}

  /**
   * Uploads the file and waits for the result. Returns undefined if the user stopped waiting, or
   * has already been told of a failure.
   */
  async start(filePath: string, details: Pick<RemoverInput, 'sub_areas' | 'duration'> = {}) {
    const { upload, feedback } = media[this.medium];
    const media_type = REMOVER_MEDIA_TYPES[this.medium];
    const outcome = await this.wait.run({
      pending: VideoWatermarkRemoverRecordsController.shared().pending,
      upload: async () => (await uploadFile({ filePath, ...upload })).url,
      // Pictures are sent as `video_url` too; `media_type` is what tells them apart.
      create: (video_url) => createVideoWatermarkRemoverTask({ video_url, media_type, ...details }),
      poll: (task_id, signal) =>
        pollTask({
          query: () => fetchVideoWatermarkRemoverTask({ task_id }),
          isFinal: isDoneOrFailed,
          firstAfterMs: POLL_INTERVAL_MS,
          intervalMs: POLL_INTERVAL_MS,
          maxQueries: MAX_QUERIES,
          retryOn: 'all',
          signal,
        }),
    });
    if (outcome.end === 'stopped') return;
    if (outcome.end === 'no-task-id') {
      return void showToast('创建任务失败，请重试', { type: 'error' });
    }
    if (outcome.end === 'not-created') {
      const { error } = outcome;
      return void reportFailure(error, errorMessage(error, '操作失败，请检查网络后重试'));
    }
    if (outcome.end === 'failed' && isRefusalHandled(outcome.error)) return;

    // The outcomes left are "final", "timeout" and "failed", which all carry the task's ID and
    // source.
    const { taskId, source } = outcome;
    // This is false or '' without a usable result, so a finished task that has no URL also reaches
    // the failure dialog.
    const resultUrl = outcome.end === 'final' && removalResultOf(outcome.task);
    if (resultUrl) return { resultUrl, sourceUrl: source, taskId };
    this.wait.showFailure(feedback(taskId, source));
  }
}

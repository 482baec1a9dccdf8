/*
 * Runs one split of a video from the start button to the result page. A start checks the login,
 * the video and its duration, then uploads the file, creates a task and polls it, while the file
 * is checked for damage alongside. The outcome of the wait and the result of that check meet at
 * the end, where they decide between a message, the result page and a failure notice. The upload
 * is kept as a promise, so repeated starts share it.
 */
import { makeAutoObservable } from 'mobx';
import { isWhole } from '@/media';
import { videoPlayerEvent } from '@/media/player';
import { navigate } from '@/services/navigation';
import { errorMessage, reportFailure } from '@/services/request';
import { uploadFile } from '@/services/uploads';
import { UserStore } from '@/services/user';
import { isWebUrl } from '@/services/validators';
import {
  AudioToolRecordsController,
  buildVideoAiStoryboardResultFailFeedbackContent,
  isDoneOrFailed,
  pollTask,
  SPLIT_TYPE_LABELS,
  type TaskOutcome,
  TaskWait,
  ToolTaskStatus,
  VIDEO_SPLIT_TYPE_DURATION,
  VIDEO_SPLIT_TYPE_TRANSITION,
  type VideoSplitTask,
  videoSplitTaskCreate,
  videoSplitTaskQuery,
} from '@/tasks';
import { DAMAGED } from '@/tools/common/export/exportJob';
import { VideoTool } from '../common/VideoTool';
import { SegmentLength } from './SegmentLength';

export const HISTORY_TYPE = 'ai-video-storyboard';
const AI_STORYBOARD_POLL_INTERVAL_MS = 2000;
/**
 * With 2 s between queries, this allows about six minutes of waiting.
 */
const AI_STORYBOARD_POLL_MAX_COUNT = 180;

export const completionText = (splitType: number): string =>
  `${SPLIT_TYPE_LABELS[splitType] ?? '分镜'} 已完成`;

/** Splits a video into shots on the server. */
export class AiStoryboard {
  readonly video: VideoTool;
  readonly wait = new TaskWait({ later: 'stop', keepsCount: true });
  readonly segmentLength = new SegmentLength();
  splitType = VIDEO_SPLIT_TYPE_TRANSITION;
  /** Uploaded only once, even if the start is cancelled and repeated meanwhile. */
  private upload?: Promise<string>;

  constructor(readonly videoPath = '') {
    this.video = new VideoTool(videoPath);
    // Binding lets methods be passed without their object, as the start does with resolveVideoUrl.
    // The upload stays unobserved because nothing is drawn from it.
    makeAutoObservable<this, 'upload'>(this, { upload: false }, { autoBind: true });
  }

  get visit() {
    return this.video.visit;
  }

  selectMode(splitType: number): void {
    // Runs on a real change of mode. Tapping the mode that is already chosen leaves the length
    // alone.
    if (splitType !== this.splitType) this.segmentLength.set(this.segmentLength.seconds);
    this.splitType = splitType;
  }

  /**
   * Every check returns before the player is paused or anything is uploaded.
   */
  async startAiStoryboardTask(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    if (!this.videoPath) return this.visit.toast('请先选择视频', 'info');
    const { duration, hasFailed } = this.video.preview;
    if (!duration) return this.explainMissingLength(hasFailed);
    // Has to come before the parameters are built, because the field may still hold typed text
    // that was not committed.
    this.segmentLength.commitSplitDuration();
    videoPlayerEvent.pause();
    // Kept from the start, since the user may choose another mode while the server works.
    const { splitType } = this;
    // Runs while the server works, which takes longer.
    const checking = this.isVideoWhole();
    // The duration is sent in whole seconds and at least 1, so 0.4 becomes 1 and 12.6 becomes 13.
    // The segment length is left out in the other modes.
    const params = {
      duration: Math.max(1, Math.round(duration)),
      split_type: splitType,
      ...(splitType === VIDEO_SPLIT_TYPE_DURATION && {
        split_duration: this.segmentLength.seconds,
      }),
    };
    // The URL from the upload goes into the creation, and the new task's id into the polling.
    const outcome = await this.wait.run({
      pending: AudioToolRecordsController.shared().pending[HISTORY_TYPE],
      upload: this.resolveVideoUrl,
      create: (video_url) => videoSplitTaskCreate({ video_url, ...params }),
      poll: (task_id, signal) =>
        pollTask({
          query: () => videoSplitTaskQuery({ task_id }),
          isFinal: isDoneOrFailed,
          retryOn: 'all',
          signal,
          intervalMs: AI_STORYBOARD_POLL_INTERVAL_MS,
          maxQueries: AI_STORYBOARD_POLL_MAX_COUNT,
        }),
    });
    this.finish(outcome, { splitType, isWhole: await checking });
  }

  /** Asks the user to wait only if the player or the probe may still find the duration. */
  private async explainMissingLength(hasPlayerFailed: boolean): Promise<void> {
    // The probe is asked once the player has either failed or loaded without a duration. Before
    // that, the player may still deliver one.
    const isHopeless =
      (hasPlayerFailed || this.video.preview.isLoaded) &&
      !(await this.video.input?.describe())?.duration;
    if (isHopeless) this.visit.toast(this.visit.kind.texts.unreadable);
    else this.visit.toast('正在读取视频时长，请稍候', 'info');
  }

  private async resolveVideoUrl(): Promise<string> {
    if (isWebUrl(this.videoPath)) return this.videoPath;
    // The promise is stored before it settles, so a second start joins the running upload. A
    // failure clears it, so the next start tries again, and is rethrown for the current one.
    this.upload ??= this.uploadVideo().catch((error) => {
      this.upload = undefined;
      throw error;
    });
    return this.upload;
  }

  private async uploadVideo(): Promise<string> {
    const filePath = this.videoPath;
    // Content and photo library URIs are not file paths, so the check for an existing file is
    // skipped for them.
    const isFile = !/^(content|ph):/.test(filePath);
    if (isFile && !(await this.video.input?.path())) throw new Error('视频文件不存在');
    return (await uploadFile({ filePath, scene: 'ai-video-split', assetIsVideo: true })).url;
  }

  /**
   * Checks the file, because the server splits what it can read of a damaged video without a
   * warning.
   */
  private async isVideoWhole(): Promise<boolean> {
    const input = isWebUrl(this.videoPath) ? undefined : await this.video.input?.describe();
    // A web video has no local file to check and counts as whole. So does a check that fails or is
    // cancelled: just a definite "no" marks the video as damaged.
    return !input || this.visit.run((run) => isWhole(input, run)).catch(() => true);
  }

  private finish(
    outcome: TaskOutcome<string, VideoSplitTask>,
    sent: { splitType: number; isWhole: boolean },
  ): void {
    const { toast } = this.visit;
    if (outcome.end === 'timeout') toast('处理时间较长，请在历史记录中查看进度', 'info');
    if (outcome.end === 'no-task-id') toast('创建任务失败，未获取到任务ID');
    if (outcome.end === 'not-created') {
      reportFailure(outcome.error, errorMessage(outcome.error, '创建任务失败'));
    }
    // Past this line the outcome has a task. Ends without a message above return silently.
    if (outcome.end !== 'final') return;
    const { taskId } = outcome;
    // Values from the server win. What was sent, and the uploaded URL, fill in for fields that are
    // undefined.
    const { status, split_type = sent.splitType, video_url = outcome.source } = outcome.task;
    if (status === ToolTaskStatus.DONE) {
      if (sent.isWhole) toast(completionText(split_type), 'info');
      else toast(DAMAGED.video);
      // A damaged video still opens its result, with a flag, as the server may have split the
      // readable part.
      navigate('VideoAiStoryboardResult', { taskId, isDamaged: !sent.isWhole });
    } else {
      const task = { task_id: taskId, video_url, split_type };
      this.wait.showFailure(buildVideoAiStoryboardResultFailFeedbackContent(task));
    }
  }
}

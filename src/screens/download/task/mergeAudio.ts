/*
 * Prepares the merge of a video with its separate sound and turns the plugin's callbacks into one
 * hint and one progress bar. Downloading fills the bar up to 0.7 and merging takes it on to 0.99;
 * 1 is set only after the plugin has returned.
 */
import { getMediaDuration } from '@/media';
import { clamp } from '@/services/clamp';
import { headersFor } from '@/services/downloadHeaders';
import { formatFileSize } from '@/services/formatters';
import { videoMergeAudioPlugin } from '../plugins/videoMergeAudioPlugin';
import type { StepContext } from './RunningTask';

/** The part of the progress bar for downloading the sound. */
const DOWNLOAD = 0.7;

const percent = (fraction: number): string => `${Math.floor(fraction * 100)}%`;

/** Merges the separate sound of a video, and reports the progress. */
export async function mergeAudio(
  run: StepContext,
  filePath: string,
  audioUri: string,
): Promise<string> {
  const { task, signal } = run;
  const show = (hint: string, progress?: number) => {
    // Callbacks that arrive after a cancellation must not change the task any more.
    if (signal.aborted) return;
    task.setStatusHint(hint);
    if (progress !== undefined) task.setProgress(progress);
  };
  task.setStatus('merging');
  show('正在准备合并音视频...', 0);
  if (!task.duration) {
    const seconds = await getMediaDuration(filePath);
    if (seconds > 0) task.setDuration(seconds);
  }
  const merged = await videoMergeAudioPlugin({
    uid: task.uid,
    filePath,
    audioUri,
    headers: { ...headersFor(audioUri, task.uri, task.headers), ...task.audioHeaders },
    signal,
    onStageChange: show,
    onAudioDownloadRetry: (attempt) => show(`音轨下载重试中（第 ${attempt} 次）...`),
    onAudioDownloadProgress({ progress, speed }) {
      // A sound that is half loaded shows 50% in the hint but 0.35 on the bar.
      const part = clamp(progress, 0, 1);
      const pace = speed > 0 ? `  ${formatFileSize(speed)}/s` : '';
      show(`正在下载音轨... ${percent(part)}${pace}`, part * DOWNLOAD);
    },
    onProgress(milliseconds) {
      // Without a duration there is no fraction to show, so the bar stays where it is.
      if (!task.duration) return show('正在合并音视频...');
      // 5000 ms of a 10-second video give 0.5, which puts the bar at 0.7 + 0.5 × 0.29 = 0.845.
      const part = clamp(milliseconds / (task.duration * 1000), 0, 0.99);
      show(`正在合并音视频... ${percent(part)}`, Math.min(0.99, DOWNLOAD + part * 0.29));
    },
  });
  show('', 1);
  return merged;
}

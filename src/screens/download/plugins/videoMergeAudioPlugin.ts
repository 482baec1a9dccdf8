import { checkAndCreateDir, exists, generateUID, mergeAudioToVideo, stat, unlink } from '@/media';
import { AppConfig } from '@/services/AppConfig';
import { quietly } from '@/services/quietly';
import { awaitDownloadWithDownloader } from '../engines/awaitDownloadWithDownloader';
import type { DownloadProgress } from '../engines/DownloadEngine';
import { clearWorkFiles, ensureFileExists, workFile } from '../model/workFolder';

export interface VideoMergeAudioOptions {
  /** The task's uid, which is the prefix of its work files. */
  uid: string;
  filePath: string;
  audioUri: string;
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** Receives the merged duration in milliseconds. */
  onProgress?(milliseconds: number): void;
  onStageChange?(text: string): void;
  onAudioDownloadProgress?(info: DownloadProgress): void;
  onAudioDownloadRetry?(attempt: number, message: string): void;
}

/** Longer than any wait that a busy server may ask for, of which the engines report nothing. */
const IDLE_TIMEOUT_MS = 130_000;
/** A smaller file is an error message instead of a sound. */
const MIN_BYTES = 512;

/** Downloads the separate sound of a video, and merges it into the video. */
export async function videoMergeAudioPlugin(options: VideoMergeAudioOptions): Promise<string> {
  const { uid, filePath, onStageChange } = options;
  await ensureFileExists(filePath);
  await checkAndCreateDir(AppConfig.DownloadDir);
  const audioName = `${uid}_merged_audio.mp3`;
  const outputPath = workFile(`${uid}_merged.mp4`);
  try {
    onStageChange?.('正在下载音轨...');
    const audioPath = await downloadAudio(options, audioName);
    const isThere = (await exists(audioPath)) && (await stat(audioPath)) >= MIN_BYTES;
    if (!isThere) throw new Error('独立音轨过小，可能下载失败或非音频内容');
    onStageChange?.('音轨下载完成，正在合并音视频...');
    await mergeAudioToVideo({
      videoPath: filePath,
      audioPath,
      outputPath,
      copyVideo: true,
      copyAudio: true,
      onProgress: options.onProgress,
      signal: options.signal,
    });
    if (!(await exists(outputPath))) throw new Error('合并音视频失败');
    quietly(unlink(filePath));
    return outputPath;
  } catch (error) {
    await unlink(outputPath).catch(() => {});
    throw error;
  } finally {
    await clearWorkFiles(audioName);
  }
}

async function downloadAudio(options: VideoMergeAudioOptions, fileName: string): Promise<string> {
  const { filePath } = await awaitDownloadWithDownloader({
    uid: `${generateUID()}_merge_audio`,
    url: options.audioUri,
    fileName,
    headers: options.headers,
    progress: options.onAudioDownloadProgress,
    signal: options.signal,
    idleTimeoutMs: IDLE_TIMEOUT_MS,
    onRetry(attempt, message) {
      options.onStageChange?.(`音轨下载卡住，正在重试（第 ${attempt} 次）...`);
      options.onAudioDownloadRetry?.(attempt, message);
    },
  });
  return filePath;
}

/*
 * Saves and shares the sound and the subtitles of a dubbing result. Each export describes its
 * source as a RemoteFile and hands it to a function of '@/tasks'. Sounds also carry a `finish`
 * step that may replace the file with a marked copy. The album needs a video, so saveAudioToAlbum
 * swaps in the marking function for videos.
 */
import { fileNameOfUrl, generateUID, getFileName, unlink } from '@/media';
import {
  AIGCReviewStore,
  addAIGCVideoMetadata,
  generateAIGCAudioContentId,
  processAIGCAudioForShare,
} from '@/media/provenance';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { type RemoteFile, saveSoundAsVideo, saveToPublicFolder, shareRemoteFile } from '@/tasks';
import type { DubbingTask } from '../model/types';
import { rawSampleRateOf } from './readableSound';

const SAVE_FAILED = '保存失败，请稍后重试';

/** Returns a copy with AI metadata, or the original file if adding it fails. */
type Mark = typeof processAIGCAudioForShare;

/**
 * The content ID in the name keeps copies of the same file apart.
 */
const markVideo: Mark = async (path, folder, options) => {
  const copy = `${folder}/aigc_${options.contentId}_${getFileName(path)}`;
  return (await addAIGCVideoMetadata(path, copy, options)) ? copy : path;
};

const soundAt = (url: string, mark = processAIGCAudioForShare): RemoteFile => ({
  url,
  fileName: fileNameOfUrl(url, `${generateUID()}.mp3`),
  /**
   * In review mode, exported files get metadata that marks them as AI-generated. Errors are
   * ignored.
   */
  async finish(path, folder) {
    if (!AIGCReviewStore.shared().shouldAddImplicitMetadata) return path;
    const contentId = generateAIGCAudioContentId();
    const marked = await mark(path, folder, { contentId }).catch(() => path);
    // The unmarked file is deleted only when a copy has replaced it. If marking fails, both paths
    // are equal, and deleting would lose the only file.
    if (marked !== path) quietly(unlink(path));
    return marked;
  },
});

const subtitlesAt = (url: string, taskId: string): RemoteFile => ({
  url,
  fileName: fileNameOfUrl(url, `${taskId}.srt`),
});

const sayNoSound = () => showToast(SAVE_FAILED, { type: 'error' });

export const saveAudio = async ({ result_url }: DubbingTask): Promise<void> =>
  result_url ? saveToPublicFolder('audio', soundAt(result_url), SAVE_FAILED) : sayNoSound();

export async function saveAudioToAlbum(task: DubbingTask): Promise<void> {
  if (!task.result_url) return sayNoSound();
  const sound = soundAt(task.result_url, markVideo);
  // The rate is set only for ".pcm" results, whose samples do not state it: 48,000 for quality 1,
  // otherwise 24,000.
  await saveSoundAsVideo({ ...sound, rawSampleRate: rawSampleRateOf(task) }, SAVE_FAILED);
}

export const shareAudio = (url: string) => shareRemoteFile('分享音频文件', soundAt(url));

export const saveSubtitles = (url: string, taskId: string) =>
  saveToPublicFolder('subtitle', subtitlesAt(url, taskId), SAVE_FAILED);

export const shareSubtitles = (url: string, taskId: string) =>
  shareRemoteFile('分享字幕', subtitlesAt(url, taskId));

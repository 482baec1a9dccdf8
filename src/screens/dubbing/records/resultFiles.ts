import { fileNameOfUrl, generateUID, getFileName, unlink } from '@/media';
import {
  AIGCReviewStore,
  addAIGCAudioMetadata,
  addAIGCVideoMetadata,
  generateAIGCAudioContentId,
} from '@/media/provenance';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { type RemoteFile, saveSoundAsVideo, saveToPublicFolder, shareRemoteFile } from '@/tasks';
import type { DubbingTask } from '../model/types';

const SAVE_FAILED = '保存失败，请稍后重试';

/** Under store review, what leaves the app declares itself as generated; a mark that fails stops nothing. */
const markedBy =
  (mark: typeof addAIGCVideoMetadata): RemoteFile['finish'] =>
  async (path, folder) => {
    if (!AIGCReviewStore.shared().shouldAddImplicitMetadata) return path;
    const contentId = generateAIGCAudioContentId();
    const copy = `${folder}/aigc_${contentId}_${getFileName(path)}`;
    if (!(await mark(path, copy, { contentId }).catch(() => false))) return path;
    quietly(unlink(path));
    return copy;
  };

const soundAt = (url: string, mark = addAIGCAudioMetadata): RemoteFile => ({
  url,
  fileName: fileNameOfUrl(url, `${generateUID()}.mp3`),
  finish: markedBy(mark),
});

const subtitlesAt = (url: string, taskId: string): RemoteFile => ({
  url,
  fileName: fileNameOfUrl(url, `${taskId}.srt`),
});

const sayNoSound = () => showToast(SAVE_FAILED, { type: 'error' });

export const saveAudio = async ({ result_url }: DubbingTask): Promise<void> =>
  result_url ? saveToPublicFolder('audio', soundAt(result_url), SAVE_FAILED) : sayNoSound();

export const saveAudioToAlbum = async ({ result_url }: DubbingTask): Promise<void> =>
  result_url
    ? saveSoundAsVideo(soundAt(result_url, addAIGCVideoMetadata), SAVE_FAILED)
    : sayNoSound();

export const shareAudio = (url: string) => shareRemoteFile('分享音频文件', soundAt(url));

export const saveSubtitles = (url: string, taskId: string) =>
  saveToPublicFolder('subtitle', subtitlesAt(url, taskId), SAVE_FAILED);

export const shareSubtitles = (url: string, taskId: string) =>
  shareRemoteFile('分享字幕', subtitlesAt(url, taskId));

/*
 * Actions for a result sound: save it as audio or video, share it, open its folder or trim it.
 * Saving and sharing accept web addresses only and answer others with a toast.
 */
import { fileNameOfUrl, generateUID, getAndroidPublicDownloadDescription } from '@/media';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { isWebUrl } from '@/services/validators';
import { openPublicFolder, saveSoundAsVideo, saveToPublicFolder, shareRemoteFile } from '@/tasks';

export const audioFolderDescription = getAndroidPublicDownloadDescription('audio');

/**
 * Passes a unique `.mp3` name as the second argument, for instance the prefix `voice_` followed by
 * a new ID. Sharing uses no prefix.
 */
const soundAt = (url: string, prefix = '') => ({
  url,
  fileName: fileNameOfUrl(url, `${prefix}${generateUID()}.mp3`),
});

export const openAudioFolder = (): Promise<void> => openPublicFolder('audio');

export async function saveAudioFile(url: string, prefix: string): Promise<void> {
  if (!isWebUrl(url)) return showToast('暂仅支持网络音频保存到目录');
  await saveToPublicFolder('audio', soundAt(url, prefix), '保存失败');
}

export async function shareAudio(url: string): Promise<void> {
  if (!isWebUrl(url)) return showToast('仅支持网络音频文件分享');
  await shareRemoteFile('分享音频文件', soundAt(url));
}

export async function saveAudioAsVideo(url: string, prefix: string): Promise<void> {
  if (!isWebUrl(url)) return showToast('暂仅支持网络音频保存到相册');
  await saveSoundAsVideo(soundAt(url, prefix), '保存失败');
}

/**
 * Checks only for an empty URL, so unlike the actions above it also takes a local path.
 */
export const trimAudio = (url: string): void =>
  url ? navigate('AudioClip', { audioPath: url }) : showToast('暂无音频链接');

// Exports sounds made by the server: to a public folder, to the album or to another app.
import type { ImageSourcePropType } from 'react-native';
import {
  ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG,
  ANDROID_PUBLIC_DOWNLOAD_SUBTITLE_OPEN_DOCUMENT_ARG,
  AUDIO_POSTER,
  audioToMP4,
  copyAssetToCache,
  extensionOf,
  generateUID,
  getAndroidPublicDownloadDescription,
  openAlbum,
  openDocumentDir,
  rawToWav,
  saveLocalFileToAndroidPublicDownloads,
  saveToAlbum,
  shareFile,
  withDownloaded,
} from '@/media';
import { doubleTapGuard } from '@/services/doubleTap';
import { showConfirmModal, showToast, whileLoading } from '@/services/overlays';
import { maySaveToAlbum } from '@/services/permissions/album';
import { saveFailure } from '@/services/storageFull';
import { afterInteractions } from '@/services/waiting';
import {
  IMG_MODAL_BANNER_AUDIO,
  IMG_MODAL_BANNER_MP3,
  IMG_MODAL_BANNER_MP4,
  IMG_MODAL_BANNER_TEXT,
} from '@/theme/pictures';

export interface RemoteFile {
  url: string;
  fileName: string;
  /**
   * Final processing before the file is exported. May write into `folder`; returns the path of the
   * file to export.
   */
  finish?(path: string, folder: string): Promise<string>;
  /** Sample rate of a file with raw samples (PCM), which doesn't contain it. */
  rawSampleRate?: number;
}

/** Kept this long, because the receiving app may read the file later. */
const SHARED_FILE_LIFE_MS = 10 * 60_000;

const folders = {
  audio: ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG,
  subtitle: ANDROID_PUBLIC_DOWNLOAD_SUBTITLE_OPEN_DOCUMENT_ARG,
};
type FolderKind = keyof typeof folders;

const unchanged = async (path: string) => path;

// The loading overlay blocks a second tap only once it shows, which may be after a permission
// dialog.
const once = doubleTapGuard();

/** Runs work under the loading overlay. On failure it shows `failureText` and returns undefined. */
async function attempt<T>(text: string, failureText: string, work: () => Promise<T>) {
  try {
    return { value: await whileLoading({ text }, work) };
  } catch (error) {
    showToast(saveFailure(error, failureText), { type: 'error' });
  }
}

function showSaved(
  banner: ImageSourcePropType,
  format: string,
  description: string,
  open: () => unknown,
): void {
  showConfirmModal({
    bannerImage: banner,
    bannerImageStyle: { width: 277, height: format === 'SRT' ? 96 : 114 },
    title: `已保存为 ${format}`,
    description,
    confirmButtonText: '去查看',
    cancelButtonText: '知道了',
    onConfirm: () => void open(),
  });
}

export const openPublicFolder = (kind: FolderKind): Promise<void> =>
  openDocumentDir(folders[kind]).catch(() => showToast('无法打开文件管理器', { type: 'error' }));

export const saveToPublicFolder = (kind: FolderKind, file: RemoteFile, failureText: string) =>
  once(`${kind} ${file.url}`, () => putIntoPublicFolder(kind, file, failureText));

async function putIntoPublicFolder(
  kind: FolderKind,
  { url, fileName, finish = unchanged }: RemoteFile,
  failureText: string,
): Promise<void> {
  const save = async (path: string, folder: string) =>
    saveLocalFileToAndroidPublicDownloads(await finish(path, folder), fileName, kind);
  if (!(await attempt('保存中...', failureText, () => withDownloaded(url, save, { fileName }))))
    return;
  const description = `文件已保存至：${getAndroidPublicDownloadDescription(kind)}`;
  const open = () => openPublicFolder(kind);
  if (kind === 'subtitle') return showSaved(IMG_MODAL_BANNER_TEXT, 'SRT', description, open);
  const format = extensionOf(fileName).slice(1).toUpperCase() || 'MP3';
  const banner = format === 'MP3' ? IMG_MODAL_BANNER_MP3 : IMG_MODAL_BANNER_AUDIO;
  showSaved(banner, format, description, open);
}

/** The album accepts no audio files, so the sound is saved as a video with a still picture. */
export const saveSoundAsVideo = (file: RemoteFile, failureText: string) =>
  once(`album ${file.url}`, () => putIntoAlbum(file, failureText));

async function putIntoAlbum(
  { url, fileName, finish = unchanged, rawSampleRate }: RemoteFile,
  failureText: string,
): Promise<void> {
  if (!(await maySaveToAlbum())) return;
  async function save(path: string, folder: string) {
    const audioPath = rawSampleRate ? `${folder}/sound.wav` : path;
    if (rawSampleRate) await rawToWav(path, rawSampleRate, audioPath);
    const posterPath = await copyAssetToCache(AUDIO_POSTER);
    const outputPath = `${folder}/${generateUID()}.mp4`;
    await audioToMP4({ audioPath, posterPath, outputPath });
    await saveToAlbum({ path: await finish(outputPath, folder) });
  }
  if (!(await attempt('保存中...', failureText, () => withDownloaded(url, save, { fileName }))))
    return;
  showSaved(IMG_MODAL_BANNER_MP4, 'MP4', '文件已保存至相册', openAlbum);
}

export const shareRemoteFile = (title: string, file: RemoteFile) =>
  once(`share ${file.url}`, () => share(title, file));

async function share(
  title: string,
  { url, fileName, finish = unchanged }: RemoteFile,
): Promise<void> {
  const options = { fileName, keepForMs: SHARED_FILE_LIFE_MS };
  const file = await attempt('下载中...', '分享准备失败', () =>
    withDownloaded(url, finish, options),
  );
  if (!file) return;
  await afterInteractions();
  await shareFile({ title, filePath: file.value });
}

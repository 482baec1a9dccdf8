import { tool } from './phone';

/** Subfolders of "Download", which the user can open in the file manager. */
const folders = {
  audio: 'Tamble/音频',
  subtitle: 'Tamble/字幕',
  video: 'Tamble/视频',
  image: 'Tamble/图片',
  text: 'Tamble/文字',
};
export type PublicFolderKind = keyof typeof folders;

export const ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG = `Download/${folders.audio}`;
export const ANDROID_PUBLIC_DOWNLOAD_SUBTITLE_OPEN_DOCUMENT_ARG = `Download/${folders.subtitle}`;

export async function saveLocalFileToAndroidPublicDownloads(
  path: string,
  fileName: string,
  kind: PublicFolderKind = 'audio',
): Promise<void> {
  if (!tool?.saveFileToPublicDownloads) throw new Error('SAVE_FILE_TO_DOWNLOAD_UNAVAILABLE');
  await tool.saveFileToPublicDownloads(path, fileName, folders[kind]);
}

export const saveLocalAudioFileToUserVisibleDirectory = (
  path: string,
  fileName: string,
): Promise<void> => saveLocalFileToAndroidPublicDownloads(path, fileName, 'audio');

export const getAndroidPublicDownloadDescription = (kind: PublicFolderKind): string =>
  `系统「下载」中的「${folders[kind]}」文件夹`;

export const getAndroidDubbingAudioSavedDescription = (): string =>
  getAndroidPublicDownloadDescription('audio');

/** Makes the album list a new file; returns whether that worked. */
export async function scanMediaFile(path: string): Promise<boolean> {
  if (!tool?.scanFile) return false;
  return tool.scanFile(path).then(
    () => true,
    () => false,
  );
}

/** Opens the file manager at a folder of the shared storage. */
export async function openDocumentDir(folder: string): Promise<void> {
  try {
    if (!tool?.openDocumentDir) throw new Error('The phone has no file manager to open');
    await tool.openDocumentDir(folder);
  } catch (cause) {
    throw new Error('无法打开文件管理器', { cause });
  }
}

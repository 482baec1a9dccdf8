import {
  AUDIO_POSTER,
  checkAndCreateDir,
  describeInput,
  exists,
  ffmpeg,
  getFileName,
  moveFile,
  saveLocalAudioFileToUserVisibleDirectory,
  saveToAlbum,
  stillArguments,
  unlink,
} from '@/media';
import { isCover } from '@/platform/mediaStreams';
import { AppConfig } from '@/services/AppConfig';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { quietly } from '@/services/quietly';
import type { MediaKind, SaveTo } from '../model/DownloadTaskOptions';
import { ensureFileExists } from '../model/workFolder';
import { TranscodingSettingsStore } from '../settings/TranscodingSettingsStore';
import { audioToMP4Plugin } from './convertPlugins';

export interface SaveOptions {
  filePath: string;
  saveTo: SaveTo;
  type: MediaKind;
  /** Called with the final work file before it is copied or moved to its place. */
  onSaving?(filePath: string): void;
  signal?: AbortSignal;
}

/** Saves a file to the album or a folder, and returns the path of the app's own copy. */
export async function savePlugin(saving: SaveOptions): Promise<string> {
  const { saveTo, type, onSaving } = saving;
  await ensureFileExists(saving.filePath);
  const filePath = await forItsPlace(saving);
  const fileName = getFileName(filePath) || `download_${Date.now()}`;

  if (type === 'audio' || saveTo === 'document') await ensurePlayable(filePath, type);
  onSaving?.(filePath);
  if (type === 'audio') {
    // The record refers to the work copy, so that deleting it does not delete the user's file.
    await saveLocalAudioFileToUserVisibleDirectory(filePath, fileName);
    return filePath;
  }
  if (saveTo === 'document') return moveToDocuments(filePath, fileName);
  await saveIntoAlbum(filePath, type);
  return filePath;
}

/** Converts what its place or other apps would not accept. */
async function forItsPlace({ filePath, type, saveTo, signal }: SaveOptions): Promise<string> {
  if (type === 'image' && /\.webp$/i.test(filePath)) {
    const { autoWebpToJpg } = TranscodingSettingsStore.shared();
    return autoWebpToJpg ? webpToJpg(filePath, signal) : filePath;
  }
  if (type !== 'video' || saveTo === 'document') return filePath;
  // Streams of radio stations look like videos until they are downloaded.
  const isSound = (await isWithoutVideo(filePath)) && (await describeInput(filePath)).sounds.length;
  return isSound ? audioToMP4Plugin({ filePath, poster: AUDIO_POSTER, signal }) : filePath;
}

/** Unlike `describeInput`, also finds a video whose codec FFmpeg does not know. */
async function isWithoutVideo(filePath: string): Promise<boolean> {
  const found = await ffmpeg.mediaInformation(filePath).catch(() => null);
  return (
    !!found && !found.streams.some((stream) => stream.codec_type === 'video' && !isCover(stream))
  );
}

/** Rejects files without playable content. Unlike the album, folders do not check them. */
async function ensurePlayable(filePath: string, type: MediaKind): Promise<void> {
  // FFmpeg does not support all image formats.
  if (type === 'image') return;
  const { picture, sounds } = await describeInput(filePath);
  if (type === 'audio' && !sounds.length) throw new Error('文件中没有可识别的音频');
  if (type === 'video' && !picture && !sounds.length) throw new Error('文件中没有可识别的视频');
}

/** Converts to JPG, because many apps do not support WebP. Returns the original if that fails. */
async function webpToJpg(filePath: string, signal?: AbortSignal): Promise<string> {
  const outputPath = filePath.replace(/\.webp$/i, '.jpg');
  const input = await describeInput(filePath);
  // Makes the conversion of an animation fail, instead of keeping only its first frame.
  const args = stillArguments(input, outputPath, { keepsFrames: true });
  const run = await ffmpeg.run(args, { signal }).catch(() => null);
  const isDone = !!run?.succeeded && (await exists(outputPath));
  quietly(unlink(isDone ? filePath : outputPath));
  return isDone ? outputPath : filePath;
}

async function saveIntoAlbum(path: string, type: MediaKind): Promise<void> {
  try {
    await saveToAlbum({ path, type: type === 'video' ? 'video' : 'photo' });
  } catch (error) {
    const { message } = error as Error;
    UmengHelper.onEvent(UmengEventId.EventDownloadOkButSaveError, { err_msg: message });
    throw error;
  }
}

async function moveToDocuments(filePath: string, fileName: string): Promise<string> {
  await checkAndCreateDir(AppConfig.DocumentDir);
  const [, name, extension] = /^(.*?)(\.[^.]*)?$/s.exec(fileName)!;
  let target = `${AppConfig.DocumentDir}/${fileName}`;
  // Avoids overwriting a user's file.
  for (let count = 1; await exists(target); count++) {
    target = `${AppConfig.DocumentDir}/${name} (${count})${extension ?? ''}`;
  }
  await moveFile(filePath, target);
  return target;
}

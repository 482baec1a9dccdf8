/*
 * Saves media files to the phone's album and opens the album. Known native failures become
 * messages a user can understand; others are passed on unchanged.
 */
import { quietly } from '@/services/quietly';
import { toUri } from './names';
import { photoAlbum, tool } from './phone';

export interface SaveToAlbumOptions {
  path: string;
  /** Detected by the file if not given. */
  type?: 'photo' | 'video';
}

/**
 * Matches either an error code or a text, since the message differs between platforms.
 */
const unreadable = /3302|PHPhotosErrorDomain|InvalidResource|系统无法识别该文件/;

/** Copies a file to the album; the original stays. */
export async function saveToAlbum({ path, type }: SaveToAlbumOptions): Promise<void> {
  try {
    await photoAlbum.save(toUri(path), { album: 'Camera', type });
  } catch (error) {
    const { message } = error as Error;
    if (unreadable.test(message)) {
      throw new Error('无法保存到相册：系统无法识别该文件（可能格式异常、文件损坏或与类型不符）。');
    }
    if (message.includes('Unknown error from a native module')) {
      throw new Error('无法保存到相册：系统写入失败（可能仍是视频格式兼容问题，建议转码后重试）。');
    }
    throw error;
  }
}

export async function openAlbum(): Promise<void> {
  // Not awaited, and does nothing where the tool or its method is missing.
  quietly(tool?.openAlbum?.());
}

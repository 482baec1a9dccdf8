/*
 * Turns a picked sound or video into an uploaded sound file. A content or photo library URI is
 * first copied into the cache, a video is then converted to mp3, and the resulting file is
 * uploaded under a key made from the time. Files created on the way are recorded in workFiles and
 * deleted at the end, whether or not the upload succeeds.
 */
import {
  copyAtomically,
  decodeFilePath,
  extensionOf,
  getFileName,
  unlink,
  videoToMP3,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { uploadToOss } from '@/services/uploads';

const COMMON_VIDEO_EXTENSIONS = ['mp4', 'mov', 'avi', 'webm', 'mkv', 'flv'];
/**
 * Decides what gets converted. It is wider than the common list: an m4v file is converted here,
 * yet isCommonVideo returns false for it.
 */
const VIDEO_EXTENSIONS = [...COMMON_VIDEO_EXTENSIONS, 'm4v', '3gp', 'wmv'];

/** Validates the extension, because it becomes part of a path and an object key. */
const safeExtension = (name: string): string =>
  /^\.([a-z\d]{1,5})$/i.exec(extensionOf(name))?.[1] ?? 'mp3';

export const isCommonVideo = (name: string): boolean =>
  COMMON_VIDEO_EXTENSIONS.includes(safeExtension(name).toLowerCase());

/** Uploads a sound, or the sound of a video, and resolves with its URL. */
export async function uploadSound(uri: string, fileName: string): Promise<string> {
  const name = fileName || getFileName(uri);
  const isVideo = VIDEO_EXTENSIONS.includes(safeExtension(name).toLowerCase());
  const workFiles: string[] = [];
  function workFile(prefix: string, extension: string): string {
    // The video copy and its mp3 can be named within the same millisecond, so their prefixes have
    // to differ.
    const path = `${fileSystem.constants.cacheDir}/${prefix}_${Date.now()}.${extension}`;
    workFiles.push(path);
    return path;
  }

  try {
    let filePath = decodeFilePath(uri);
    if (/^(content|ph):\/\//.test(uri)) {
      filePath = workFile('recognize_video', isVideo ? 'mp4' : safeExtension(name).toLowerCase());
      await copyAtomically(uri, filePath);
    }
    if (isVideo) {
      const videoPath = filePath;
      filePath = workFile('recognize_audio', 'mp3');
      await videoToMP3({ videoPath, outputPath: filePath });
    }
    // Takes the extension from the final path, not from the original name: clip.MOV has become an
    // mp3 by now.
    const objectKey = `userdata/peiyin-voice/${Date.now()}.${safeExtension(filePath)}`;
    return (await uploadToOss({ apiSource: 'aliyun', filePath, objectKey })).url;
  } finally {
    for (const path of workFiles) quietly(unlink(path));
  }
}

import {
  checkAndCreateDir,
  decodeFilePath,
  FFmpegError,
  getMediaDuration,
  unlink,
  videoToMP3,
} from '@/media';
import { documentPickerAudioTypes, pickMediaFormAlbum, pickSingleDocument } from '@/media/picker';
import { AppConfig } from '@/services/AppConfig';
import { whileLoading } from '@/services/overlays';
import { checkAndRequestPhotoLibraryPermission } from '@/services/permissions';
import { errorMessage, reportFailure } from '@/services/request';
import { unixSeconds } from '@/services/unixSeconds';
import { uploadToOss } from '@/services/uploads';
import { UserStore } from '@/services/user';
import { type MaterialKind, materialApi } from './api';

const UPLOAD_FAILED = '上传失败，请重试';

async function upload(kind: MaterialKind, filePath: string, duration?: number): Promise<void> {
  const userCode = UserStore.shared().userInfo?.user_code;
  const objectKey = `userdata/${kind}/${userCode}_${unixSeconds()}.mp3`;
  const { url } = await uploadToOss({ apiSource: 'aliyun', filePath, objectKey });
  await materialApi(kind).upload(url, duration || (await getMediaDuration(filePath)));
}

/** Each function lets the user pick a file, and returns the function that uploads it. */
const sources = {
  async album(kind: MaterialKind) {
    if (!(await checkAndRequestPhotoLibraryPermission())) return;
    const [video] = await pickMediaFormAlbum({ mediaType: 'video', selectionLimit: 1 });
    if (!video?.uri) return;
    return async () => {
      const outputPath = `${AppConfig.AudioDir}/${unixSeconds()}.mp3`;
      try {
        await checkAndCreateDir(AppConfig.AudioDir);
        await videoToMP3({ videoPath: decodeFilePath(video.uri), outputPath });
        await upload(kind, outputPath, video.duration);
      } finally {
        await unlink(outputPath).catch(() => {});
      }
    };
  },
  async document(kind: MaterialKind) {
    const file = await pickSingleDocument({ type: documentPickerAudioTypes });
    if (!file) return;
    // Only decodes file URIs; a content URI has to stay unchanged.
    return () => upload(kind, file.uri.startsWith('file:') ? decodeFilePath(file.uri) : file.uri);
  },
};

export type SoundSource = keyof typeof sources;

/** Resolves with whether a sound was uploaded. Shows errors itself. */
export async function importSound(kind: MaterialKind, source: SoundSource): Promise<boolean> {
  if (!UserStore.shared().checkLogin()) return false;
  try {
    const work = await sources[source](kind);
    if (!work) return false;
    await whileLoading({ text: '正在上传中...' }, work);
    return true;
  } catch (error) {
    // The message of an `FFmpegError` is its log, which is of no use to users.
    reportFailure(
      error,
      error instanceof FFmpegError ? UPLOAD_FAILED : errorMessage(error, UPLOAD_FAILED),
    );
    return false;
  }
}

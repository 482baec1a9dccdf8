import {
  getFileName,
  NoSoundError,
  saveLocalAudioFileToUserVisibleDirectory,
  videoToMP3,
} from '@/media/service';
import { type ExportJob, ExportNotice } from '../common/VideoExport';

async function saveToMusic(path: string): Promise<string> {
  await saveLocalAudioFileToUserVisibleDirectory(path, getFileName(path)).catch(() => {
    throw new ExportNotice('保存失败');
  });
  return '保存成功';
}

export const audioJob: ExportJob = {
  name: 'extracted_audio',
  extension: '.mp3',
  make: ({ inputPath, ...files }) =>
    videoToMP3({ ...files, videoPath: inputPath }).catch((error) => {
      throw error instanceof NoSoundError ? new ExportNotice(error.message) : error;
    }),
  deliver: saveToMusic,
};

/*
 * Converts the sound of a tool's video to MP3 and saves it in a directory that the user can see.
 */
import {
  getFileName,
  NoSoundError,
  saveLocalAudioFileToUserVisibleDirectory,
  videoToMP3,
} from '@/media/service';
import { type ExportJob, ExportNotice } from '../common/VideoExport';
import type { VideoTool } from '../common/VideoTool';

async function saveToMusic(path: string): Promise<string> {
  // Whatever the reason for a failure, it becomes a notice with one fixed text.
  await saveLocalAudioFileToUserVisibleDirectory(path, getFileName(path)).catch(() => {
    throw new ExportNotice('保存失败');
  });
  return '保存成功';
}

/**
 * The duration is multiplied by 1000 for the job's length, so 2.5 becomes 2500.
 */
export const audioJob = (tool: VideoTool): ExportJob => ({
  name: 'extracted_audio',
  extension: '.mp3',
  length: tool.duration * 1000,
  make: ({ inputPath, ...files }) =>
    videoToMP3({ ...files, videoPath: inputPath }).catch((error) => {
      throw error instanceof NoSoundError ? new ExportNotice(error.message) : error;
    }),
  deliver: saveToMusic,
});

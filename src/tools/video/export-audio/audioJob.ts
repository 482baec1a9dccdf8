/*
 * Turns the sound of a video into an MP3 file and delivers it to the public audio folder.
 */
import { NoSoundError, videoToMP3 } from '@/media';
import { toPublicFolder } from '@/tools/common/export/deliveries';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';

export const audioJob: ExportJob = {
  name: 'extracted_audio',
  extension: '.mp3',
  needsNoPicture: true,
  make: ({ inputPath, ...files }) =>
    videoToMP3({ ...files, videoPath: inputPath }).catch((error) => {
      // A video without sound becomes a notice with the error's own message, while other errors
      // pass through unchanged.
      throw error instanceof NoSoundError ? new ExportNotice(error.message) : error;
    }),
  deliver: toPublicFolder('audio'),
};

/*
 * Turns one voice effect into an export job that produces an MP3 and throws when the conversion
 * reports no success.
 */
import { changeVoice, type VoiceChangeEffect } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';

export const voiceJob = ({ id, label }: VoiceChangeEffect): ExportJob => ({
  name: `音频变声_${label}`,
  extension: '.mp3',
  async make(files) {
    const { success, error } = await changeVoice({ ...files, effect: id });
    if (!success) throw new Error(error);
  },
});

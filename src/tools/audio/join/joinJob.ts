/*
 * Describes the export that plays sounds one after another.
 */
import { produce } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { combine, saveCombined } from '../common/combine';

/** `length` is the total duration of all inputs in milliseconds. */
export const joinJob = (length: number): ExportJob => ({
  name: 'audio_splice',
  length,
  make({ inputs, ...files }) {
    // Three inputs give `concat=n=3:v=0:a=1`, which means three segments, no video stream and one
    // audio stream.
    const filter = `concat=n=${inputs.length}:v=0:a=1`;
    return produce(files.outputPath, (output) => combine({ inputs, filter }, output), files);
  },
  deliver: saveCombined('音频拼接'),
  commandFailure: '导出失败，请重试',
});

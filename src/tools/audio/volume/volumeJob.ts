/*
 * Describes an export that sends the sound through a chain of audio filters and encodes it as MP3.
 * The arguments are built inside `make`, because the filters and cover options depend on the input
 * that `produceFrom` passes in.
 */
import { coverOptions, produceFrom, withoutSurround } from '@/media';
import { toPublicFolder } from '@/tools/common/export/deliveries';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { type Fades, fadeFilters, mp3Encoding } from '../common/encoding';

/** `volume` is in percent of the original. */
export const volumeJob = (volume: number, fades: Fades): ExportJob => ({
  name: 'volume_audio',
  make: (files) =>
    produceFrom(files, (input, output) => {
      // The filters run in this order, joined by commas into one `-af` argument. A volume of 150
      // becomes `volume=1.50`. The duration is in seconds and is converted to milliseconds, the
      // unit of the fades.
      const chain = [
        ...withoutSurround(input.sounds),
        `volume=${(volume / 100).toFixed(2)}`,
        ...fadeFilters(fades, input.duration * 1000),
      ];
      return [
        ...['-i', input.path, ...coverOptions(input)],
        ...['-af', chain.join(','), ...mp3Encoding(), '-y', output],
      ];
    }),
  deliver: toPublicFolder('audio', { prefix: '音频音量调节', failure: '导出失败' }),
});

import {
  decimal,
  inEvenFrames,
  type MediaInput,
  normalizeVideoFilters,
  openToCopy,
  playsIn,
  produceWithFallback,
  withSeekable,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { usualEncoding } from '../common/encoding';

/**
 * Shows the first frame from time 0, and the last one until the end. Otherwise a screen recording
 * without its sound would end with the last movement.
 */
const keepLength = ({ duration }: MediaInput): string =>
  [
    'setts=pts=PTS-not(N)*max(PTS\\,0)',
    'dts=DTS-not(N)*max(PTS\\,0)',
    `duration=if(eq(NEXT_PTS\\,NOPTS)\\,max(DURATION\\,${decimal(duration)}/TB-PTS)\\,DURATION)`,
  ].join(':');

export const silenceJob: ExportJob = {
  name: 'silenced_video',
  async make(files) {
    const { input } = files;
    if (!input.sounds.length) throw new ExportNotice('该视频没有声音');
    const filters = [...normalizeVideoFilters(inEvenFrames(input), { keepHdr: true }), 'null'].join(
      ',',
    );
    const encoded = ['-vf', filters, ...usualEncoding()];
    const isPlayable = playsIn(files.outputPath, input.picture?.codec ?? '');
    const ways = isPlayable ? [['-c', 'copy', '-bsf:v', keepLength(input)], encoded] : [encoded];
    // In an MPEG stream, FFmpeg counts time from the first track that it reads, which would drop
    // the delay before the picture.
    await withSeekable(input, files, (opened) =>
      produceWithFallback(
        files.outputPath,
        (output) =>
          ways.map((way) => [...openToCopy(opened), '-map', '0:V:0', ...way, '-y', output]),
        files,
      ),
    );
  },
};

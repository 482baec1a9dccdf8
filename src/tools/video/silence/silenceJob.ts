import { normalizeVideoFilters, playsIn, produceWithFallback, withSeekable } from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { usualEncoding } from '../common/encoding';

/** Shows the first frame from time 0 on: without its sound, a picture that starts late would lose its lead. */
const KEEP_LEAD = 'setts=pts=PTS-not(N)*max(PTS\\,0):dts=DTS-not(N)*max(PTS\\,0)';

export const silenceJob: ExportJob = {
  name: 'silenced_video',
  async make(files) {
    const { input } = files;
    if (!input.sounds.length) throw new ExportNotice('该视频没有声音');
    const filters = [...normalizeVideoFilters(input, { keepHdr: true }), 'null'].join(',');
    const encoded = ['-vf', filters, ...usualEncoding()];
    const isPlayable = playsIn(files.outputPath, input.picture?.codec ?? '');
    const ways = isPlayable ? [['-c', 'copy', '-bsf:v', KEEP_LEAD], encoded] : [encoded];
    // In an MPEG stream FFmpeg counts from the first of the tracks that it reads, which drops the lead.
    await withSeekable(input, files, ({ path }) =>
      produceWithFallback(
        files.outputPath,
        (output) => ways.map((way) => ['-i', path, '-map', '0:V:0', ...way, '-y', output]),
        files,
      ),
    );
  },
};

import {
  copyPicture,
  inEvenFrames,
  keepLength,
  normalizeVideoFilters,
  oneGraph,
  openToCopy,
  picturePlaysIn,
  produceWithFallback,
  withSeekable,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { usualEncoding } from '../common/encoding';

export const silenceJob: ExportJob = {
  name: 'silenced_video',
  keepsLength: true,
  async make(files) {
    const { input } = files;
    if (!input.sounds.length) throw new ExportNotice('该视频没有声音');
    const filters = [...normalizeVideoFilters(inEvenFrames(input), { keepHdr: true }), 'null'].join(
      ',',
    );
    const encoded = ['-vf', filters, ...usualEncoding()];
    const isPlayable = picturePlaysIn(files.outputPath, input);
    const ways = isPlayable
      ? [[...copyPicture(files.outputPath, input), ...keepLength(input, files.outputPath)], encoded]
      : [encoded];
    // In an MPEG stream, FFmpeg counts time from the first track that it reads, which would drop
    // the delay before the picture.
    await withSeekable(input, files, (opened) =>
      produceWithFallback(
        files.outputPath,
        (output) =>
          ways.map((way) => [
            ...[...oneGraph(opened), ...openToCopy(opened)],
            ...['-map', '0:V:0', ...way, '-y', output],
          ]),
        files,
      ),
    );
  },
};

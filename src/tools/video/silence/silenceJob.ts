/*
 * Removes the sound of a video while keeping the timing and length of its picture. It prepares two
 * sets of FFmpeg arguments, one that copies the picture and one that encodes it through filters,
 * and passes those that suit the output to `produceWithFallback`.
 */
import {
  copyPicture,
  filteredPicture,
  inEvenFrames,
  keepLength,
  normalizeVideoFilters,
  openToCopy,
  picturePlaysIn,
  produceWithFallback,
  steadyInput,
  withSeekable,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { defaultEncoding } from '../common/encoding';

export const silenceJob: ExportJob = {
  name: 'silenced_video',
  keepsLength: true,
  async make(files) {
    const { input } = files;
    // Stops before any work is done, since there is nothing to remove.
    if (!input.sounds.length) throw new ExportNotice('该视频没有声音');
    const filters = normalizeVideoFilters(inEvenFrames(input), { keepHdr: true });
    const encoded = [...filteredPicture(input, filters), ...defaultEncoding()];
    const copied = [
      ...copyPicture(files.outputPath, input),
      ...keepLength(input, files.outputPath),
    ];
    // Copying comes first because it needs no new encoding. It is left out if the picture would
    // not play in the output.
    const ways = picturePlaysIn(files.outputPath, input) ? [copied, encoded] : [encoded];
    // In an MPEG stream, FFmpeg counts time from the first track that it reads, which would drop
    // the delay before the picture.
    await withSeekable(input, files, (opened) =>
      produceWithFallback(
        files.outputPath,
        (output) =>
          ways.map((way) => [
            ...[...steadyInput(opened), ...openToCopy(opened)],
            ...[...way, '-y', output],
          ]),
        files,
      ),
    );
  },
};

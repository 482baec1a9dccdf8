import { coverOptions, isCancelled, produce, setPendingAudioTrimPath } from '@/media';
import { handBack, toPublicFolder } from '@/tools/common/export/deliveries';
import type { ExportFiles, ExportJob } from '@/tools/common/export/exportJob';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';
import { AUDIO, getFileExtension } from '@/tools/common/visit/inputKinds';
import { type Fades, fadeFilters, mp3Encoding, seconds } from '../common/encoding';

/** Formats that cannot contain MP3, which is used for encoding fades. */
const WITHOUT_MP3 = ['.flac', '.ogg', '.opus', '.aiff', '.amr', '.ape', '.ac3'];
/** In any other format, a cover fails or turns the file into a video. */
const WITH_COVER = ['.mp3', '.flac'];
const OGG = ['.ogg', '.opus'];

/**
 * MP3 doesn't support 192k at low sample rates. The encoder then uses less, but the header of a WAV
 * file keeps the requested value, from which players calculate the duration.
 */
function mp3Bitrate(sampleRate: number): string {
  if (sampleRate >= 32_000) return '192k';
  return sampleRate >= 16_000 ? '160k' : '64k';
}

function encodingOf(extension: string, filters: string[], sampleRate = 44_100): string[] {
  // A copied FLAC stream would keep the duration of the whole file in its header.
  if (!filters.length) return ['-c:a', extension === '.flac' ? 'flac' : 'copy'];
  const isAac = extension === '.m4a' || extension === '.aac';
  const codec = isAac ? ['-c:a', 'aac', '-b:a', '192k'] : mp3Encoding(mp3Bitrate(sampleRate));
  return ['-af', filters.join(','), ...codec];
}

/**
 * Seeks in front of the input. In a copied Ogg file that would keep up to a second too much, so
 * there it seeks behind the input and drops the cover.
 */
function partOf({ inputPath: path, input }: ExportFiles, start: number, extension: string) {
  const from = ['-ss', seconds(start)];
  const cover = coverOptions(input);
  if (OGG.includes(extension)) return ['-i', path, ...from, '-vn'];
  if (!WITH_COVER.includes(extension) || cover.includes('-vn')) return [...from, '-i', path, '-vn'];
  return [...from, '-i', path, '-i', path, '-map', '0:a:0', '-map', '1:v:0', ...cover];
}

async function trim(files: ExportFiles, { startTime, length }: TimeRange, filters: string[]) {
  const write = (extension: string, options: string[]) =>
    produce(
      files.changeExtension(extension),
      (output) => [
        ...[...partOf(files, startTime, extension), '-t', seconds(length)],
        ...[...options, '-y', output],
      ],
      files,
    );
  const own = getFileExtension(files.inputPath, AUDIO);
  const extension = filters.length && WITHOUT_MP3.includes(own) ? '.mp3' : own;
  try {
    await write(extension, encodingOf(extension, filters, files.input.sounds[0]?.sampleRate));
  } catch (error) {
    if (filters.length || isCancelled(error)) throw error;
    // The extension doesn't match the content, or FFmpeg cannot write the format.
    await write('.mp3', mp3Encoding());
  }
}

export const trimJob = (range: TimeRange, fades: Fades, returnMode = false): ExportJob => ({
  name: 'clipped_audio',
  length: range.length,
  make: (files) => trim(files, range, fadeFilters(fades, range.length)),
  deliver: returnMode
    ? handBack(setPendingAudioTrimPath, '裁剪完成')
    : toPublicFolder('audio', { prefix: '音频裁剪', failure: '导出失败' }),
});

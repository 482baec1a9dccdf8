import {
  coverOptions,
  isCancelled,
  losesSoundAfterSeek,
  type MediaInput,
  produce,
  withoutSurround,
} from '@/media';
import { emitter } from '@/services/emitter';
import { returnResult, toPublicFolder } from '@/tools/common/export/deliveries';
import type { ExportFiles, ExportJob } from '@/tools/common/export/exportJob';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';
import { AUDIO, getFileExtension } from '@/tools/common/visit/inputKinds';
import { type Fades, fadeFilters, mp3Encoding, seconds } from '../common/encoding';

/** Formats that cannot contain MP3, which is used for encoding fades. */
const WITHOUT_MP3 = ['.flac', '.ogg', '.opus', '.aiff', '.amr', '.ape', '.ac3'];
/** In any other format, a cover fails or turns the file into a video. */
const WITH_COVER = ['.mp3', '.flac'];
/** A copied part would begin up to a second too early if FFmpeg seeks in front of the input. */
const INEXACT_SEEK = ['.ogg', '.opus', '.wma'];

type Sounds = MediaInput['sounds'];

const filtered = (filters: string[]): string[] =>
  filters.length ? ['-af', filters.join(',')] : [];

const asMP3 = (filters: string[], sounds: Sounds): string[] => [
  ...filtered([...withoutSurround(sounds), ...filters]),
  ...mp3Encoding(),
];

function encodingOf(extension: string, filters: string[], sounds: Sounds): string[] {
  const codec = sounds[0]?.codec ?? '';
  if (!filters.length) {
    // Encoding PCM again loses nothing, while a copied packet of it may last a quarter of a second.
    if (codec.startsWith('pcm_')) return ['-c:a', codec];
    // A copied FLAC stream would keep the duration of the whole file in its header.
    if (extension !== '.wav') return ['-c:a', extension === '.flac' ? 'flac' : 'copy'];
  }
  // Phones play little else in a WAV, and a packet of ADPCM may last a second.
  if (extension === '.wav') return [...filtered(filters), '-c:a', 'pcm_s16le'];
  const isAac = extension === '.m4a' || extension === '.aac';
  return isAac ? [...filtered(filters), '-c:a', 'aac', '-b:a', '192k'] : asMP3(filters, sounds);
}

/** Seeks in front of the input if that is exact, and otherwise behind it, without the cover. */
function partOf(
  { inputPath: path, input }: ExportFiles,
  { start, extension, isCopy }: { start: number; extension: string; isCopy: boolean },
) {
  const from = ['-ss', seconds(start)];
  const cover = coverOptions(input);
  const isExact = input.isSeekable && !(isCopy && INEXACT_SEEK.includes(extension));
  if (!isExact) return ['-i', path, ...from, '-vn'];
  if (!WITH_COVER.includes(extension) || cover.includes('-vn')) return [...from, '-i', path, '-vn'];
  return [...from, '-i', path, '-i', path, '-map', '0:a:0', '-map', '1:v:0', ...cover];
}

async function trim(files: ExportFiles, { startTime, length }: TimeRange, fades: string[]) {
  // Behind the input, FFmpeg seeks after the filters, but the fades count from the start of the part.
  // A part of a sound that is only decoded from its start cannot be copied.
  const { isSeekable, sounds } = files.input;
  const cutsFirst = !isSeekable && (fades.length > 0 || losesSoundAfterSeek(sounds[0]?.codec));
  const cut = [`atrim=start=${seconds(startTime)}`, 'asetpts=PTS-STARTPTS'];
  const filters = [...(cutsFirst ? cut : []), ...fades];
  const start = cutsFirst ? 0 : startTime;
  const isCopy = !filters.length;
  const write = (extension: string, options: string[]) =>
    produce(
      files.changeExtension(extension),
      (output) => [
        ...[...partOf(files, { start, extension, isCopy }), '-t', seconds(length)],
        ...[...options, '-y', output],
      ],
      files,
    );
  const own = getFileExtension(files.inputPath, AUDIO);
  const extension = filters.length && WITHOUT_MP3.includes(own) ? '.mp3' : own;
  try {
    await write(extension, encodingOf(extension, filters, sounds));
  } catch (error) {
    if (filters.length || isCancelled(error)) throw error;
    // The extension doesn't match the content, or FFmpeg cannot write the format.
    await write('.mp3', asMP3([], sounds));
  }
}

export const trimJob = (range: TimeRange, fades: Fades, returnMode = false): ExportJob => ({
  name: 'clipped_audio',
  length: range.length,
  make: (files) => trim(files, range, fadeFilters(fades, range.length)),
  deliver: returnMode
    ? returnResult((path) => emitter.emit('audioTrimCompleted', { path }), '裁剪完成')
    : toPublicFolder('audio', { prefix: '音频裁剪', failure: '导出失败' }),
});

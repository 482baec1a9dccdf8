/*
 * Builds the command that mixes tracks into one sound. Each track is delayed, scaled and padded by
 * its own filters before `amix` merges them. Previews use `mixCommand` directly, and exports go
 * through `mixJob`.
 */
import { type MediaInput, produce } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { combine, saveCombined } from '../common/combine';
import { calculateMixedDuration, type Track } from './tracks';

/** Silence follows each track, because `amix` makes the others louder when one ends. */
function filtersOf({ offset, volume }: Track, mixedDuration: number): string[] {
  // `adelay` takes whole milliseconds here, one value for each of two channels: 1500 gives
  // `1500|1500`. A volume of 150 becomes a factor of 1.50.
  const delay = Math.round(offset);
  return [
    `adelay=${delay}|${delay}`,
    `volume=${(volume / 100).toFixed(2)}`,
    `apad=whole_dur=${Math.ceil(mixedDuration)}ms`,
  ];
}

export function mixCommand(
  tracks: (Track & Pick<MediaInput, 'path' | 'sounds'>)[],
  output: string,
  bitrate?: string,
): string[] {
  const duration = calculateMixedDuration(tracks);
  const inputs = tracks.map((track) => ({
    path: track.path,
    sounds: track.sounds,
    filters: filtersOf(track, duration),
  }));
  const filter = `amix=inputs=${inputs.length}:duration=longest:dropout_transition=0`;
  return combine({ inputs, filter, bitrate }, output);
}

/** `tracks` has one entry per input. */
export const mixJob = (tracks: readonly Track[]): ExportJob => ({
  name: 'audio_mix',
  length: calculateMixedDuration(tracks),
  make(files) {
    const located = tracks.map((track, index) => {
      // `inputs` must have the order and number of `tracks`, because a missing input would fail
      // here.
      const { path, sounds } = files.inputs[index]!;
      return { ...track, path, sounds };
    });
    return produce(files.outputPath, (output) => mixCommand(located, output), files);
  },
  deliver: saveCombined('音频混音'),
  commandFailure: '导出失败，请重试',
});

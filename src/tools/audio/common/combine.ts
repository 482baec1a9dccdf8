import { type MediaInput, toStereo } from '@/media';
import { utcStamp } from '@/services/formatters';
import { toPublicFolder } from '@/tools/common/export/deliveries';
import type { Delivery } from '@/tools/common/export/exportJob';
import { mp3Encoding } from './encoding';

interface Combination {
  /** `filters` run after the conversion to the common sample format. */
  inputs: (Pick<MediaInput, 'path' | 'sounds'> & { filters?: string[] })[];
  /** The FFmpeg filter that combines all inputs, e.g. `amix` or `concat`. */
  filter: string;
  bitrate?: string;
}

/** FFmpeg arguments that combine several sounds into one MP3. */
export function combine({ inputs, filter, bitrate }: Combination, output: string): string[] {
  const chains = inputs.map(
    ({ sounds, filters = [] }, index) =>
      `[${index}:a]${['aresample=44100', ...toStereo(sounds[0]), ...filters].join(',')}[a${index}]`,
  );
  const labels = inputs.map((_, index) => `[a${index}]`).join('');
  return [
    ...inputs.flatMap(({ path }) => ['-i', path]),
    ...['-filter_complex', [...chains, `${labels}${filter}[outa]`].join(';')],
    ...['-map', '[outa]', ...mp3Encoding(bitrate), '-y', output],
  ];
}

/** Saves to the public folder under a name like "音频混音_2024-05-01T08-30-15.mp3" (UTC). */
export const saveCombined =
  (prefix: string): Delivery =>
  (path, options) => {
    const texts = { success: '已保存到 Tamble/音频', failure: '导出失败' };
    return toPublicFolder('audio', { ...texts, fileName: `${prefix}_${utcStamp()}.mp3` })(
      path,
      options,
    );
  };

// How a chain of filters begins, so that the rest of it meets nothing but ordinary clips.
import { EVEN_SIZE, HD_TAGS, TONE_MAPPING } from '@/platform/mediaStreams';
import type { MediaInput } from './describeInput';
import { endOfSound, pictureOfRange } from './range';

export interface NormalizeOptions {
  /** Even frames at this rate. Those that go are not converted. */
  fps?: number;
  /** Pixels that the longer side has at most, for a small picture. */
  size?: number;
  /** For one video made of one video, which takes over its colour tags. */
  keepHdr?: boolean;
  /** For pictures and GIFs, and in front of a scale: only video encoders demand even sizes. */
  keepOddSize?: boolean;
}

const SILENCE = 'anullsrc=channel_layout=stereo:sample_rate=44100';
/** For a GIF: FFmpeg's own palette is a fixed one, and has no place for transparency. */
export const OWN_PALETTE =
  'split[picture][sample];[sample]palettegen[palette];[picture][palette]paletteuse';

/** FFmpeg's `-q:v` for a JPEG's quality in percent: from 2, the finest, to 31. */
export const jpegQuantiser = (quality: number): string =>
  `${Math.floor(31 - (quality / 100) * 29)}`;

/** Names the colours that a player assumes, so that they outlast a conversion or a smaller size. */
export const colorTags = ({ picture }: MediaInput): string[] =>
  picture?.needsHdTags ? [HD_TAGS] : [];

/**
 * Filters that give the input's range, square pixels, an even size and ordinary colours; none for the
 * whole of an ordinary clip.
 */
export function normalizeVideoFilters(
  input: MediaInput,
  { fps, size = Number.POSITIVE_INFINITY, keepHdr, keepOddSize }: NormalizeOptions = {},
): string[] {
  const { picture, profile } = input;
  if (!picture) return [];
  const share = Math.min(1, size / Math.max(picture.width, picture.height));
  const [width, height] = [picture.width, picture.height].map((side) =>
    share < 1 ? 2 * Math.ceil((side * share) / 2) : side,
  ) as [number, number];
  const mapsTones = picture.needsToneMapping && !keepHdr;
  // Tone mapping takes no odd size either.
  const crops = (width % 2 || height % 2) && (!keepOddSize || mapsTones);
  return [
    ...pictureOfRange(input, fps),
    ...colorTags(input),
    ...(picture.pixelAspect === 1 && share === 1 ? [] : [`scale=${width}:${height}`, 'setsar=1']),
    ...(crops ? [EVEN_SIZE] : []),
    // On planar RGB, colorlevels crashes FFmpeg 5.1.
    ...(picture.isPlanarRgb ? ['format=rgb24'] : []),
    ...(mapsTones ? TONE_MAPPING : []),
    // A photo, in a cell of a video.
    ...(profile?.toSrgb ?? []),
  ];
}

/** The names that `scale` has for the colour spaces of HD and of HDR. */
const matrices: Record<string, string> = { bt709: 'bt709', bt2020nc: 'bt2020' };

/** The colour matrix of the normalized picture; none for that of SD video, which FFmpeg and JPEG assume. */
export function matrixOf({ picture }: MediaInput, { keepHdr }: NormalizeOptions = {}) {
  return picture?.needsToneMapping && !keepHdr ? 'bt709' : matrices[picture?.colorSpace ?? ''];
}

/** A graph written for ordinary clips, with the normalizing filters of input i in front of each of its "[i:v]". */
export function withNormalizedInputs(
  graph: string,
  inputs: MediaInput[],
  options?: NormalizeOptions,
): string {
  const normalizations = inputs.map((input) => ({
    filters: normalizeVideoFilters(input, options),
    labels: [] as string[],
  }));
  const rest = graph.replace(/\[(\d+):v\]/g, (text, index: string) => {
    const normalization = normalizations[Number(index)];
    if (!normalization?.filters.length) return text;
    const label = `[normalized${index}_${normalization.labels.length}]`;
    normalization.labels.push(label);
    return label;
  });
  const chains = normalizations.flatMap(({ filters, labels }, i) =>
    labels.length ? [`[${i}:v]${filters.join(',')},split=${labels.length}${labels.join('')}`] : [],
  );
  return [...chains, rest].join(';');
}

/**
 * The start of a chain in a graph: the sound of input number `index` as 44100 Hz stereo, filled with
 * silence where it starts after the picture. Without a usable track it is silence without end.
 */
export function normalizeAudioChain(input: MediaInput, index: number): string {
  const [sound] = input.sounds;
  const end = endOfSound(input);
  if (!sound) return [SILENCE, ...end].join(',');
  const label = `[${index}:a${sound.track ? `:${sound.track}` : ''}]`;
  return `${label}${[
    'aresample=44100:async=1:first_pts=0',
    'aformat=sample_fmts=fltp:channel_layouts=stereo',
    ...end,
  ].join(',')}`;
}

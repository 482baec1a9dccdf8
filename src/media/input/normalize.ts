// The first filters of a chain, which convert any input to an ordinary clip for the filters that
// follow.
import { EVEN_SIZE, HD_TAGS, TONE_MAPPING } from '@/platform/videoFilters';
import { toStereo } from '../audio/stereo';
import type { MediaInput } from './describeInput';
import { withoutRotationTag } from './pictureGraph';
import { endOfSound, pictureOfRange } from './range';

export interface NormalizeOptions {
  /**
   * Converts to this constant frame rate, before any other filter, so that dropped frames cost
   * nothing.
   */
  fps?: number;
  /** Maximum size of the longer side in pixels. */
  size?: number;
  /** Only for converting one video to one video, which keeps its colour tags. */
  keepHdr?: boolean;
  /**
   * For pictures and GIFs, or if a `scale` follows: only video encoders require even dimensions.
   */
  keepOddSize?: boolean;
}

const SILENCE = 'anullsrc=channel_layout=stereo:sample_rate=44100';
/** Creates a palette for a GIF. FFmpeg's default palette is fixed and has no transparency. */
export const OWN_PALETTE =
  'split[picture][sample];[sample]palettegen[palette];[picture][palette]paletteuse';

/** Converts a JPEG quality in percent to FFmpeg's `-q:v`, from 2 (best) to 31. */
export const jpegQuantiser = (quality: number): string =>
  `${Math.floor(31 - (quality / 100) * 29)}`;

/**
 * Declares the colours that players assume for an untagged HD video, or a conversion or smaller
 * size would change them.
 */
export const colorTags = ({ picture }: MediaInput): string[] =>
  picture?.needsHdTags ? [HD_TAGS] : [];

/**
 * Filters that normalise a video: they apply the input's range, and make square pixels, even
 * dimensions and SDR colours. Empty for a complete, ordinary clip.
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
  // Tone mapping requires even dimensions as well.
  const crops = (width % 2 || height % 2) && (!keepOddSize || mapsTones);
  return [
    // First, because FFmpeg may move a later conversion to RGB into the filters of `pictureOfRange`.
    ...colorTags(input),
    ...pictureOfRange(input, fps),
    ...(picture.pixelAspect === 1 && share === 1 ? [] : [`scale=${width}:${height}`, 'setsar=1']),
    ...(crops ? [EVEN_SIZE] : []),
    // With planar RGB, `colorlevels` crashes FFmpeg 5.1.
    ...(picture.isPlanarRgb ? ['format=rgb24'] : []),
    ...(mapsTones ? TONE_MAPPING : []),
    // Only photos have a profile; they may be used among videos, for example in a collage.
    ...(profile?.toSrgb ?? []),
  ];
}

/** Names in `scale` for the colour spaces of HD and HDR. */
const matrices: Record<string, string> = { bt709: 'bt709', bt2020nc: 'bt2020' };

/**
 * Returns the colour matrix of the normalised picture. Undefined means that of SD video, which
 * FFmpeg and JPEG assume by default.
 */
export function matrixOf({ picture }: MediaInput, { keepHdr }: NormalizeOptions = {}) {
  return picture?.needsToneMapping && !keepHdr ? 'bt709' : matrices[picture?.colorSpace ?? ''];
}

/** Inserts the normalising filters of each input in front of its "[i:v]" in a filter graph. */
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
  return withoutRotationTag([...chains, rest].join(';'), inputs[0]!);
}

/**
 * First part of an audio chain in a graph: converts the sound of input `index` to 44100 Hz stereo,
 * and fills gaps with silence. Without a usable track, it generates endless silence.
 */
export function normalizeAudioChain(input: MediaInput, index: number): string {
  const [sound] = input.sounds;
  const end = endOfSound(input);
  if (!sound) return [SILENCE, ...end].join(',');
  const label = `[${index}:a${sound.track ? `:${sound.track}` : ''}]`;
  return `${label}${['aresample=44100:async=1:first_pts=0', ...toStereo(sound), ...end].join(',')}`;
}

import type { Option } from './commandLine.ts';

/** What a phone's hardware encoders become; the hardware takes no other pixel format either. */
const encoders: Record<string, Option[]> = {
  h264_mediacodec: [['preset', 'veryfast']],
  hevc_mediacodec: [
    ['preset', 'veryfast'],
    ['tag:v', 'hvc1'],
  ],
};
const software: Record<string, string> = {
  h264_mediacodec: 'libx264',
  hevc_mediacodec: 'libx265',
};
const ofHardwareOnly =
  /^(bitrate_mode|codec_name|ndk_codec|operating_rate|pts_as_dts|async_mode)(:|$)/;
const isCodec = (name: string) => /^(c|codec|vcodec)(:|$)/.test(name);
const isHardware = ([name, value = '']: Option) => isCodec(name) && value.endsWith('_mediacodec');

/** The hardware takes odd sizes, too; even ones stay as they are. */
const evenSize = 'crop=trunc(iw/2)*2:trunc(ih/2)*2';

const isFilter = ([name]: Option) => /^(vf|filter:v)/.test(name);
/** What comes out of a graph takes no further filters. */
const isGraph = ([name, value = '']: Option) =>
  /^(filter_complex|lavfi)$/.test(name) || (name === 'map' && value.startsWith('['));

function withEvenSize(options: Option[]): Option[] {
  if (options.some(isGraph)) return options;
  if (!options.some(isFilter)) return [...options, ['vf', evenSize]];
  return options.map((option) =>
    isFilter(option) ? [option[0], `${option[1]},${evenSize}`] : option,
  );
}

/** An output's options on a machine without the phone's encoders. */
export function withSoftwareEncoders(given: Option[]): Option[] {
  const options = given.some(isHardware) ? withEvenSize(given) : given;
  const hasPixelFormat = options.some(([name]) => /^pix_fmt(:|$)/.test(name));
  return options.flatMap((option): Option[] => {
    const [name, value = ''] = option;
    if (ofHardwareOnly.test(name)) return [];
    if (!isHardware(option) || !software[value]) return [option];
    const pixels: Option[] = hasPixelFormat ? [] : [['pix_fmt', 'yuv420p']];
    return [[name, software[value]], ...encoders[value]!, ...pixels];
  });
}

/** An input's options: in front of it the same names ask for the phone's decoders. */
export const withSoftwareDecoders = (options: Option[]): Option[] =>
  options.filter(
    (option) => !isHardware(option) && !(option[0] === 'hwaccel' && option[1] === 'mediacodec'),
  );

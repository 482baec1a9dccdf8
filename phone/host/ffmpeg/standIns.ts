import type { Option } from '../../../src/platform/ffmpeg/commandLine.ts';
import { label } from '../../../src/platform/ffmpeg/graph.ts';
import { EVEN_SIZE } from '../../../src/platform/videoFilters.ts';

/** Options of the software encoders that replace a phone's hardware encoders. */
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
const isCodec = (name: string) => /^(c|codec|vcodec)(:|$)/.test(name);
const isHardware = ([name, value = '']: Option) => isCodec(name) && value.endsWith('_mediacodec');

const isFilter = ([name]: Option) => /^(vf|filter:v)/.test(name);
/** Where the video leaves a filter graph: at "[out]", or at its end. */
const exit = new RegExp(String.raw`\[out\]|(${label})?$`);

/** Software encoders need even dimensions, unlike the phone's; dimensions that are even stay. */
function withEvenSize(options: Option[], hasGraph: boolean): Option[] {
  if (options.some(isFilter)) {
    return options.map((option) =>
      isFilter(option) ? [option[0], option[1]!.replace(exit, `,${EVEN_SIZE}$&`)] : option,
    );
  }
  // The output of a complex graph cannot be filtered again.
  return hasGraph ? options : [...options, ['vf', EVEN_SIZE]];
}

/** Replaces the phone's hardware encoders in an output's options by software encoders. */
export function withSoftwareEncoders(given: Option[], hasGraph: boolean): Option[] {
  const options = given.some(isHardware) ? withEvenSize(given, hasGraph) : given;
  const hasPixelFormat = options.some(([name]) => /^pix_fmt(:|$)/.test(name));
  return options.flatMap((option): Option[] => {
    const [name, value = ''] = option;
    if (!isHardware(option) || !software[value]) return [option];
    const pixels: Option[] = hasPixelFormat ? [] : [['pix_fmt', 'yuv420p']];
    return [[name, software[value]], ...encoders[value]!, ...pixels];
  });
}

/** Removes the phone's hardware decoders from an input's options. */
export const withSoftwareDecoders = (options: Option[]): Option[] =>
  options.filter((option) => !isHardware(option));

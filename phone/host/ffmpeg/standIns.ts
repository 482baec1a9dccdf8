import type { Option } from '../../../src/platform/ffmpeg/commandLine.ts';
import { label } from '../../../src/platform/ffmpeg/graph.ts';
import { EVEN_SIZE } from '../../../src/platform/mediaStreams.ts';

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
const isCodec = (name: string) => /^(c|codec|vcodec)(:|$)/.test(name);
const isHardware = ([name, value = '']: Option) => isCodec(name) && value.endsWith('_mediacodec');

const isFilter = ([name]: Option) => /^(vf|filter:v)/.test(name);
/** Where the picture leaves a simple graph: at "[out]", or at its end. */
const exit = new RegExp(String.raw`\[out\]|(${label})?$`);

/** The hardware takes odd sizes, too; even ones stay as they are. */
function withEvenSize(options: Option[], hasGraph: boolean): Option[] {
  if (options.some(isFilter)) {
    return options.map((option) =>
      isFilter(option) ? [option[0], option[1]!.replace(exit, `,${EVEN_SIZE}$&`)] : option,
    );
  }
  // What comes out of a complex graph takes no further filters.
  return hasGraph ? options : [...options, ['vf', EVEN_SIZE]];
}

/** An output's options on a machine without the phone's encoders. */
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

/** An input's options: in front of it the same names ask for the phone's decoders. */
export const withSoftwareDecoders = (options: Option[]): Option[] =>
  options.filter((option) => !isHardware(option));

/*
 * Joins clips of different sizes and lengths into one video with ffmpeg's concat filter. The job
 * settles one output format for all inputs, divides them into groups and builds one command for
 * each group with commandOf. The commands then go to produceInParts in the order of the inputs.
 */
import {
  clipChains,
  formatOf,
  getVideoEncoderWithBitrate,
  graphOptions,
  joinedInputs,
  MAX_OPEN_CLIPS,
  type MediaInput,
  NO_CHAPTERS,
  type OutputFormat,
  type PartCommand,
  produceInParts,
  roundToFrames,
  withoutRotationTag,
} from '@/media';
import { isVideo } from '@/tools/common/clips/probedClip';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { joinedFrame } from '../common/joinedFrame';

const BITRATES = { fast: '1M', recommend: '2M', high: '4M' };
const FRAME = { width: 1920, height: 1080 };

export interface MixCutSettings {
  order: 'manual' | 'random';
  quality: keyof typeof BITRATES;
  audio: 'mute' | 'keep';
}

/**
 * The order is left out because MixCut has already shuffled the URIs by the time the job gets its
 * inputs.
 */
type Encoding = Omit<MixCutSettings, 'order'>;

function commandOf(
  inputs: MediaInput[],
  format: OutputFormat,
  { quality, audio }: Encoding,
): PartCommand {
  // With 'mute', each clip is treated as having no audio. Its sound chain is still joined below,
  // so the output keeps an audio track.
  const chains = inputs.map((input, index) =>
    clipChains({ input, duration: input.duration, hasAudio: audio === 'keep' }, index, format),
  );
  // Two inputs give [v0][v1]concat=n=2:v=1:a=0[outv] for the picture. The labels have to match
  // those of the chains, which get the same index.
  const joined = (kind: 'v' | 'a', filter: string) =>
    `${inputs.map((_, index) => `[${kind}${index}]`).join('')}concat=n=${inputs.length}:${filter}[out${kind}]`;
  const graphs = [
    withoutRotationTag(
      [...chains.map(([picture]) => picture), joined('v', 'v=1:a=0')].join(';'),
      inputs[0]!,
    ),
    [...chains.map(([, sound]) => sound), joined('a', 'v=0:a=1')].join(';'),
  ];
  // Each duration is rounded to frames before the addition, because the clips are joined in whole
  // frames.
  return {
    seconds: inputs.reduce((sum, { duration }) => sum + roundToFrames(duration, format), 0),
    args: [
      ...joinedInputs(inputs),
      ...[...graphOptions(graphs), '-map', '[outv]', '-map', '[outa]'],
      ...getVideoEncoderWithBitrate(BITRATES[quality]).split(' '),
      ...['-c:a', 'aac', '-b:a', '128k', ...NO_CHAPTERS],
    ],
  };
}

/** Joins its inputs in the given order. The result screen uses the file later. */
export const mixCutJob = (encoding: Encoding): ExportJob => ({
  name: 'video_mix_cut',
  failure: '视频混剪失败',
  commandFailure: '视频混剪失败，请重试',
  length: (inputs) => inputs.reduce((sum, { duration }) => sum + duration * 1000, 0),
  make(files) {
    const { inputs } = files;
    if (!inputs.every(isVideo)) throw new ExportNotice(VIDEO.texts.unreadable);
    // Computed from all inputs and not per group, so that the parts share one size and can be
    // joined.
    const format = formatOf({ ...files, ...joinedFrame(inputs, FRAME) });
    const commands: PartCommand[] = [];
    // If MAX_OPEN_CLIPS were 4, ten inputs would give groups of 4, 4 and 2; slice ends the last
    // one early.
    for (let first = 0; first < inputs.length; first += MAX_OPEN_CLIPS) {
      commands.push(commandOf(inputs.slice(first, first + MAX_OPEN_CLIPS), format, encoding));
    }
    return produceInParts(commands, files);
  },
  deliver: async (_, { keep }) => void keep(),
});

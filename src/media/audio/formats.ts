import { produceWithFallback } from '../execute';
import { describeInput } from '../input/describeInput';
import type { FileOptions } from '../input/produceFrom';
import type { InputSound } from '../input/streams';
import { toStereo, withoutSurround } from './stereo';

export interface AudioFormatConfig {
  format: string;
  label: string;
  description: string;
  /** With its dot, such as ".mp3". */
  extension: string;
  /** Name of FFmpeg's encoder. */
  codec: string;
  /** Undefined for lossless formats. */
  bitrate?: string;
}

const formats: [format: string, description: string, codec: string, bitrate?: string][] = [
  ['mp3', '通用格式', 'libmp3lame', '192k'],
  ['aac', '高质量', 'aac', '192k'],
  ['wav', '无损格式', 'pcm_s16le'],
  ['flac', '无损压缩', 'flac'],
  ['ogg', '开源格式', 'libvorbis', '192k'],
  ['m4a', 'Apple格式', 'aac', '192k'],
  ['wma', 'Windows', 'wmav2', '192k'],
  ['opus', '低延迟', 'libopus', '128k'],
  ['aiff', 'Mac无损', 'pcm_s16be'],
  ['amr', '语音专用', 'libopencore_amrnb', '12.2k'],
  // FFmpeg can only decode it, so an export to APE fails.
  ['ape', '无损压缩', 'ape'],
  ['ac3', '杜比音效', 'ac3', '192k'],
  ['mp2', 'MPEG音频', 'mp2', '192k'],
];

export const EXTENDED_AUDIO_FORMAT_CONFIGS: AudioFormatConfig[] = formats.map(
  ([format, description, codec, bitrate]) => ({
    format,
    label: format.toUpperCase(),
    description,
    extension: `.${format}`,
    codec,
    ...(bitrate && { bitrate }),
  }),
);

export interface ConvertAudioOptions extends FileOptions {
  format: string;
  codec?: string;
  bitrate?: string;
}

const STEREO_CODECS = /^(libmp3lame|mp2|wmav2)$/;

/**
 * Sample rates and channels to try in turn, as many encoders reject low rates or surround sound.
 */
function samplingsFor(codec: string, sounds: InputSound[]): string[][] {
  // AMR only supports 8 kHz mono.
  if (codec === 'libopencore_amrnb') return [['-ar', '8000', '-ac', '1']];
  const rate = ['-ar', codec === 'libopus' ? '48000' : '44100'];
  // Some Ogg files have wrong time stamps, by which FFmpeg would drop sound.
  const inTime = sounds[0]?.codec === 'vorbis' ? ['asetpts=N/SR/TB'] : [];
  const stereo = ['-af', [...inTime, ...toStereo(sounds[0])].join(',')];
  const unmixed = inTime.length ? ['-af', inTime.join(',')] : [];
  const own = withoutSurround(sounds).length && STEREO_CODECS.test(codec) ? stereo : unmixed;
  return [own, [...own, ...rate], [...stereo, ...rate]];
}

export async function convertAudioFormat(options: ConvertAudioOptions): Promise<void> {
  const config = EXTENDED_AUDIO_FORMAT_CONFIGS.find(({ format }) => format === options.format);
  if (!config) throw new Error(`Unsupported audio format: ${options.format}`);
  const { codec = config.codec, bitrate = config.bitrate } = options;
  const { privateTags = [], sounds } = await describeInput(options.inputPath);
  // FFmpeg would write their bytes as text: too long for a FLAC, and larger than the sound in others.
  const tags = privateTags.flatMap((name) => ['-metadata', `${name}=`]);
  await produceWithFallback(
    options.outputPath,
    (output) =>
      samplingsFor(codec, sounds).map((sampling) => [
        ...['-i', options.inputPath, '-vn', '-c:a', codec],
        ...(bitrate ? ['-b:a', bitrate] : []),
        ...[...sampling, ...tags, '-y', output],
      ]),
    options,
  );
}

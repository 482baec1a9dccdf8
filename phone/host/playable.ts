import { derivedFiles } from './derivedFiles.ts';
import { probe } from './ffmpeg/probe.ts';

const videoCodecs = /^(h264|vp8|vp9|av1)$/;
const audioCodecs = /^(aac|mp3|opus|vorbis|flac)$/;

/** Browsers know fewer formats than phones: the same video as they take it. What suits them is not encoded anew. */
export const playableOf = derivedFiles({
  name: 'playable',
  extension: '.mkv',
  atOnce: 2,
  async options(source) {
    const { streams = [] } = (await probe(source)) ?? {};
    const video = streams.find(({ codec_type }) => codec_type === 'video');
    const audio = streams.find(({ codec_type }) => codec_type === 'audio');
    const keepsVideo =
      videoCodecs.test(video?.codec_name ?? '') && /^yuvj?420p$/.test(`${video?.pix_fmt}`);
    return [
      ...['-map', '0:V:0?', '-map', '0:a:0?'],
      ...(keepsVideo
        ? ['-c:v', 'copy']
        : ['-c:v', 'h264_mediacodec', '-preset', 'ultrafast', '-b:v', '4M']),
      ...['-c:a', audioCodecs.test(audio?.codec_name ?? '') ? 'copy' : 'aac'],
    ];
  },
});

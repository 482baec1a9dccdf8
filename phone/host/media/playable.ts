import {
  delayOf,
  hidesFrames,
  isUsableSound,
  lacksTimestamps,
  type MediaStream,
} from '../../../src/platform/mediaStreams.ts';
import { steadyFrames } from '../../../src/platform/steadyFrames.ts';
import { probe } from '../ffmpeg/probe.ts';
import { derivedFiles } from './derivedFiles.ts';
import { toneMappingOf } from './toneMapping.ts';

const videoCodecs = /^(h264|vp8|vp9|av1)$/;
const audioCodecs = /^(aac|mp3|opus|vorbis|flac)$/;

/** Preview size: a copy in full size would take as long as exporting the video itself. */
const inPreviewSize =
  "scale='min(1280,iw)':'min(1280,ih)':force_original_aspect_ratio=decrease:force_divisible_by=2";

const isVideo = ({ codec_type }: MediaStream): boolean => codec_type === 'video';

/**
 * Converts a video that browsers cannot play. Streams that they do support are copied, not encoded
 * again.
 */
export const playableOf = derivedFiles({
  name: 'playable',
  extension: '.mkv',
  atOnce: 2,
  // FFmpeg would leave out the time before the first frame of a video that starts late.
  async input(source) {
    const found = await probe(source);
    const delay = found ? delayOf(found) : 0;
    const video = found?.streams.find(isVideo);
    return [
      ...(delay ? ['-itsoffset', `${delay}`] : []),
      ...(video ? steadyFrames(video).inputOptions : []),
    ];
  },
  async options(source) {
    const found = await probe(source);
    const video = found?.streams.find(isVideo);
    const frames = video && steadyFrames(video);
    const audio = found?.streams.find(isUsableSound);
    const keepsVideo =
      !!found &&
      !!video &&
      videoCodecs.test(video.codec_name ?? '') &&
      /^yuvj?420p$/.test(`${video.pix_fmt}`) &&
      // An MKV can neither rotate a video nor hide frames, so such a video has to be encoded.
      !frames?.isTurned &&
      !hidesFrames(video) &&
      !lacksTimestamps(found, video);
    const filters = [
      ...(frames ? [...frames.firstFilters, ...frames.onBlack] : []),
      inPreviewSize,
      ...(await toneMappingOf(video)),
    ].join(',');
    return [
      ...['-map', '0:V:0?', ...(audio ? ['-map', `0:${audio.index}`] : [])],
      ...(keepsVideo
        ? ['-c:v', 'copy']
        : ['-vf', filters, '-c:v', 'h264_mediacodec', '-preset', 'ultrafast', '-b:v', '4M']),
      // Unlike AAC, which starts with silence, FLAC does not delay the picture.
      ...['-c:a', audioCodecs.test(audio?.codec_name ?? '') ? 'copy' : 'flac'],
    ];
  },
});

import { HD_TAGS } from '@/platform/videoFilters';
import { decimal } from '../decimal';
import type { MediaInput } from '../input/describeInput';
import { normalizeAudioChain, normalizeVideoFilters } from '../input/normalize';
import { withoutRotationTag } from '../input/pictureGraph';

export interface JoinedClip {
  input: MediaInput;
  /** In seconds. */
  duration: number;
  /** False replaces its sound by silence. */
  hasAudio: boolean;
}

/**
 * The transition between two clips: an `xfade` of this duration in seconds, or a cut if it is 0.
 */
export interface Joint {
  name: string;
  duration: number;
}

export interface OutputFormat {
  width: number;
  height: number;
  fps: number;
}

/**
 * Rounds a duration to whole frames, since a video can only end there, and its sound must end at
 * the same time. Uses at least two frames, because `concat` loses a clip that has only one.
 */
export const roundToFrames = (seconds: number, { fps }: OutputFormat): number =>
  Math.max(2, Math.round(seconds * fps)) / fps;

/** Fits a video into the frame, keeping its aspect ratio, with black bars. */
export const fitted = ({ width, height }: OutputFormat): string =>
  [
    // The output has a single colour matrix and range, whatever its clips use.
    `scale=${width}:${height}:force_original_aspect_ratio=decrease:out_color_matrix=bt709:out_range=tv`,
    // Players only use the colour matrix if the other two colour tags are set as well.
    `format=yuv420p,${HD_TAGS}`,
    `pad=${width}:${height}:(ow-iw)/2:(oh-ih)/2,setsar=1`,
  ].join(',');

/**
 * Returns the filter chains for a clip's picture and sound, limited to the same duration. They
 * belong in separate graphs, see `graphOptions`.
 */
export function clipChains(
  { input, duration, hasAudio }: JoinedClip,
  i: number,
  format: OutputFormat,
  soundIndex = i,
): [picture: string, sound: string] {
  const range = { start: input.range?.start ?? 0, length: roundToFrames(duration, format) };
  const clip = { ...input, sounds: hasAudio ? input.sounds : [], range };
  const picture = [...normalizeVideoFilters(clip, { fps: format.fps }), fitted(format)].join(',');
  return [`[${i}:v]${picture}[v${i}]`, `${normalizeAudioChain(clip, soundIndex)}[a${i}]`];
}

/**
 * Joins the clips into [outv] and [outa], with one graph each. The inputs must be all clips for the
 * pictures, followed by all clips again for the sounds. A cut cannot be a fade with duration 0,
 * because `xfade` never starts at the very end of its first input, and `acrossfade` replaces 0 by
 * its default of one second.
 */
export function joinGraphs(clips: JoinedClip[], joints: Joint[], format: OutputFormat): string[] {
  let offset = 0;
  const jointChains = joints.map(({ name, duration }, k) => {
    offset += roundToFrames(clips[k]!.duration, format) - duration;
    const [video, audio] = k ? [`xv${k - 1}`, `xa${k - 1}`] : ['v0', 'a0'];
    const [outVideo, outAudio] = k === joints.length - 1 ? ['outv', 'outa'] : [`xv${k}`, `xa${k}`];
    const length = decimal(duration);
    // After `concat`, `fps` repeats the last frame. Cut that off, or the video would lag further
    // behind with each cut.
    const end = `trim=duration=${decimal(offset + roundToFrames(clips[k + 1]!.duration, format))}`;
    const [joinVideo, joinAudio] = duration
      ? [
          `xfade=transition=${name}:duration=${length}:offset=${decimal(offset)}`,
          `acrossfade=d=${length}`,
        ]
      : [`concat=n=2:v=1:a=0,fps=${decimal(format.fps)},${end}`, 'concat=n=2:v=0:a=1'];
    return [
      `[${video}][v${k + 1}]${joinVideo}[${outVideo}]`,
      `[${audio}][a${k + 1}]${joinAudio}[${outAudio}]`,
    ];
  });
  const chains = [
    ...clips.map((clip, index) => clipChains(clip, index, format, clips.length + index)),
    ...(joints.length ? jointChains : [['[v0]null[outv]', '[a0]anull[outa]']]),
  ];
  const [picture, sound] = [0, 1].map((kind) => chains.map((chain) => chain[kind]).join(';'));
  return [withoutRotationTag(picture!, clips[0]!.input), sound!];
}

/**
 * Passes the graphs for picture and sound separately. With a common graph and a short or still
 * picture, FFmpeg 7 sometimes crashes or hangs.
 */
export const graphOptions = (graphs: string[]): string[] =>
  graphs.flatMap((graph) => ['-filter_complex', graph]);

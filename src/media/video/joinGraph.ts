import { decimal } from '../decimal';
import type { MediaInput } from '../input/describeInput';
import { pictureOpening, SILENCE, soundOpening } from '../input/openings';

export interface JoinedClip {
  input: MediaInput;
  /** Seconds. */
  duration: number;
  /** False puts silence in place of its sound. */
  hasAudio: boolean;
}

/** How one clip passes into the next: an xfade of that many seconds, or a plain cut at 0. */
export interface Joint {
  name: string;
  duration: number;
}

export interface OutputFormat {
  width: number;
  height: number;
  fps: number;
}

/** Scales a picture into the frame with its aspect kept and centres it on black. */
export const fitted = ({ picture }: MediaInput, { width, height, fps }: OutputFormat): string =>
  [
    `scale=${width}:${height}:force_original_aspect_ratio=decrease`,
    `pad=${width}:${height}:(ow-iw)/2:(oh-ih)/2`,
    // A first frame that comes late is shown from the start, or the clip would end late.
    `setsar=1,fps=${decimal(fps)}${picture?.hasConstantRate ? '' : ':start_time=0'}`,
  ].join(',');

/** Picture and sound are made equally long: a difference would move everything that follows. */
function clipChains(
  { input, duration, hasAudio }: JoinedClip,
  i: number,
  format: OutputFormat,
): string[] {
  const length = decimal(duration);
  const picture = [...pictureOpening(input), fitted(input, format)].join(',');
  const sound = hasAudio ? `${soundOpening(input, i)},apad` : SILENCE;
  return [
    `[${i}:v]${picture},tpad=stop=-1:stop_mode=clone,trim=duration=${length}[v${i}]`,
    `${sound},atrim=duration=${length}[a${i}]`,
  ];
}

/**
 * Joins the inputs into [outv] and [outa]. A cut cannot be a fade of no length: xfade never starts at
 * the very end of its first input, and acrossfade takes 0 for its default of a second.
 */
export function joinGraph(clips: JoinedClip[], joints: Joint[], format: OutputFormat): string {
  let offset = 0;
  const jointChains = joints.flatMap(({ name, duration }, k) => {
    offset += clips[k]!.duration - duration;
    const [video, audio] = k ? [`xv${k - 1}`, `xa${k - 1}`] : ['v0', 'a0'];
    const [outVideo, outAudio] = k === joints.length - 1 ? ['outv', 'outa'] : [`xv${k}`, `xa${k}`];
    const length = decimal(duration);
    const [joinVideo, joinAudio] = duration
      ? [
          `xfade=transition=${name}:duration=${length}:offset=${decimal(offset)}`,
          `acrossfade=d=${length}`,
        ]
      : [`concat=n=2:v=1:a=0,fps=${decimal(format.fps)}`, 'concat=n=2:v=0:a=1'];
    return [
      `[${video}][v${k + 1}]${joinVideo}[${outVideo}]`,
      `[${audio}][a${k + 1}]${joinAudio}[${outAudio}]`,
    ];
  });
  return [...clips.flatMap((clip, i) => clipChains(clip, i, format)), ...jointChains].join(';');
}

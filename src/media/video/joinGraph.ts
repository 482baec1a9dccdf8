import { decimal } from '../decimal';

export interface JoinedClip {
  /** Seconds. */
  duration: number;
  hasAudio: boolean;
}

/** How one clip passes into the next: an xfade of that many seconds, or a plain cut at 0. */
export interface Passage {
  name: string;
  duration: number;
}

export interface Frame {
  width: number;
  height: number;
  fps: number;
}

/** Scales a picture into the frame with its aspect kept and centres it on black. */
export const fitted = ({ width, height, fps }: Frame): string =>
  [
    `scale=${width}:${height}:force_original_aspect_ratio=decrease`,
    `pad=${width}:${height}:(ow-iw)/2:(oh-ih)/2`,
    `setsar=1,fps=${decimal(fps)}`,
  ].join(',');

/** Picture and sound are made equally long: a difference would move everything that follows. */
function clipChains({ duration, hasAudio }: JoinedClip, i: number, frame: Frame): string[] {
  const length = decimal(duration);
  const stereo = 'aresample=44100,aformat=sample_fmts=fltp:channel_layouts=stereo';
  return [
    `[${i}:v]${fitted(frame)},tpad=stop=-1:stop_mode=clone,trim=duration=${length}[v${i}]`,
    hasAudio
      ? `[${i}:a]${stereo},apad,atrim=duration=${length}[a${i}]`
      : `anullsrc=channel_layout=stereo:sample_rate=44100,atrim=duration=${length}[a${i}]`,
  ];
}

/**
 * Joins the inputs into [outv] and [outa]. A cut cannot be a fade of no length: xfade never starts at
 * the very end of its first input, and acrossfade takes 0 for its default of a second.
 */
export function joinGraph(clips: JoinedClip[], passages: Passage[], frame: Frame): string {
  let offset = 0;
  const joints = passages.flatMap(({ name, duration }, k) => {
    offset += clips[k]!.duration - duration;
    const [video, audio] = k ? [`xv${k - 1}`, `xa${k - 1}`] : ['v0', 'a0'];
    const [outVideo, outAudio] =
      k === passages.length - 1 ? ['outv', 'outa'] : [`xv${k}`, `xa${k}`];
    const length = decimal(duration);
    const [joinVideo, joinAudio] = duration
      ? [
          `xfade=transition=${name}:duration=${length}:offset=${decimal(offset)}`,
          `acrossfade=d=${length}`,
        ]
      : [`concat=n=2:v=1:a=0,fps=${decimal(frame.fps)}`, 'concat=n=2:v=0:a=1'];
    return [
      `[${video}][v${k + 1}]${joinVideo}[${outVideo}]`,
      `[${audio}][a${k + 1}]${joinAudio}[${outAudio}]`,
    ];
  });
  return [...clips.flatMap((clip, i) => clipChains(clip, i, frame)), ...joints].join(';');
}

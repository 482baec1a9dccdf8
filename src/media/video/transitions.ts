import { decimal } from '../decimal';
import { describeInput } from '../input/describeInput';
import { formatOf, joinedCommand, joinedInputs, type SizedJoinOptions } from './join';
import { type JoinedClip, type Joint, joinGraphs, roundToFrames } from './joinGraph';
import { MAX_OPEN_CLIPS, type PartCommand, produceInParts } from './parts';

/** In milliseconds. */
interface TransitionClip {
  duration: number;
  hasAudio: boolean;
}

export interface Transition {
  /** Name of an `xfade` transition, or "none" for a cut. */
  type: string;
  /** Milliseconds. */
  duration: number;
}

/**
 * Milliseconds by which two clips overlap: at most half of each clip, or FFmpeg would never finish.
 */
export const overlapOf = ({ type, duration }: Transition, before: number, after: number): number =>
  type === 'none' ? 0 : Math.min(duration, before / 2, after / 2);

/**
 * Splits a long join into several commands, each with a limited number of clips. The parts meet in
 * the middle of a clip, away from any transition.
 */
function transitionParts(clips: JoinedClip[], joints: Joint[], options: SizedJoinOptions) {
  const format = formatOf(options);
  const parts: PartCommand[] = [];
  // Seconds of the part's first clip that the previous part already contains.
  let shown = 0;
  for (let first = 0; first < joints.length; first += MAX_OPEN_CLIPS - 1) {
    const own = clips.slice(first, first + MAX_OPEN_CLIPS);
    const ownJoints = joints.slice(first, first + own.length - 1);
    const lengths = own.map(({ duration }) => roundToFrames(duration, format));
    const lastStart = ownJoints.reduce((time, { duration }, k) => time + lengths[k]! - duration, 0);
    const isLast = first + own.length === clips.length;
    const seconds = roundToFrames(lastStart + lengths.at(-1)! / (isLast ? 1 : 2) - shown, format);
    const inputs = joinedInputs(own.map(({ input }) => input));
    const args = [
      ...joinedCommand(inputs, joinGraphs(own, ownJoints, format), options),
      ...(shown ? ['-ss', decimal(shown)] : []),
      ...(isLast ? [] : ['-t', decimal(seconds)]),
    ];
    parts.push({ seconds, args });
    shown += seconds - lastStart;
  }
  return parts;
}

export interface TransitionOptions extends SizedJoinOptions {
  videos: (TransitionClip & { inputPath: string })[];
  transitions: Transition[];
}

export async function transitionVideos(options: TransitionOptions): Promise<void> {
  const { videos, transitions } = options;
  if (videos.length < 2) throw new Error('至少需要2个视频才能添加转场');
  if (transitions.length !== videos.length - 1) throw new Error('转场数量必须等于视频数量减1');
  const clips = await Promise.all(
    videos.map(async ({ inputPath, duration, hasAudio }) => ({
      input: await describeInput(inputPath),
      duration: duration / 1000,
      hasAudio,
    })),
  );
  const joints = transitions.map((transition, k) => {
    const seconds = overlapOf(transition, videos[k]!.duration, videos[k + 1]!.duration) / 1000;
    // After an `xfade` shorter than a frame, the rest of the video would be missing.
    return { name: transition.type, duration: seconds * formatOf(options).fps < 1 ? 0 : seconds };
  });
  await produceInParts(transitionParts(clips, joints, options), options);
}

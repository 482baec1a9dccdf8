import { startingNow } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { formatOf, type JoinOptions, joinedInputs, produceJoined } from './join';
import { joinGraph, type OutputFormat } from './joinGraph';

/** Milliseconds. */
interface TransitionClip {
  duration: number;
  hasAudio: boolean;
}

export interface Transition {
  /** A name that FFmpeg's xfade knows, or "none" for a cut. */
  type: string;
  /** Milliseconds. */
  duration: number;
}

/** Milliseconds that two clips overlap. Each gives at most half of itself; FFmpeg would never end otherwise. */
export const overlapOf = ({ type, duration }: Transition, before: number, after: number): number =>
  type === 'none' ? 0 : Math.min(duration, before / 2, after / 2);

/** The graph of clips joined by transitions, one a gap; the inputs are the clips in order. */
function buildTransitionGraph(
  clips: (TransitionClip & { input: MediaInput })[],
  transitions: Transition[],
  format: OutputFormat,
): string {
  const joints = transitions.map((transition, k) => ({
    name: transition.type,
    duration: overlapOf(transition, clips[k]!.duration, clips[k + 1]!.duration) / 1000,
  }));
  const inSeconds = clips.map((clip) => ({ ...clip, duration: clip.duration / 1000 }));
  return joinGraph(inSeconds, joints, format);
}

export interface TransitionOptions extends JoinOptions {
  videos: (TransitionClip & { inputPath: string })[];
  transitions: Transition[];
}

export async function transitionVideos(options: TransitionOptions): Promise<void> {
  const { videos, transitions } = options;
  if (videos.length < 2) throw new Error('至少需要2个视频才能添加转场');
  if (transitions.length !== videos.length - 1) throw new Error('转场数量必须等于视频数量减1');
  const run = startingNow(options);
  const clips = await Promise.all(
    videos.map(async (video) => ({ ...video, input: await describeInput(video.inputPath) })),
  );
  const inputs = joinedInputs(videos.map(({ inputPath }) => inputPath));
  const graph = buildTransitionGraph(clips, transitions, formatOf(options));
  await produceJoined(inputs, graph, run);
}

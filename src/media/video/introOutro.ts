/*
 * Joins up to three clips with plain cuts, in the order intro, main video, outro. The probed clips
 * become chains in `joinGraphs`, which `produceJoined` runs on the same inputs.
 */
import { copyAtomically } from '../files';
import { describeInput } from '../input/describeInput';
import { formatOf, joinedInputs, produceJoined, type SizedJoinOptions } from './join';
import { joinGraphs } from './joinGraph';

export interface IntroOutroOptions extends SizedJoinOptions {
  introPath?: string;
  mainPath: string;
  outroPath?: string;
}

/** Adds an intro, an outro or both to a video. A clip that cannot be read is left out. */
export async function addVideoIntroOutro(options: IntroOutroOptions): Promise<void> {
  const { introPath, mainPath, outroPath } = options;
  if (!mainPath) throw new Error('正片视频路径是必需的');
  if (!introPath && !outroPath) throw new Error('至少需要片头或片尾视频');
  const paths = [introPath, mainPath, outroPath].filter((path) => !!path) as string[];
  // An unreadable clip counts as one with duration 0. `Promise.all` keeps the order of the paths.
  const readable = (await Promise.all(paths.map(describeInput))).filter(
    ({ duration }) => duration > 0,
  );
  if (!readable.some(({ path }) => path === mainPath)) throw new Error('无法获取正片视频信息');
  // Nothing is left to join, so the requested size and frame rate do not apply.
  if (readable.length === 1) return copyAtomically(mainPath, options.outputPath);
  const clips = readable.map((input) => ({ input, duration: input.duration, hasAudio: true }));
  // One joint fewer than clips; duration 0 selects `concat` instead of `xfade`.
  const cuts = clips.slice(1).map(() => ({ name: 'none', duration: 0 }));
  await produceJoined(joinedInputs(readable), joinGraphs(clips, cuts, formatOf(options)), options);
}

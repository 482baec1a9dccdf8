import { floorToEven } from '../decimal';
import type { ExecuteOptions } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { withSeekable } from '../input/produceFrom';
import { inRange, openInput } from '../input/range';
import { EmptyOutputError } from '../outputErrors';
import { ffmpeg } from '../runner';
import { type JoinOptions, joinedInputs, produceJoined } from './join';
import { joinGraphs } from './joinGraph';

/** All times are in milliseconds. */
export interface PrependPreviewOptions extends JoinOptions {
  inputPath: string;
  previewStartTime: number;
  previewEndTime: number;
  /** Whether the previewed range is also kept in its original position. */
  keepOriginalPreview?: boolean;
  /** Name of an `xfade` transition, or "none" for a cut. */
  transitionType?: string;
  transitionDuration?: number;
}

/** Milliseconds by which the duration known to a player may exceed the probed one. */
const END_TOLERANCE = 100;

/** Without this, FFmpeg would skip a preview that is missing in a damaged video, and report success. */
async function requirePicture(part: MediaInput, options: ExecuteOptions): Promise<void> {
  let frames = 0;
  const first = ['-map', '0:V:0', '-c', 'copy', '-frames:v', '1', '-f', 'null', '-'];
  const run = await ffmpeg.run([...openInput(part), ...first], {
    ...options,
    onStatistics: (report) => {
      frames = report.frames;
    },
  });
  if (run.succeeded && !frames) throw new EmptyOutputError('输出内容为空');
}

/** Copies a part of a video to its beginning, as a preview. */
export async function prependVideoPreview(options: PrependPreviewOptions): Promise<void> {
  const { inputPath, previewStartTime, previewEndTime, keepOriginalPreview = true } = options;
  const { transitionType = 'none', transitionDuration = 1000, fps = 30 } = options;
  const range = previewEndTime - previewStartTime;
  if (range <= 0) throw new Error('预告片段开始时间必须小于结束时间');
  if (range < 500) throw new Error('预告片段时长至少为0.5秒');
  const video = await describeInput(inputPath);
  const { duration } = video;
  if (duration <= 0) throw new Error('无法获取视频信息');
  if (previewEndTime > duration * 1000 + END_TOLERANCE)
    throw new Error('预告片段结束时间超出视频时长');
  const isFaded = transitionType !== 'none' && keepOriginalPreview;
  if (isFaded && Math.min(range, duration * 1000 - previewStartTime) <= transitionDuration)
    throw new Error('预告片段时长必须大于转场时长');

  const [start, end] = [previewStartTime / 1000, Math.min(previewEndTime / 1000, duration)];
  const rest = [[0, start] as const, [end, duration] as const].filter(([a, b]) => b - a > 0.1);
  const parts = [[start, end] as const, ...(keepOriginalPreview ? [[0, duration] as const] : rest)];
  const joint = { name: transitionType, duration: isFaded ? transitionDuration / 1000 : 0 };
  const joints = parts.slice(1).map(() => joint);
  await withSeekable(video, options, async (input) => {
    const clips = parts.map(([from, to]) => ({
      input: inRange(input, { start: from, length: to - from }),
      duration: to - from,
      hasAudio: true,
    }));
    await requirePicture(clips[0]!.input, options);
    const graphs = joinGraphs(clips, joints, { ...evenSize(input), fps });
    return produceJoined(joinedInputs(clips.map((clip) => clip.input)), graphs, options);
  });
}

const evenSize = ({ picture }: MediaInput) => ({
  width: floorToEven(picture?.width ?? 720),
  height: floorToEven(picture?.height ?? 1280),
});

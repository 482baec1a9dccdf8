import { decimal, floorToEven } from '../decimal';
import { copyWhole } from '../files';
import { describeVideo, type VideoInfo } from '../probe';
import { ffmpeg } from '../runner';
import { type JoinOptions, produceJoined } from './join';
import { joinGraph } from './joinGraph';

/** Times in milliseconds. */
export interface PrependPreviewOptions extends Omit<JoinOptions, 'outputWidth' | 'outputHeight'> {
  inputPath: string;
  previewStartTime: number;
  previewEndTime: number;
  /** Whether the range also stays where it was. */
  keepOriginalPreview?: boolean;
  /** A name that FFmpeg's xfade knows, or "none" for a cut. */
  transitionType?: string;
  transitionDuration?: number;
}

/** Shows a part of a video in front of it, as a preview of what is to come. */
export async function prependVideoPreview(options: PrependPreviewOptions): Promise<void> {
  const { inputPath, previewStartTime, previewEndTime, keepOriginalPreview = true } = options;
  const { transitionType = 'none', transitionDuration = 1000, fps = 30 } = options;
  const range = previewEndTime - previewStartTime;
  if (range <= 0) throw new Error('预告片段开始时间必须小于结束时间');
  if (range < 500) throw new Error('预告片段时长至少为0.5秒');
  const since = ffmpeg.moment();
  const video = await describeVideo(inputPath);
  const { duration, hasAudio } = video;
  if (duration <= 0) throw new Error('无法获取视频信息');
  if (previewEndTime > duration * 1000) throw new Error('预告片段结束时间超出视频时长');
  const isFaded = transitionType !== 'none' && keepOriginalPreview;
  if (isFaded && range <= transitionDuration) throw new Error('预告片段时长必须大于转场时长');

  const [start, end] = [previewStartTime / 1000, previewEndTime / 1000];
  const rest = [[0, start] as const, [end, duration] as const].filter(([a, b]) => b - a > 0.1);
  const parts = [[start, end] as const, ...(keepOriginalPreview ? [[0, duration] as const] : rest)];
  if (parts.length === 1) return copyWhole(inputPath, options.outputPath);
  const clips = parts.map(([from, to]) => ({ duration: to - from, hasAudio }));
  const passage = { name: transitionType, duration: isFaded ? transitionDuration / 1000 : 0 };
  const inputs = parts.flatMap(([from, to]) => [
    ...['-ss', decimal(from), '-t', decimal(to - from), '-i', inputPath],
  ]);
  const frame = { ...shownSize(video), fps };
  const graph = joinGraph(
    clips,
    clips.slice(1).map(() => passage),
    frame,
  );
  await produceJoined(inputs, graph, { ...options, since });
}

/** The size that players show, in the even numbers that the encoder demands. */
function shownSize({ width, height, isTurned }: VideoInfo & { isTurned: boolean }) {
  if (!width || !height) return { width: 720, height: 1280 };
  const [across, down] = isTurned ? [height, width] : [width, height];
  return { width: floorToEven(across), height: floorToEven(down) };
}

import type { PageCursor } from '@/services/PagedList';
import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

export const VIDEO_SPLIT_TYPE_TRANSITION = 1;
export const VIDEO_SPLIT_TYPE_SCENE = 2;
export const VIDEO_SPLIT_TYPE_DURATION = 3;
export const VIDEO_SPLIT_TYPES = [
  VIDEO_SPLIT_TYPE_TRANSITION,
  VIDEO_SPLIT_TYPE_SCENE,
  VIDEO_SPLIT_TYPE_DURATION,
];

export const SPLIT_TYPE_LABELS: Record<number, string | undefined> = {
  [VIDEO_SPLIT_TYPE_TRANSITION]: '按转场分镜',
  [VIDEO_SPLIT_TYPE_SCENE]: '按场景分镜',
  [VIDEO_SPLIT_TYPE_DURATION]: '按时长分镜',
};

export interface VideoSplitInput {
  video_url: string;
  /** Whole seconds. */
  duration: number;
  split_type: number;
  /** Seconds of a piece; only when it is split by duration. */
  split_duration?: number;
}

export interface VideoSplitShot {
  url: string;
  /** Milliseconds into the source. */
  start: number;
  end: number;
}

/** Its `create_time` may also be in milliseconds. */
export interface VideoSplitTask extends ToolTaskRecord, Partial<VideoSplitInput> {
  /** In a history it may be the JSON text of the list. */
  split_result?: VideoSplitShot[] | string;
}

interface VideoSplitHistory {
  list?: VideoSplitTask[];
  cursor?: PageCursor;
}

const calls = toolTaskCalls<VideoSplitInput, VideoSplitTask, VideoSplitHistory>(
  '/api/video-split/task/',
);

export const {
  create: videoSplitTaskCreate,
  query: videoSplitTaskQuery,
  remove: videoSplitTaskDelete,
} = calls;

/** There is one history for each way of splitting. */
export function videoSplitTaskHistory(params: { split_type: number; cursor?: PageCursor }) {
  const { page_index, page_count = 10 } = params.cursor ?? {};
  return calls.history({ ...params, cursor: params.cursor ? { page_index, page_count } : {} });
}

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
  /** Length of each piece in seconds, if the video is split by duration. */
  split_duration?: number;
}

export interface VideoSplitShot {
  url: string;
  /** Position in the source video, in milliseconds. */
  start: number;
  end: number;
}

/** `create_time` may be in milliseconds instead of seconds. */
export interface VideoSplitTask extends ToolTaskRecord, Partial<VideoSplitInput> {
  /** The history may return the list as JSON text. */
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

/** Each way of splitting has a history of its own. */
export function videoSplitTaskHistory(params: { split_type: number; cursor?: PageCursor }) {
  const { page_index, page_count = 10 } = params.cursor ?? {};
  return calls.history({ ...params, cursor: params.cursor ? { page_index, page_count } : {} });
}

import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

/** A mix-cut made on the server. The app only lists and opens those, and never creates one. */
export interface VideoMergeTask extends ToolTaskRecord {
  result_url?: string;
  video_list?: string[];
  /** JSON with the three settings below; some records only have them here. */
  config?: string;
  sort_order?: number | string;
  video_quality?: number | string;
  video_volume?: number | string;
}

export const {
  query: videoMergeTaskQuery,
  history: videoMergeTaskHistory,
  remove: videoMergeTaskDelete,
} = toolTaskCalls<never, VideoMergeTask>('/api/video-merge/task/');

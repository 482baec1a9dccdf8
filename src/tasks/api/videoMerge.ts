import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

/** A mix-cut made on the server. The app creates none, but lists and opens those of the account. */
export interface VideoMergeTask extends ToolTaskRecord {
  result_url?: string;
  video_list?: string[];
  /** JSON text of the three settings below; some records have them only there. */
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

import type { DeepLinkAction } from '@/services/deepLinks';
import { request } from '@/services/request';
import type { MediaKind } from '../model/DownloadTaskOptions';

export interface RecommendTool {
  item_id: string;
  title: string;
  /** URL of an image, like `tag`, which is shown in its corner. */
  icon: string;
  tag?: string;
  actions: DeepLinkAction[];
}

export const fetchSourceParseRecommendTools = (requestParams: { tool_type: MediaKind }) =>
  request<{ recommend_tools?: RecommendTool[] }>({
    api: '/api/source-parse/recommend/tools',
    requestParams,
  });

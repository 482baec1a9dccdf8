import { request } from '@/services/request';
import type { SourceParseProfileCategoryInfo } from './categories';
import type {
  SourceParseConfig,
  SourceParseLineNode,
  SourceParseTipConfigItem,
} from './configuration';
import type { ProfileCursor, SourceParseInfo } from './parseResult';

type LineNodeType = SourceParseLineNode['line_node_type'];

export interface SourceParseMixParams {
  /** The pasted text, which may contain more than the link. */
  content: string;
  /** Cursor of the next page of a homepage. */
  cursor?: ProfileCursor | null;
  /** Category of a homepage. */
  category?: string;
  line_node_type?: LineNodeType;
}

interface SourceParseAnswer {
  source_info?: SourceParseInfo;
}

export const fetchSourceParseConfig = () =>
  request<SourceParseConfig>({ api: '/api/source-parse/config' });

export const fetchSourceParseTipConfig = () =>
  request<SourceParseTipConfigItem[]>({ api: '/api/source-parse/tip-config' });

export const fetchSourceParseMix = (params: SourceParseMixParams) =>
  request<SourceParseAnswer>({ api: '/api/source-parse/mix', requestParams: { ...params } });

export const fetchSourceParseBatch = (
  requestParams: { content: string; line_node_type?: LineNodeType },
  { silent }: { silent?: boolean } = {},
) => request<SourceParseAnswer>({ api: '/api/source-parse/batch', requestParams, silent });

export const fetchSourceParseProfileCateInfo = (requestParams: { content: string }) =>
  request<{ category_info?: SourceParseProfileCategoryInfo }>({
    api: '/api/source-parse/profile/category/list',
    requestParams,
  });

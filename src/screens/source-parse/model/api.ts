/*
 * Wraps the server calls for configuration and link parsing in typed functions around `request`.
 * The calls for one link and for a batch share an answer type and the same list of text fields, so
 * their results can be handled alike.
 */
import { request } from '@/services/request';
import type { SourceParseProfileCategoryInfo } from './categories';
import type {
  SourceParseConfig,
  SourceParseLineNode,
  SourceParseTipConfigItem,
} from './configuration';
import { type ProfileCursor, postTexts, type SourceParseInfo } from './parseResult';

/**
 * Taken from the configuration's type, so that a route offered there can be sent back as it is.
 */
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

/**
 * `source_info` may be absent, so callers have to handle an answer without a result.
 */
interface SourceParseAnswer {
  source_info?: SourceParseInfo;
}

/** An author may be called by digits, too. */
const answerTexts = [...postTexts, 'name'] as const;

export const fetchSourceParseConfig = () =>
  request<SourceParseConfig>({
    api: '/api/source-parse/config',
    texts: ['title', 'text', 'empty_tip_rich'],
  });

export const fetchSourceParseTipConfig = () =>
  request<SourceParseTipConfigItem[]>({ api: '/api/source-parse/tip-config' });

/**
 * For further pages of a homepage, `cursor` takes the `cursor_info` of the page before.
 */
export const fetchSourceParseMix = (params: SourceParseMixParams) =>
  request<SourceParseAnswer>({
    api: '/api/source-parse/mix',
    requestParams: { ...params },
    texts: answerTexts,
  });

/**
 * `silent` is a separate argument because it is an option of `request`, not a parameter for the
 * server.
 */
export const fetchSourceParseBatch = (
  requestParams: { content: string; line_node_type?: LineNodeType },
  { silent }: { silent?: boolean } = {},
) =>
  request<SourceParseAnswer>({
    api: '/api/source-parse/batch',
    requestParams,
    texts: answerTexts,
    silent,
  });

export const fetchSourceParseProfileCateInfo = (requestParams: { content: string }) =>
  request<{ category_info?: SourceParseProfileCategoryInfo }>({
    api: '/api/source-parse/profile/category/list',
    requestParams,
  });

import { emptyTip, tinted } from '../../frame/emptyTip';
import type { SourceParseTabInfo } from '../../model/configuration';

const DEFAULT_LIMIT = 20;
const MOST = 200;

/** Maximum number of links in a batch. The server sends it as a number or a string. */
export function linkLimitOf(tab?: SourceParseTabInfo): number {
  const given = tab?.extra?.once_parse_limit_count;
  const count = Math.floor(typeof given === 'string' ? Number.parseInt(given, 10) : Number(given));
  return count >= 1 && count < Number.POSITIVE_INFINITY ? Math.min(count, MOST) : DEFAULT_LIMIT;
}

export const replaceLimitPlaceholder = (text: string, limit: number): string =>
  text.split('{limit}').join(String(limit));

/** Rich text for the empty list. */
export const emptyTipOf = (tab: SourceParseTabInfo | undefined, limit: number): string =>
  replaceLimitPlaceholder(
    emptyTip(
      tab,
      `最多支持 ${tinted('{limit}')} 个链接一次性批量提取`,
      '【更多方式】支持 TXT、CSV、Excel 导入，支持电脑局域网传输',
    ),
    limit,
  );

import type { NoticeTip, SourceInfoItem } from '../../model/parseResult';

/** What a tab warns of; its rich notice wins over the plain one. */
export function resolveTabNoticeTip(item?: SourceInfoItem): NoticeTip | undefined {
  if (item?.notice_tip?.text?.trim()) return item.notice_tip;
  return item?.notice?.trim() ? { text: item.notice } : undefined;
}

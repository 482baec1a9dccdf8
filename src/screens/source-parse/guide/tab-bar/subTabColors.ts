/*
 * Picks the colours of a tab from its type and from the fields sent by the server. An undefined
 * inactive colour in the result leaves that choice to the tab bar.
 */
import { colors } from '@/theme';
import type { SourceInfoItem } from '../../model/parseResult';

/** All types of tabs in results and guides. */
export const SOURCE_PARSE_SUB_TAB_KEYS = [
  'gonglue',
  'gonglue_plugin',
  'support_platforms',
  'wechat_video_channel_video',
  'wechat_video_channel_image',
  'wechat_video_channel_download',
  'video',
  'audio',
  'image',
  'text',
  'notice',
] as const;

/**
 * Derived from the array, so a key added there extends this type too.
 */
export type SourceParseSubTabKey = (typeof SOURCE_PARSE_SUB_TAB_KEYS)[number];

export const SOURCE_PARSE_SUB_TAB_COLORS: Partial<Record<SourceParseSubTabKey, string>> = {
  gonglue: colors.link,
  gonglue_plugin: colors.palette.angry,
  support_platforms: '#2A2A2A',
  wechat_video_channel_video: colors.link,
  wechat_video_channel_image: colors.link,
  wechat_video_channel_download: colors.link,
};

export interface TabColors {
  activeColor?: string;
  /** By default, that of the tab bar. */
  inactiveColor?: string;
}

type SubTab = Pick<SourceInfoItem, 'info_type' | 'tab_color' | 'tab_inactive_color'>;

/** Colours from the server override those of the tab's type. */
export function resolveSourceParseSubTabBarColors(subTab: SubTab): TabColors {
  const { info_type, tab_color, tab_inactive_color } = subTab;
  // The cast does not check the type at run time. An unknown one, or one without an entry, gives
  // undefined here and ends at colors.tint.
  const ofKind = SOURCE_PARSE_SUB_TAB_COLORS[info_type as SourceParseSubTabKey];
  const activeColor = tab_color || ofKind || colors.tint;
  // This type looks the same selected or not, unless the server sends an inactive colour. If it
  // sends just tab_color, that colour serves for both states.
  const isAlwaysColoured = info_type === 'gonglue_plugin';
  return {
    activeColor,
    inactiveColor: tab_inactive_color || (isAlwaysColoured ? activeColor : undefined),
  };
}

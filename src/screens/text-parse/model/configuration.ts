/*
 * Describes the configuration that the server sends and picks the tabs to show from it. Many
 * fields are optional, so readers have to cope with gaps. The whole object is also a stored value,
 * next to the index of a tab.
 */
import type { PictureTab } from '@/components';
import type { DeepLinkAction } from '@/services/deepLinks';

/** Another app whose sound can be recorded. */
export interface FloatPlatform {
  icon?: string;
  url_scheme?: string;
}

interface TextParseTab extends PictureTab {
  is_open?: boolean;
  extra?: { platform_list?: FloatPlatform[] };
}

interface TextParseLanguage {
  lan: string;
  name: string;
}

interface TipToolItem {
  /** "credits" shows the user's credits, any other value the picture. */
  item_type: string;
  image_url?: string;
  width?: number;
  height?: number;
  dp_actions?: DeepLinkAction[];
}

export interface TextParseConfig {
  tab_info_list?: TextParseTab[];
  source_lan_list?: TextParseLanguage[];
  tip_tool_list?: TipToolItem[];
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'text-parse-config': TextParseConfig;
    'tab-text-parse': number;
  }
}

/**
 * Without a configuration the result is an empty array, so callers can index it directly.
 * Positions count the filtered list: if the server's first tab is closed and its second is shown,
 * the second has index 0.
 */
export const openTabs = (config?: TextParseConfig): TextParseTab[] =>
  config?.tab_info_list?.filter((tab) => tab.is_open && tab.tab_type !== 'screen_record_to_text') ??
  [];

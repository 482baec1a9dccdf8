import type { DeepLinkAction } from '@/services/deepLinks';
import type { SourceInfoItem } from './parseResult';

export interface SourceParseTabInfo {
  /** Determines the tab's page, e.g. "source_parse_single" or "source_parse_batch". */
  tab_type: string;
  is_open?: boolean;
  tab_active_image?: string;
  tab_normal_image?: string;
  tab_tag?: string;
  /** Guides. */
  sub_tab_info_list?: SourceInfoItem[];
  extra?: {
    /** "single" makes any tab use the page for single links. */
    parse_mode?: string;
    empty_tip_rich?: string;
    once_parse_limit_count?: number | string;
    banner_image_url?: string;
    banner_width?: number;
    banner_height?: number;
  };
}

/** A server route to the platforms that the user can select. */
export interface SourceParseLineNode {
  line_node_type?: string | number | null;
  line_node_name: string;
  image_url?: string;
}

export interface SourceParseConfig {
  tab_info_list?: SourceParseTabInfo[];
  line_node_list?: SourceParseLineNode[];
}

export interface SourceParseTipConfigItem {
  /** "credits" shows the user's credits; all other types show an image. */
  item_type: string;
  image_url?: string;
  width?: number;
  height?: number;
  dp_actions?: DeepLinkAction[];
}

export const openTabs = (config?: SourceParseConfig | null): SourceParseTabInfo[] =>
  config?.tab_info_list?.filter((tab) => tab.is_open) ?? [];

export const isSingleParseTab = (tab?: SourceParseTabInfo | null): boolean =>
  tab?.tab_type === 'source_parse_single' || tab?.extra?.parse_mode === 'single';

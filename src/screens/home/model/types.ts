/*
 * Describes the configs that the server sends for the tabs of Home, and the values that are stored
 * under Home's keys. Nearly all fields are optional, so code that reads a config has to cope with
 * missing zones, lists and texts. Tools are grouped into zones, and the same tool type also serves
 * for the default favourites.
 */
import type { BannerGridItem } from '@/components';
import type { AnchorListItem, DubbingCaseInfo } from '@/screens/dubbing';
import type { DeepLinkAction } from '@/services/deepLinks';

/** Compared by strict equality, with the type that the server sends. */
export type ToolId = string | number;

export interface HomeToolItem {
  /**
   * The one required field, since favourites are stored as ids and matched to tools through it.
   */
  item_id: ToolId;
  title?: string;
  icon?: string;
  /** URL of a badge for the icon's corner. */
  tag?: string;
  actions?: DeepLinkAction[];
}

export interface HomeToolZone {
  zone_type?: string;
  title?: string;
  title_tag_image?: string;
  title_tip_image?: string;
  item_list?: HomeToolItem[];
  extra?: { voice_list?: AnchorListItem[] };
}

export interface LinkedPicture {
  image?: string;
  title?: string;
  actions?: DeepLinkAction[];
}

export interface TopCardItem extends LinkedPicture {
  icon?: string;
  icon_title?: string;
  des?: string;
}

export interface TopCardPanel {
  background_image?: string;
  title_image?: string;
  item_list?: TopCardItem[];
}

export interface TopCardConfig {
  left_card?: TopCardPanel;
  right_top_card?: TopCardPanel;
  right_bottom_card?: LinkedPicture;
}

export interface CaseZoneData {
  title?: string;
  is_big?: boolean;
  item_list?: LinkedPicture[];
}

export interface HomeRecommendConfig {
  top_card?: TopCardConfig;
  recommend_top_card_title_images?: { left_card?: string; right_top_card?: string };
  recommend_left_carousel_visual?: string;
  recommend_tools?: LinkedPicture[];
  default_favorite_tools?: HomeToolItem[];
  banner_list?: BannerGridItem[];
  hot_picks?: CaseZoneData[];
  tool_zone_list?: HomeToolZone[];
}

export interface HomeAnchorConfig {
  top_card?: TopCardConfig;
  peiyin_zone?: HomeToolZone;
  zhubo_zone_list?: CaseZoneData[];
  peiyin_zone_case?: { title?: string; tag_list?: string[]; item_list?: DubbingCaseInfo[] };
}

/**
 * Merges these keys into the storage module's own interface, which gives reads and writes of them
 * a type. It has no effect at run time, so a value stored earlier in another shape isn't
 * converted; changing a type here needs a migration.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'tab-home': number;
    'home-recommend-config': HomeRecommendConfig;
    'home-anchor-config': HomeAnchorConfig;
    'home-ai-config': HomeToolZone[];
    'favorite-tool-ids': ToolId[];
    'favorite-tool-ids-v2': boolean;
    'favorite-ai-tool-ids': ToolId[];
  }
}

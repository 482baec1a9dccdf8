/*
 * Describes the answers of the material library's endpoints and the parameters of its screens.
 * Nearly all fields are optional, so code that reads them needs a fallback or a check.
 */
import type { DeepLinkAction } from '@/services/deepLinks';
import type { PageCursor } from '@/services/PagedList';

export interface MaterialTab {
  /**
   * Required, because it is the key of the pill, the key of the cached content and the parameter
   * of the tab request.
   */
  tab_id: string;
  tab_title?: string;
}

export interface MaterialLibraryConfig {
  header_config?: { today_update_count?: number };
  tab_list?: MaterialTab[];
}

export interface MaterialLink {
  image_url?: string;
  title?: string;
  /**
   * For an item of a section, an absent or empty list means that a tap opens the preview.
   */
  dp_actions?: DeepLinkAction[];
}

export interface MaterialItem extends MaterialLink {
  is_big?: boolean;
  cover_url?: string;
  source_url?: string;
  /** "video", "audio" or "image". */
  media_type?: string;
  /** In seconds. */
  duration?: number;
}

export interface MaterialSection {
  title?: string;
  tag_list?: string[];
  more_btn_dp_actions?: DeepLinkAction[];
  item_list?: MaterialItem[];
}

export interface MaterialTabConfig {
  top_info?: { banner_item_list?: MaterialLink[]; icon_item_list?: MaterialLink[] };
  recommend_list?: MaterialSection[];
}

export interface MaterialMediaParam {
  /** Starts with "vip" for a list of packages. */
  cid?: string;
  title?: string;
  /** URL of the cover. */
  source_url?: string;
}

export interface MaterialCollectionItem extends MaterialItem {
  text?: string;
  /** The `cid` of a package. */
  source_id?: string;
}

export interface MaterialCollectionPage {
  list?: MaterialCollectionItem[];
  cursor?: PageCursor;
  tag_list?: string[];
}

export interface MaterialPackageDetail {
  title?: string;
  des?: string;
  hot_str?: string;
  tag_list?: string[];
  detail_cover_url?: string;
  detail_image_url?: string;
  /** Link to the cloud drive with the materials. */
  pan_text?: string;
}

/**
 * Merges these routes into the shared interface, which types the params of ScreenProps. They may
 * be undefined, so a screen has to read them with a check.
 */
declare module '@/services/routes' {
  interface Routes {
    MaterialLibraryCollection: { media_param?: MaterialMediaParam; page?: string } | undefined;
    MaterialLibraryVipPackage: { media_param?: MaterialMediaParam } | undefined;
  }
}

/*
 * Collects image URLs from the configuration and the tips and hands them to prefetchImages, so
 * that pictures are loaded before they are shown. Small functions each gather the URLs of one part
 * and may leave undefined entries in their lists. Pictures of lines and open tabs are requested at
 * once, and the guides of a single tab follow when the app is idle.
 */
import { stripImageUriHashFragment } from '@/components/images/imageSizes';
import { prefetchImages } from '@/services/imagePrefetch';
import { whenIdle } from '@/services/waiting';
import { clampIndex } from '../model/clampIndex';
import {
  openTabs,
  type SourceParseConfig,
  type SourceParseTabInfo,
  type SourceParseTipConfigItem,
} from '../model/configuration';
import type { SourceInfoItem } from '../model/parseResult';

const picturesOfTab = ({ tab_active_image, tab_normal_image, tab_tag }: SourceParseTabInfo) => [
  tab_active_image,
  tab_normal_image,
  tab_tag,
];

/**
 * Only the quick float tab has its banner prefetched. The fragment is cut off, so "banner#width=1"
 * is requested as "banner".
 */
function bannerOf({ tab_type, extra }: SourceParseTabInfo): string | undefined {
  const banner = extra?.banner_image_url;
  if (tab_type !== 'source_parse_quick_float' || !banner) return undefined;
  return stripImageUriHashFragment(banner.trim());
}

/**
 * Flattens the nested columns and entries, where a missing list counts as empty, and adds the
 * pictures of the notice, the steps and the video cover.
 */
function picturesOfGuide({ column_list = [], extra }: SourceInfoItem) {
  const columns = column_list.flatMap(({ tag_image, gonglue_list = [] }) => [
    tag_image,
    ...gonglue_list.flatMap((entry) => [entry.image_url, entry.video_cover_image_url]),
  ]);
  const steps = [extra?.step1_image, extra?.step2_image, extra?.step3_image];
  const cover = extra?.video_guide_info?.video_cover_image_url;
  return [...columns, extra?.forbid_notice_image, ...steps, cover];
}

/**
 * The kind of guide decides where its pictures are. Kinds not named here add nothing.
 */
function picturesOfSubTab(item: SourceInfoItem) {
  if (item.info_type === 'gonglue' || item.info_type === 'gonglue_plugin') {
    return picturesOfGuide(item);
  }
  if (item.info_type !== 'support_platforms') return [];
  return [item.image_url, ...(item.button_list ?? []).map((button) => button.image_url)];
}

/** Prefetches the pictures in the guides of one tab. */
export function prefetchSourceParseOpenTabSubContent(
  config: SourceParseConfig,
  tabIndex: number,
): void {
  // The index counts open tabs only, as in SourceParseController. Without any open tab the list is
  // empty.
  const tabs = openTabs(config);
  const tab = tabs[clampIndex(tabIndex, tabs)];
  prefetchImages((tab?.sub_tab_info_list ?? []).flatMap(picturesOfSubTab));
}

/** Prefetches the guides last, when the app is idle, because they are the largest part. */
export function prefetchSourceParseConfigImages(
  config: SourceParseConfig,
  activeTabIndex: number,
): void {
  const lines = Array.isArray(config.line_node_list) ? config.line_node_list : [];
  const tabs = openTabs(config);
  prefetchImages([
    ...lines.map((line) => line.image_url),
    ...tabs.flatMap((tab) => [...picturesOfTab(tab), bannerOf(tab)]),
  ]);
  if (!tabs.length) return;
  // Uses the tab index from the time of the call. If the user changes tabs before the app is idle,
  // setActiveTabIndex requests the guides of the new tab itself.
  void whenIdle().then(() => prefetchSourceParseOpenTabSubContent(config, activeTabIndex));
}

export const prefetchSourceParseTipConfigImages = (tips: SourceParseTipConfigItem[]): void =>
  prefetchImages(tips.map((tip) => tip.image_url));

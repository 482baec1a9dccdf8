/*
 * Describes and requests the page's remote content, whose fields are all optional, so readers must
 * cope with any of them missing.
 */
import type { BannerGridItem } from '@/components';
import type { DeepLinkAction } from '@/services/deepLinks';
import { request } from '@/services/request';

export interface MineEntry {
  image?: string;
  /** URL of a badge at the top right corner. */
  tag?: string;
  actions?: DeepLinkAction[];
}

export interface PlatformSectionInfo {
  bg_image?: string;
  actions?: DeepLinkAction[];
  item_list?: MineEntry[];
}

export interface MineInfo {
  tool_list?: MineEntry[];
  platform_section?: PlatformSectionInfo;
  banner_list?: BannerGridItem[];
}

/**
 * Declaration merging adds the key to the storage's own interface, which ties it to `MineInfo`.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'mine-info': MineInfo;
  }
}

export const fetchMineInfo = () => request<MineInfo>({ api: '/api/tamble/mine/info' });

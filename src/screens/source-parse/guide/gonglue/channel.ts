import { Dimensions } from 'react-native';
import { scale, spacing } from '@/theme';

/** Titles of the guides for other clients, which are shown as a single page without a menu. */
export const GONGLUE_PLATFORM_CHANNEL_TITLES: ReadonlySet<string> = new Set([
  '网页端',
  '插件端',
  '电脑端',
  '小程序端',
]);

export const isGongluePlatformChannelTitle = (title?: string): boolean =>
  !!title && GONGLUE_PLATFORM_CHANNEL_TITLES.has(title);

export const GONGLUE_BAR_BUTTON_MAX_DISPLAY_HEIGHT = 44;

export const getGonglueBarButtonMaxDisplayHeightPx = (): number =>
  Math.round(GONGLUE_BAR_BUTTON_MAX_DISPLAY_HEIGHT * scale);

/** Inner width of the page, estimated until it is measured. */
export const gongluePlatformChannelInnerOrFallback = (measured: number): number =>
  measured > 0 ? measured : Math.max(160, Dimensions.get('window').width - 2 * spacing.page);

export const resolveGongluePlatformLongImageWidth = gongluePlatformChannelInnerOrFallback;

export const resolveGongluePlatformActionBarWidth = (measured: number): number =>
  Math.round(0.8 * gongluePlatformChannelInnerOrFallback(measured));

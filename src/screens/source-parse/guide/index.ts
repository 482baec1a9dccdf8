export { FloatGuideContent } from './FloatGuideContent';
export { GuideContent } from './GuideContent';
export {
  isGongluePlatformChannelTitle,
  resolveGongluePlatformActionBarWidth,
  resolveGongluePlatformLongImageWidth,
} from './gonglue/channel';
export { GongluePlatformChannelBody } from './gonglue/GongluePlatformChannelBody';
export { SubTabContentGonglue } from './gonglue/SubTabContentGonglue';
export { SubTabContentNotice, type SubTabContentNoticeProps } from './notice/SubTabContentNotice';
export { SubTabContentSupportPlatforms } from './SubTabContentSupportPlatforms';
export {
  type ColorfulTab,
  ColorfulTabBar,
  type ColorfulTabBarProps,
} from './tabBar/ColorfulTabBar';
export {
  resolveSourceParseSubTabBarColors,
  SOURCE_PARSE_SUB_TAB_COLORS,
  SOURCE_PARSE_SUB_TAB_KEYS,
  type SourceParseSubTabKey,
} from './tabBar/subTabColors';

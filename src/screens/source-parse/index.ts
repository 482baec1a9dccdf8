export { ImportMoreModal } from './batch/import/ImportMoreModal';
export { MEDIA_IMPORT_MORE_CONFIG } from './batch/import/importMoreConfig';
export { SubTabContentNotice } from './guide/notice/SubTabContentNotice';
export { ColorfulTabBar } from './guide/tab-bar/ColorfulTabBar';
export { SOURCE_PARSE_SUB_TAB_COLORS } from './guide/tab-bar/subTabColors';
export {
  fetchSourceParseMix,
  fetchWechatVideoAuthInfo,
  fetchWechatVideoList,
  type WechatVideoAuthInfo,
} from './model/api';
export type { SourceParseConfig, SourceParseTipConfigItem } from './model/configuration';
export type { SourceInfoItem, SourceParseInfo } from './model/parseResult';
export { ContentSingle } from './results/ContentSingle';
export { DownloadButton } from './results/components/DownloadButton';
export { buildFastImageSource } from './results/components/pictureSource';
export { SourceParseResultFooterScroll } from './results/components/SourceParseResultFooterScroll';
export { SourceContentImage } from './results/image/SourceContentImage';
export { SourceParseInfoPreviewSheet } from './results/SourceParseInfoPreviewSheet';
export { SourceContentText } from './results/text/SourceContentText';
export { DownloadAddAnim } from './saving/DownloadAddAnim';
export { buildPlugins } from './saving/downloadOptions';
export { DOWNLOAD_ADD_ANIM_DURATION, SourceParseController } from './stores/SourceParseController';
export { SourceParseSettingsStore } from './stores/SourceParseSettingsStore';
export { TipCarousel } from './tab/TipCarousel';
export { offerTabPage } from './tab/tabPages';

export * from './api';
export * from './batch';
export { DownloadAddAnim } from './components/DownloadAddAnim';
export * from './copySources';
export * from './downloadOptions';
export { TipCarousel } from './header/TipCarousel';
export { prefetchTextParseConfigImages } from './imagePrefetch';
export * from './model/configuration';
export * from './model/guides';
export * from './model/parseResult';
export * from './model/qualities';
export * from './model/sources';
export { type SourceParseRecord, SourceParseRecordStore } from './records/SourceParseRecordStore';
export { ContentSingle } from './result/ContentSingle';
export * from './results';
export { DOWNLOAD_ADD_ANIM_DURATION, SourceParseController } from './SourceParseController';
export {
  type SourceLayout,
  type SourceParseSettings,
  SourceParseSettingsStore,
} from './SourceParseSettingsStore';
export { offerTabPage } from './tabs/tabPages';

export * from './api';
export * from './downloadOptions';
export { prefetchTextParseConfigImages } from './imagePrefetch';
export * from './model/configuration';
export * from './model/guides';
export * from './model/parseResult';
export * from './model/qualities';
export * from './model/sources';
export { type SourceParseRecord, SourceParseRecordStore } from './records/SourceParseRecordStore';
export { DOWNLOAD_ADD_ANIM_DURATION, SourceParseController } from './SourceParseController';
export {
  type SourceLayout,
  type SourceParseSettings,
  SourceParseSettingsStore,
} from './SourceParseSettingsStore';

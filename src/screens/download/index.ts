export { fetchSourceParseRecommendTools } from './api';
export { clearAppCache, getAppCacheSize } from './appCache';
export { DownloadManageButton } from './components/DownloadManageButton';
export { NameRuleSelector } from './components/NameRuleSelector';
export { RecordRetentionSelector } from './components/RecordRetentionSelector';
export { ThreadSelector } from './components/ThreadSelector';
export type { DownloadStatus } from './DownloadRecord';
export { DownloadStore } from './DownloadStore';
export type {
  DownloadPlugin,
  DownloadTaskOptions,
  MediaKind,
  SaveTo,
} from './DownloadTaskOptions';
export type { DownloadTaskStore } from './DownloadTaskStore';
export { onDownloadTarget, type Point } from './downloadTarget';
export { platformSizes } from './platformSizes';
export {
  DOWNLOAD_RECORD_RETENTION_PRESETS,
  DownloadSettingsStore,
  downloadRecordRetentionLabel,
} from './settings/DownloadSettingsStore';
export { TranscodingSettingsStore } from './settings/TranscodingSettingsStore';

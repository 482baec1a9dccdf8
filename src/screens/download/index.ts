export { fetchSourceParseRecommendTools } from './manager/api';
export { DownloadManageButton } from './manager/DownloadManageButton';
export { onDownloadTarget, type Point } from './manager/downloadTarget';
export { platformSizes } from './manager/platformSizes';
export type { DownloadStatus } from './model/DownloadRecord';
export type {
  DownloadPlugin,
  DownloadTaskOptions,
  MediaKind,
  SaveTo,
} from './model/DownloadTaskOptions';
export { clearAppCache, getAppCacheSize } from './queue/appCache';
export { DownloadStore } from './queue/DownloadStore';
export {
  DOWNLOAD_RECORD_RETENTION_PRESETS,
  DownloadSettingsStore,
  downloadRecordRetentionLabel,
} from './settings/DownloadSettingsStore';
export { NameRuleSelector } from './settings/NameRuleSelector';
export { RecordRetentionSelector } from './settings/RecordRetentionSelector';
export { ThreadSelector } from './settings/ThreadSelector';
export { TranscodingSettingsStore } from './settings/TranscodingSettingsStore';
export type { DownloadTaskStore } from './task/DownloadTaskStore';

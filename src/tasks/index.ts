export {
  AI_IMAGE_TASK_STATUS_FAILED,
  AiImageStatus,
  type AiImageTask,
  fetchAiImageTaskHistory,
  fetchAiImageTaskQuery,
  hideAiImageTask,
  pollAiImageTaskUntilTerminal,
  submitAiImageTask,
} from './api/aiImage';
export {
  type ImageTranslateInput,
  type ImageTranslateTask,
  imageTranslateCreate,
  imageTranslateDelete,
  imageTranslateHistory,
  imageTranslateQuery,
} from './api/imageTranslate';
export {
  deleteVideoWatermarkRemoverTask,
  fetchVideoWatermarkRemoverHistory,
  type RemoverArea,
  type RemoverMedium,
  type RemoverTask,
  removerCursor,
  removerMediumOf,
} from './api/remover';
export {
  createTextParseAudioTask,
  createTextParseLinkTask,
  deleteTextParseTask,
  fetchTextParseTask,
  fetchTextParseTaskList,
  fetchTextParseTaskQuerySilent,
  type TextParseAudioInput,
  type TextParseLine,
  type TextParseLinkInput,
  TextParseStatus,
  type TextParseTask,
} from './api/textParse';
export {
  type AIToolItemConfig,
  type AIToolModule,
  type ToolEntranceConfig,
  toolItemConfig,
} from './api/toolConfig';
export {
  type CreatedTask,
  countProcessing,
  isDoneOrFailed,
  type ToolTaskRecord,
  ToolTaskStatus,
} from './api/toolTasks';
export {
  type VideoMergeTask,
  videoMergeTaskDelete,
  videoMergeTaskHistory,
  videoMergeTaskQuery,
} from './api/videoMerge';
export {
  SPLIT_TYPE_LABELS,
  VIDEO_SPLIT_TYPE_DURATION,
  VIDEO_SPLIT_TYPE_SCENE,
  VIDEO_SPLIT_TYPE_TRANSITION,
  VIDEO_SPLIT_TYPES,
  type VideoSplitShot,
  type VideoSplitTask,
  videoSplitTaskCreate,
  videoSplitTaskDelete,
  videoSplitTaskHistory,
  videoSplitTaskQuery,
} from './api/videoSplit';
export {
  type VoiceTask,
  type VoiceTaskInput,
  voiceDenoiseHistory,
  voiceDenoiseTaskCreate,
  voiceDenoiseTaskDelete,
  voiceDenoiseTaskQuery,
  voiceSeparationHistory,
  voiceSeparationTaskCreate,
  voiceSeparationTaskDelete,
  voiceSeparationTaskQuery,
} from './api/voice';
export { failCreation } from './failCreation';
export { formatTaskFailFeedback } from './feedback/format';
export {
  buildTextParseFailFeedbackContent,
  extractTextParseQueryFailReason,
  summarizeTextParseFailNoticeList,
  type TextParseFailFeedbackInput,
} from './feedback/textParse';
export {
  buildImageTranslateHistoryFailFeedbackContent,
  buildImageTranslateInAppFailFeedbackContent,
  buildVideoAiStoryboardHistoryFailFeedbackContent,
  buildVideoAiStoryboardResultFailFeedbackContent,
  buildVideoMergeHistoryFailFeedbackContent,
  buildVideoReduceWeightInAppFailFeedbackContent,
  buildVideoWatermarkRemoverHistoryFailFeedbackContent,
  buildVoiceAudioToolInAppFailFeedbackContent,
  buildVoiceDenoiseHistoryFailFeedbackContent,
  buildVoiceSeparationHistoryFailFeedbackContent,
} from './feedback/tools';
export {
  type AudioToolHistoryType,
  AudioToolRecordsController,
  ImageTranslateRecordsController,
  ParsingCountStore,
  ParsingCountsByKind,
  VideoWatermarkRemoverRecordsController,
} from './pending/countStores';
export {
  AudioVideoToolRecordsHeaderButton,
  VideoWatermarkRemoverRecordsHeaderButton,
} from './pending/headerButtons';
export { PendingCount } from './pending/PendingCount';
export {
  syncAudioToolParsingBadge,
  syncImageTranslateParsingBadge,
  syncVideoWatermarkRemoverParsingBadge,
} from './pending/recounts';
export { isRefusalHandled, type PollEnd, pollTask } from './pollTask';
export { RemovalController, removalResultOf } from './RemovalController';
export { FilterChips } from './records/FilterChips';
export {
  helpActions,
  type RecordAction,
  RecordActions,
  RecordButtons,
} from './records/RecordActions';
export {
  formatRecordTime,
  RecordCard,
  type RecordState,
  RecordTag,
  recordStateOf,
  StatusTag,
} from './records/RecordCard';
export { type RecordProps, RecordsPage } from './records/RecordsPage';
export { RecordThumbnail } from './records/RecordThumbnail';
export { TaskRecords } from './records/TaskRecords';
export { useSaveResult } from './saveResult';
export {
  openPublicFolder,
  type RemoteFile,
  saveSoundAsVideo,
  saveToPublicFolder,
  shareRemoteFile,
} from './soundResults';
export { type TaskOutcome, TaskWait } from './TaskWait';
export { ParsingWaitModal } from './views/ParsingWaitModal';
export { RecordsButton } from './views/RecordsButton';
export { RemovalDialogs, useRemoval } from './views/removals';
export { TaskFailKefuModal } from './views/TaskFailKefuModal';
export { TaskStatusStrip } from './views/TaskStatusStrip';
export { TaskFailureDialog, TaskWaitDialogs } from './views/TaskWaitDialogs';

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
  createVideoWatermarkRemoverTask,
  deleteVideoWatermarkRemoverTask,
  fetchVideoWatermarkRemoverHistory,
  fetchVideoWatermarkRemoverTask,
  REMOVER_MEDIA_TYPES,
  type RemoverArea,
  type RemoverInput,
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
  type TextParseTaskPage,
} from './api/textParse';
export {
  type AIToolItemConfig,
  type AIToolModule,
  fetchAIToolConfig,
  fetchImageToolConfig,
  getCachedAIToolItemConfig,
  type ToolEntranceConfig,
  toolItemConfig,
} from './api/toolConfig';
export {
  type CreatedTask,
  countProcessing,
  isDoneOrFailed,
  type ToolTaskHistory,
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
  type VideoSplitInput,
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
export {
  clearPollFailOpenDeferTimer,
  type DeferredOpenHolder,
  POLL_FAIL_MODAL_OPEN_DELAY_MS,
  schedulePollFailModalOpen,
  scheduleTaskFailModalAfterParsingClose,
} from './deferredOpening';
export {
  type FeedbackLine,
  formatTaskFailFeedback,
  orNone,
  type TaskFailFeedbackContent,
} from './feedback/format';
export {
  buildTextParseFailFeedbackContent,
  extractTextParseQueryFailReason,
  formatTextParseTaskTypeLabel,
  summarizeTextParseFailNoticeList,
  type TextParseFailFeedbackInput,
} from './feedback/textParse';
export {
  buildImageAiEraseTaskFailFeedbackContent,
  buildImageTranslateHistoryFailFeedbackContent,
  buildImageTranslateInAppFailFeedbackContent,
  buildVideoAiStoryboardHistoryFailFeedbackContent,
  buildVideoAiStoryboardResultFailFeedbackContent,
  buildVideoMergeHistoryFailFeedbackContent,
  buildVideoReduceWeightInAppFailFeedbackContent,
  buildVideoWatermarkRemoverHistoryFailFeedbackContent,
  buildVideoWatermarkRemoverTaskFailFeedbackContent,
  buildVoiceAudioToolInAppFailFeedbackContent,
  buildVoiceDenoiseHistoryFailFeedbackContent,
  buildVoiceSeparationHistoryFailFeedbackContent,
} from './feedback/tools';
export {
  AUDIO_TOOL_HISTORY_TYPES,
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
export { isRefusalHandled, type PollEnd, type PollOptions, pollTask } from './pollTask';
export { RemovalController, removalResultOf } from './RemovalController';
export { FilterChips } from './records/FilterChips';
export {
  helpActions,
  type RecordAction,
  RecordActions,
  RecordButtons,
} from './records/RecordActions';
export { formatRecordTime, RecordCard, recordStateOf, StatusTag } from './records/RecordCard';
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
export { type Submission, type TaskOutcome, TaskWait, type TaskWaitOptions } from './TaskWait';
export { ActionButton } from './views/ActionButton';
export { ParsingWaitModal, type ParsingWaitModalProps } from './views/ParsingWaitModal';
export { RecordsButton, type RecordsButtonProps } from './views/RecordsButton';
export {
  TASK_FAIL_KEFU_STANDARD_DESCRIPTION,
  TASK_FAIL_KEFU_STANDARD_NOTICE_BODY,
  TASK_FAIL_KEFU_STANDARD_TITLE,
  TaskFailKefuModal,
  type TaskFailKefuModalProps,
} from './views/TaskFailKefuModal';
export { TaskStatusStrip, type TaskStatusStripProps } from './views/TaskStatusStrip';
export {
  TaskFailureDialog,
  TaskWaitDialogs,
  type TaskWaitDialogsProps,
} from './views/TaskWaitDialogs';

export { SourceContentAudio, type SourceContentAudioProps } from './audio/SourceContentAudio';
export { SourceContentImage, type SourceContentImageProps } from './image/SourceContentImage';
export type { SourcePreviewSource } from './preview/SourcePreviewSource';
export { FpsSettingModal, type FpsSettingModalProps } from './quality/FpsSettingModal';
export {
  type FpsButtonProps,
  SourceContentVideoFpsSettingButton,
} from './quality/SourceContentVideoFpsSettingButton';
export { SourceParseVideoFpsPill } from './quality/SourceParseVideoFpsPill';
export { useSyncVideoFpsIndex } from './quality/useSyncVideoFpsIndex';
export { DownloadButton, type DownloadButtonProps } from './shared/DownloadButton';
export type { DownloadButtonStatus } from './shared/downloadStatus';
export {
  HorizontalScrollView,
  type HorizontalScrollViewProps,
} from './shared/HorizontalScrollView';
export { switchAutoMd5 } from './shared/Md5Button';
export { resolveTabNoticeTip } from './shared/noticeTip';
export { buildFastImageSource } from './shared/pictureSource';
export {
  SourceContentMultiItem,
  type SourceContentMultiItemProps,
} from './shared/SourceContentMultiItem';
export { SourceParseResultFooterScroll } from './shared/SourceParseResultFooterScroll';
export { TaskDownloadButton } from './shared/TaskDownloadButton';
export { sliceTextTag } from './shared/textTags';
export { useSavedTask } from './shared/useSavedTask';
export { Warning, type WarningProps } from './shared/Warning';
export { SourceContentText } from './text/SourceContentText';
export { SourceContentVideo, type SourceContentVideoProps } from './video/SourceContentVideo';
export { useFirstAutoplay } from './video/SourceContentVideoSingle';
export { useChosenVideo } from './video/useChosenVideo';
export { type VideoPreviewOptions, videoItemToSourcePreviewSource } from './video/videoPreview';

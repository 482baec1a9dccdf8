// What draws nothing. Views come from picker/, player/ and frame/, so that an operation loads none of them.

export { EVEN_SIZE, ON_WHITE } from '@/platform/mediaStreams';
export { openAlbum, type SaveToAlbumOptions, saveToAlbum } from './album';
export {
  changeVoice,
  extractAudioForVoiceChange,
  type VoiceChangeResult,
} from './audio/changeVoice';
export { coverOptions } from './audio/cover';
export {
  type AudioFormatConfig,
  type ConvertAudioOptions,
  convertAudioFormat,
  EXTENDED_AUDIO_FORMAT_CONFIGS,
} from './audio/formats';
export { readPeaks } from './audio/peaks';
export { getVoiceChangeEffect, VOICE_CHANGE_EFFECTS, type VoiceChangeEffect } from './audio/voices';
export { setPendingAudioTrimPath, takePendingAudioTrimPath } from './audioTrimMailbox';
export { AUDIO_POSTER, type AudioToMP4Options, audioToMP4 } from './convert/audioToMP4';
export { type MergeAudioOptions, mergeAudioToVideo } from './convert/mergeAudio';
export { type ModifyMD5Options, modifyMD5 } from './convert/modifyMD5';
export { NoSoundError, type VideoToMP3Options, videoToMP3 } from './convert/videoToMP3';
export { decimal, floorToEven } from './decimal';
export {
  BadStatusError,
  type DownloadCallbacks,
  downloadFile,
  getRemoteFileSize,
} from './download';
export { getVideoEncoderWithBitrate, getVideoEncoderWithQuality } from './encoders';
export {
  type ExecuteOptions,
  execute,
  executeWithFallback,
  executeWithProgress,
  FFmpegError,
  isCancelled,
  isEmptyOutput,
  produce,
  produceWithFallback,
  startingNow,
  type WrittenFile,
} from './execute';
export {
  checkAndCreateDir,
  copyAssetToCache,
  copyAtomically,
  exists,
  getDirectorySize,
  getMD5,
  moveFile,
  stat,
  unlink,
  writeFile,
} from './files';
export {
  buildManualAdjustmentFilter,
  buildPhotoAdjustmentFilter,
  type ColorAdjustments,
} from './filters/adjustments';
export {
  buildVideoBorderFilter,
  drawnBorderWidth,
  frameLineColor,
  type VideoBorderSettings,
} from './filters/border';
export { drawtext, hexColor, inTrueColors, quoteDrawtext } from './filters/drawtext';
export {
  buildFloatWatermarkFilter,
  type FloatWatermark,
  legSeconds,
} from './filters/floatWatermark';
export {
  buildFullscreenWatermarkFilter,
  type FullscreenWatermark,
} from './filters/fullscreenWatermark';
export { buildPresetFilterCommand } from './filters/preset';
export {
  baselineOf,
  buildTextAnimationFilter,
  TEXT_ANIMATIONS,
  TEXT_CANVAS,
  type TextAnimation,
  type TextAnimationId,
} from './filters/textAnimations';
export {
  buildImageWatermarkFilter,
  buildTextWatermarkFilter,
  type ImageWatermark,
  type TextWatermark,
} from './filters/watermark';
export {
  computeFullscreenWatermarkPositions,
  type FullscreenLayout,
} from './filters/watermarkPositions';
export {
  describeInput,
  type InputPicture,
  type InputSound,
  type MediaInput,
  type MediaRange,
  mapSounds,
} from './input/describeInput';
export { isWhole } from './input/isWhole';
export {
  jpegQuantiser,
  matrixOf,
  type OpeningOptions,
  OWN_PALETTE,
  pictureOpening,
  SILENCE,
  soundOpening,
  withPictureOpenings,
} from './input/openings';
export { type FileOptions, produceFrom, withRange, withSeekable } from './input/produceFrom';
export {
  evenFrames,
  FILL_SOUND,
  heardSound,
  inRange,
  openInput,
} from './input/range';
export {
  decodeFilePath,
  extensionOf,
  fileUri,
  generateUID,
  getFileName,
  getSourceFormat,
  modifyFileExtension,
  playableUri,
  toUri,
  withoutFileScheme,
} from './names';
export {
  cleanupTempPath,
  cleanupTempPaths,
  generateOutputPath,
  generatePreviewPath,
  type NormalizedPath,
  normalizePath,
} from './paths';
export { conversionTo, type PictureExtension } from './pictures/formats';
export { openStill, type StillOptions, stillArguments } from './pictures/still';
export { playsIn } from './playableCodecs';
export {
  getMediaDuration,
  getVideoInfo,
  type MediaProbeResult,
  probeMediaFile,
  type VideoInfo,
} from './probe';
export {
  ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG,
  ANDROID_PUBLIC_DOWNLOAD_SUBTITLE_OPEN_DOCUMENT_ARG,
  getAndroidDubbingAudioSavedDescription,
  getAndroidPublicDownloadDescription,
  openDocumentDir,
  type PublicFolderKind,
  saveLocalAudioFileToUserVisibleDirectory,
  saveLocalFileToAndroidPublicDownloads,
  scanMediaFile,
} from './publicFolders';
export {
  cancelAllFFmpegSessions,
  cancelFFmpegSession,
  type FFmpegRun,
  type FFmpegRunOptions,
  ffmpeg,
} from './runner';
export { shareFile, shareFiles, shareText } from './share';
export { adjustVideoCanvas, type CanvasOptions } from './video/canvas';
export { type CompressOptions, compressVideo } from './video/compress';
export {
  applyVideoFilter,
  convertingCommands,
  ownColors,
  type VideoFilterOptions,
} from './video/filter';
export {
  type ExtractFramesOptions,
  extractSegmentThumbnail,
  extractVideoFrames,
} from './video/frames';
export { type GifOptions, videoToGif } from './video/gif';
export { addVideoIntroOutro, type IntroOutroOptions } from './video/introOutro';
export { joinedInputs } from './video/join';
export { clipChains, inWholeFrames } from './video/joinGraph';
export { MOST_OPEN_CLIPS, type PartCommand, produceInParts } from './video/parts';
export { exportVideoInPicture, type PictureInPictureOptions } from './video/pictureInPicture';
export { type PrependPreviewOptions, prependVideoPreview } from './video/preview';
export { type SpliceOptions, type SpliceVideoInput, spliceVideos } from './video/splice';
export { type SplitOptions, type SplitSegmentResult, splitVideo } from './video/split';
export {
  overlapOf,
  type Transition,
  type TransitionOptions,
  transitionVideos,
} from './video/transitions';
export {
  type CropAndTrimOptions,
  cropAndTrimVideo,
  type TrimOptions,
  trimVideo,
} from './video/trim';
export {
  addImageWatermark,
  addTextWatermark,
  type ImageWatermarkOptions,
  type TextWatermarkOptions,
} from './video/watermark';
export { WorkFiles } from './WorkFiles';
export { fileNameOfUrl, type WithDownloadedOptions, withDownloaded } from './withDownloaded';
export { type Worksheet, writeWorkbook } from './workbook';
export { EmptyOutputError, NoOutputError, writeAtomically } from './writeAtomically';

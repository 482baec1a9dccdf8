// Only modules without components: views are exported by picker/, player/ and frame/, so that
// importing an operation loads none of them.

export { evenFrames, JPEG_COLORS, ON_WHITE, spreadFrames } from '@/platform/videoFilters';
export { openAlbum, saveToAlbum } from './album';
export { changeVoice, extractAudioForVoiceChange } from './audio/changeVoice';
export { coverOptions } from './audio/cover';
export {
  type AudioFormatConfig,
  convertAudioFormat,
  EXTENDED_AUDIO_FORMAT_CONFIGS,
} from './audio/formats';
export { readPeaks } from './audio/peaks';
export { toStereo, withoutSurround } from './audio/stereo';
export { getVoiceChangeEffect, VOICE_CHANGE_EFFECTS, type VoiceChangeEffect } from './audio/voices';
export { AUDIO_POSTER, audioToMP4 } from './convert/audioToMP4';
export { mergeAudioToVideo } from './convert/mergeAudio';
export { modifyMD5 } from './convert/modifyMD5';
export { playablePicture, playableSound } from './convert/playableStreams';
export { rawToWav } from './convert/rawToWav';
export { NoSoundError, videoToMP3 } from './convert/videoToMP3';
export { correctExtension } from './correctExtension';
export { decimal, floorToEven } from './decimal';
export { detectExtension, IMAGE_EXTENSIONS } from './detectExtension';
export { BadStatusError, downloadFile, getRemoteFileSize } from './download';
export { getVideoEncoderWithBitrate, getVideoEncoderWithQuality, NO_CHAPTERS } from './encoders';
export {
  type ExecuteOptions,
  execute,
  FFmpegError,
  isCancelled,
  isEmptyOutput,
  produce,
  produceWithFallback,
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
export { drawtext, hexColor, inTrueColors } from './filters/drawtext';
export {
  buildFloatWatermarkFilter,
  type FloatWatermark,
  legSeconds,
} from './filters/floatWatermark';
export {
  buildFullscreenWatermarkFilter,
  type FullscreenWatermark,
  layOutFullscreenWatermark,
} from './filters/fullscreenWatermark';
export { linePitchOf } from './filters/linePitch';
export { buildPresetFilterCommand } from './filters/preset';
export {
  baselineOf,
  buildTextAnimationFilter,
  TEXT_ANIMATIONS,
  TEXT_CANVAS,
  type TextAnimation,
  type TextAnimationId,
} from './filters/textAnimations';
export { BOX_BORDER } from './filters/textBox';
export {
  buildImageWatermarkFilter,
  buildTextWatermarkFilter,
  DESCENT,
  type ImageWatermark,
  keepInside,
  layOutImageWatermark,
  measureBackground,
  type TextWatermark,
} from './filters/watermark';
export { canDecode } from './input/canDecode';
export {
  describeInput,
  losesSoundAfterSeek,
  type MediaInput,
  mapSounds,
  openToCopy,
} from './input/describeInput';
export { checkSource, isWhole, type SourceCheck } from './input/isWhole';
export {
  jpegQuantiser,
  matrixOf,
  normalizeVideoFilters,
  OWN_PALETTE,
  withNormalizedInputs,
} from './input/normalize';
export { filteredPicture, keepTimes, steadyInput, withoutRotationTag } from './input/pictureGraph';
export { type FileOptions, makeSeekable, produceFrom, withSeekable } from './input/produceFrom';
export {
  FILL_SOUND,
  inEvenFrames,
  inRange,
  keepLastFrame,
  keepLength,
  mapDefaultSound,
  openInput,
  rateOf,
  wholeRate,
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
export { EmptyOutputError, NoOutputError } from './outputErrors';
export {
  cleanupTempPath,
  cleanupTempPaths,
  generateOutputPath,
  generatePreviewPath,
  type NormalizedPath,
  normalizePath,
} from './paths';
export { countFrames, isAnimation, keepRepetitions } from './pictures/animation';
export { conversionTo, type PictureExtension } from './pictures/formats';
export { isTransparent } from './pictures/isTransparent';
export {
  decodeStill,
  fitInto,
  openStill,
  type StillOptions,
  stillArguments,
} from './pictures/still';
export { copyPicture, picturePlaysIn, playsIn } from './playableCodecs';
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
export { ffmpeg } from './runner';
export { shareFile, shareFiles, shareText } from './share';
export { adjustVideoCanvas } from './video/canvas';
export { compressVideo } from './video/compress';
export { applyVideoFilter, convertingCommands, ownColors } from './video/filter';
export { extractSegmentThumbnail, extractVideoFrames } from './video/frames';
export { videoToGif } from './video/gif';
export { addVideoIntroOutro } from './video/introOutro';
export { formatOf, joinedInputs } from './video/join';
export { clipChains, graphOptions, type OutputFormat, roundToFrames } from './video/joinGraph';
export { MAX_OPEN_CLIPS, type PartCommand, produceInParts } from './video/parts';
export { exportVideoInPicture } from './video/pictureInPicture';
export { type PrependPreviewOptions, prependVideoPreview } from './video/preview';
export { type SpliceVideoInput, spliceVideos } from './video/splice';
export { type SplitSegmentResult, splitVideo } from './video/split';
export { overlapOf, type Transition, transitionVideos } from './video/transitions';
export { cropAndTrimVideo, trimVideo } from './video/trim';
export { addImageWatermark, addTextWatermark } from './video/watermark';
export { WorkFiles } from './WorkFiles';
export { fileNameOfUrl, withDownloaded } from './withDownloaded';
export { type Worksheet, writeWorkbook } from './workbook';
export { writeAtomically } from './writeAtomically';

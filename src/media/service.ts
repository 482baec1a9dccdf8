// Everything that draws nothing.
export * from './album';
export * from './audio/changeVoice';
export * from './audio/formats';
export * from './audio/voices';
export * from './audioTrimMailbox';
export * from './convert/audioToMP4';
export * from './convert/m3u8';
export * from './convert/mergeAudio';
export * from './convert/modifyMD5';
export * from './convert/videoToMP3';
export * from './download';
export { getVideoEncoderWithBitrate, getVideoEncoderWithQuality } from './encoders';
export {
  type ExecuteOptions,
  execute,
  executeWithFallback,
  executeWithProgress,
  FFmpegError,
  isCancelled,
  produce,
} from './execute';
export {
  checkAndCreateDir,
  copyAssetToCache,
  copyWhole,
  exists,
  getDirectorySize,
  getMD5,
  moveFile,
  stat,
  unlink,
  writeFile,
} from './files';
export * from './filters/adjustments';
export * from './filters/border';
export { quoteDrawtext } from './filters/drawtext';
export * from './filters/floatWatermark';
export * from './filters/fullscreenWatermark';
export { buildPresetFilterCommand } from './filters/preset';
export * from './filters/watermark';
export {
  computeFullscreenWatermarkPositions,
  type FullscreenLayout,
} from './filters/watermarkPositions';
export {
  decodeFilePath,
  extensionOf,
  fileUri,
  getFileName,
  getSourceFormat,
  modifyFileExtension,
} from './names';
export * from './paths';
export {
  describeVideo,
  getMediaDuration,
  getVideoInfo,
  type MediaProbeResult,
  probeMediaFile,
  type VideoInfo,
} from './probe';
export * from './publicFolders';
export {
  cancelAllFFmpegSessions,
  cancelFFmpegSession,
  type FFmpegRun,
  type FFmpegRunOptions,
  ffmpeg,
} from './runner';
export * from './share';
export type { ToolRouteParams } from './toolRouteParams';
export { generateUID } from './uid';
export { adjustVideoCanvas, type CanvasOptions } from './video/canvas';
export { type CompressOptions, compressVideo } from './video/compress';
export * from './video/filter';
export * from './video/frames';
export { type GifOptions, videoToGif } from './video/gif';
export * from './video/introOutro';
export * from './video/pictureInPicture';
export * from './video/preview';
export { type SpliceOptions, type SpliceVideoInput, spliceVideos } from './video/splice';
export * from './video/split';
export * from './video/transitions';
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
export { NoOutputError, writeWhole } from './writeWhole';

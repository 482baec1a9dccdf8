import type { RouteName } from '../routes';

/**
 * The server's page names and the routes that they open. Any other name is used as a route name.
 */
export const PageMap: Readonly<Record<string, RouteName>> = {
  // Link extraction
  SourceParseSniff: 'SourceParse',
  SourceParseWechatVideo: 'SourceParse',
  SourceParseProfile: 'SourceParse',
  SourceParseDesktop: 'SourceParse',
  SourceParseWeb: 'SourceParse',
  SourceParsePlugin: 'SourceParse',
  SourceParseQuickFloat: 'SourceParse',
  SourceParseImageMosaic: 'SourceParse',
  SourceParseSingle: 'SourceParse',
  SourceParseBatch: 'SourceParse',

  // Text extraction
  TextParseLink: 'TextParse',
  TextParseVideo: 'TextParse',
  TextParseAudio: 'TextParse',
  TextParseFile: 'TextParse',
  TextParseSpeech: 'TextParse',
  TextParseImage: 'TextParse',
  TextParseFloat: 'TextParse',
  TextParseWeb: 'TextParse',

  // Material library and dubbing
  MediaSourceCidPage: 'MaterialLibraryCollection',
  MediaSourceTextDetail: 'MaterialLibraryCollection',
  MediaSourceVipDetail: 'MaterialLibraryVipPackage',
  MediaSourceLib: 'MaterialLibrary',
  Peiyin: 'Dubbing',

  // Video tools
  VideoToolsCompression: 'VideoCompress',
  VideoToolsKeyFrame: 'VideoExtractFrame',
  VideoToolsMosaic: 'VideoWM',
  VideoToolsCoverModify: 'VideoCoverModify',
  VideoToolsVideoToAudio: 'VideoExportAudio',
  VideoToolsCanvas: 'VideoCanvas',
  VideoToolsMerge: 'VideoSplice',
  VideoToolsRemoveOriginalSound: 'VideoSilence',
  VideoToolsKeyframeAnimation: 'VideoKeyframeAnimation',
  VideoToolsVideoToGif: 'VideoGif',
  VideoToolsUpend: 'VideoReverse',
  VideoToolsEdit: 'VideoClipCanvas',
  VideoToolsVideoFilter: 'VideoFilter',
  VideoToolsVideoMirror: 'VideoMirror',
  VideoToolsVideoSpeed: 'VideoSpeed',
  VideoToolsCroppingDuration: 'VideoClipTime',
  VideoToolsMultiGrid: 'VideoGrid',
  VideoToolsReduceWeight: 'VideoOriginal',
  VideoToolsRotate: 'VideoRotate',
  VideoToolsTransition: 'VideoTransition',
  VideoToolsInPicture: 'VideoInPicture',
  VideoToolsFormatConvert: 'VideoFormatConvert',
  VideoToolsExportImage: 'VideoExportImage',
  VideoToolsStabilize: 'VideoStabilize',
  VideoToolsColorAdjust: 'VideoColorAdjust',
  VideoToolsBorder: 'VideoBorder',
  VideoToolsTextAnimation: 'TextAnimation',
  VideoToolsProgressBar: 'VideoProgressBar',
  VideoToolsDeduplicate: 'VideoDeduplicate',
  VideoToolsFreezeFrame: 'VideoFreezeFrame',
  VideoToolsIntroOutro: 'VideoIntroOutro',
  VideoToolsPreviewPrepend: 'VideoPreviewPrepend',
  VideoToolsTrimIntroOutro: 'VideoTrimIntroOutro',
  VideoToolsLivePhoto: 'VideoLivePhoto',
  VideoToolsSubtitle: 'VideoSubtitle',
  VideoToolsAddWm: 'VideoAddWm',

  // MD5 change
  VideoToolsMD5: 'VideoMD5',
  ImageToolsMD5: 'VideoMD5',
  VideoToolsBatchMD5: 'VideoMD5',
  ImageToolsBatchMD5: 'VideoMD5',

  // Image tools
  ImageToolsExif: 'ImageExif',
  ImageToolsPhotoFilter: 'ImageFilter',
  ImageToolsImageClipping: 'ImageClip',
  ImageToolsFormatConvert: 'ImageFormatConvert',
  ImageToolsGif: 'ImageGif',
  ImageToolsGridFixed: 'ImageGridFixed',
  ImageToolsSplice: 'ImageSplice',
  ImageToolsToVideo: 'ImageToVideo',
  ImageToolsCompress: 'ImageCompress',
  ImageToolsMosaic: 'ImageMosaic',

  // Audio tools
  AudioToolsVideoToAudio: 'VideoExportAudio',
  AudioToolsFormatConversion: 'AudioFormatConvert',
  AudioToolsVariableSpeed: 'AudioFormatConvert',
  AudioToolsVideoChange: 'AudioChangeVoice',
  AudioToolsClipping: 'AudioClip',
  AudioToolsSegment: 'AudioSubsection',
  AudioToolsAddBgm: 'AudioMix',
  AudioToolsVideoModify: 'AudioVolume',
  AudioToolsConcatenate: 'AudioSplice',

  // Text tools
  TextCreateFakeOriginal: 'AIOriginal',
  TextCreateAIStyle: 'AITool',
  TextCreateCheckDisableWord: 'ForbidCheck',

  // Support and login
  DeepLinkPagePlatformSupport: 'PlatformSupport',
  DeepLinkPagePcAuthCode: 'PcAuthCode',
  DeepLinkPageAppScanLoginQrcode: 'AppScanLoginQrcode',

  // Task center
  TimeActivityTask: 'TimeLimited',

  // Routes under their own names
  HelpCenter: 'HelpCenter',
  SourceParse: 'SourceParse',
  ImageTranslate: 'ImageTranslate',
  TextCreateAiImageProduct: 'TextCreateAiImageProduct',
  TextCreateAiImageTushengwanwu: 'TextCreateAiImageTushengwanwu',
  TextCreateAiImageYijuhuagaitu: 'TextCreateAiImageYijuhuagaitu',
  TextCreateAiImageBaokuanfengmian: 'TextCreateAiImageBaokuanfengmian',
  TextCreateAiImageJimengqushuiyin: 'TextCreateAiImageJimengqushuiyin',
  TextCreateAiImageDoubaoqushuiyin: 'TextCreateAiImageDoubaoqushuiyin',
  TextCreateAiImageDuibiao: 'TextCreateAiImageDuibiao',
  Prompt: 'Prompt',
  PromptList: 'PromptList',
  PlatformSupport: 'PlatformSupport',
  PcAuthCode: 'PcAuthCode',
  AppScanLoginQrcode: 'AppScanLoginQrcode',
  ExperienceTask: 'ExperienceTask',
};

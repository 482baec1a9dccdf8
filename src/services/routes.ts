/** A tool that is opened without its file asks for one. */
type VideoParams = { videoPath?: string } | undefined;
type AudioParams = { audioPath?: string } | undefined;
type ImageParams = { imagePath?: string } | undefined;

/**
 * Every route with what it is opened with. A route whose parameters are a feature's own records is
 * added beside those, with `declare module '@/services/routes'`.
 */
export interface Routes {
  // The app itself
  Welcome: undefined;
  WebView: { url?: string; title?: string } | undefined;

  // Account
  AccountLogoff: undefined;
  AccountManage: undefined;
  AccountPhoneChange: undefined;
  PcAuthCode: undefined;
  Login: undefined;
  LoginByScan: undefined;
  LoginByScanConfirm: undefined;
  AppScanLoginQrcode: undefined;

  // Home and material library
  Home: undefined;
  HomeFavorite: undefined;
  HomeAllTools: undefined;
  HomeSearch: undefined;
  MaterialLibrary: undefined;
  MaterialLibraryCollection: undefined;
  MaterialLibraryVipPackage: undefined;
  MaterialLibraryPreview: undefined;

  // Downloads
  Download: undefined;
  DownloadSetting: undefined;

  // Link extraction
  SourceParse: { tab_type?: string; tab?: number; page?: string } | undefined;
  SourceParseRecords: undefined;

  // Text extraction
  TextParse: { tool_id?: string } | undefined;
  TextParseFailDetail: undefined;
  TextParseRecords: undefined;
  TextParseTextResult: undefined;
  TextParseResult: undefined;

  // Dubbing
  DubbingScript: undefined;
  DubbingAnchorSearch: undefined;
  DubbingCase: undefined;
  DubbingCasePreview: undefined;
  DubbingCaseSearch: undefined;
  DubbingRecognize: { tab?: 0 | 1 } | undefined;
  DubbingRecognizeResult: undefined;
  DubbingBackgroundMusic: undefined;
  DubbingQuota: undefined;
  DubbingCharRecords: undefined;
  DubbingRecords: undefined;

  // Teleprompter
  Prompt: undefined;
  PromptList: undefined;
  PromptEdit: undefined;
  PromptFolder: undefined;
  PromptSearch: undefined;

  // AI writing and chat
  AIOriginal: undefined;
  AIOriginalResultEdit: undefined;
  AITool: undefined;
  ForbidCheck: { initialText?: string } | undefined;
  AIVioBatchModify: undefined;
  AiChat: undefined;

  // AI images
  AiImageTaskDetail: undefined;
  AiImageTaskRecords: undefined;
  TextCreateAiImageProduct: undefined;
  TextCreateAiImageTushengwanwu: undefined;
  TextCreateAiImageYijuhuagaitu: undefined;
  TextCreateAiImageBaokuanfengmian: undefined;
  TextCreateAiImageJimengqushuiyin: undefined;
  TextCreateAiImageDoubaoqushuiyin: undefined;
  TextCreateAiImageDuibiao: undefined;

  // Video tools
  VideoClipCanvas: VideoParams;
  VideoClipTime: { videoPath?: string; returnMode?: boolean } | undefined;
  VideoCoverModify: VideoParams;
  VideoCompress: VideoParams;
  VideoExportAudio: VideoParams;
  VideoExportImage: VideoParams;
  VideoMirror: VideoParams;
  VideoFormatConvert: VideoParams;
  VideoMD5: VideoParams;
  VideoOriginal: VideoParams;
  VideoRotate: VideoParams;
  VideoReverse: VideoParams;
  VideoSpeed: VideoParams;
  VideoTrimIntroOutro: VideoParams;
  VideoSilence: VideoParams;
  VideoStabilize: VideoParams;
  VideoDeduplicate: VideoParams;
  VideoFreezeFrame: VideoParams;
  VideoExtractFrame: VideoParams;
  VideoAddWm: VideoParams;
  VideoCanvas: VideoParams;
  VideoFilter: VideoParams;
  VideoColorAdjust: VideoParams;
  VideoBorder: VideoParams;
  VideoGif: VideoParams;
  VideoGrid: VideoParams;
  VideoLivePhoto: VideoParams;
  VideoInPicture: VideoParams;
  VideoSplice: VideoParams;
  VideoTransition: VideoParams;
  VideoIntroOutro: VideoParams;
  VideoPreviewPrepend: VideoParams;
  VideoStoryboard: VideoParams;
  VideoAiStoryboard: VideoParams;
  VideoAiStoryboardResult: undefined;
  VideoMixCut: { videoPaths?: string[] } | undefined;
  VideoMixCutResult: undefined;
  VideoStoryboardResult: undefined;
  VideoKeyframeAnimation: VideoParams;
  VideoSubtitle: VideoParams;
  VideoWM: VideoParams;
  VideoWatermarkRemover: VideoParams;
  VideoWatermarkRemoverResult: undefined;
  VideoProgressBar: VideoParams;
  TextAnimation: undefined;

  // Audio tools
  AudioChangeVoice: AudioParams;
  AudioClip: { audioPath?: string; returnMode?: boolean } | undefined;
  AudioFormatConvert: AudioParams;
  AudioMix: AudioParams;
  AudioSplice: AudioParams;
  MediaExportSubtitle: AudioParams;
  AudioSubsection: AudioParams;
  AudioSubsectionResult: undefined;
  AudioVolume: AudioParams;

  // Picture tools
  ImageClip: ImageParams;
  ImageCompress: ImageParams;
  ImageExif: ImageParams;
  ImageFilter: ImageParams;
  ImageFormatConvert: ImageParams;
  ImageMosaic: ImageParams;
  ImageGrid: ImageParams;
  ImageGridFixed: ImageParams;
  ImageNineCut: ImageParams;
  ImageSplice: ImageParams;
  ImageThreeCover: ImageParams;
  ImageGif: ImageParams;
  ImageToVideo: ImageParams;

  // Mine, settings and support
  Mine: undefined;
  DevTest: undefined;
  PlatformSupport: { tab?: number; tabType?: string } | undefined;
  Feedback: { initialContent?: string } | undefined;
  FeedbackDetail: undefined;
  FeedbackRecords: undefined;
  HelpCenter: undefined;
  HelpCenterSearch: undefined;
  Settings: { tabIndex?: number } | undefined;

  // Tools on the server
  VoiceSeparationDenoise: undefined;
  ImageWM: undefined;
  ImageTranslate: undefined;
  ImageTranslateResult: undefined;
  ImageTranslateRecords: undefined;
  ImageAiErase: undefined;
  ImageAiEraseResult: undefined;
  ImageToolsEnhancement: { toolId: string };

  // Link capture
  Sniff: { url: string; autoSniffWhenFailure?: boolean };
  SniffResult: undefined;

  // Task center
  CreditsCenter: { tab?: number; entry_from?: string } | undefined;
  Sign: undefined;
  TimeLimited: undefined;
  WatchVideo: undefined;
  WatchBanner: undefined;
  ExperienceTask: undefined;
  ExperienceTaskCheck: undefined;
  ExperienceTaskBannerAd: undefined;
  CreditsRecord: undefined;
  TaskRecord: undefined;
  TaskRecordDetail: undefined;
}

export type RouteName = keyof Routes;

export const TAB_NAMES = ['Home', 'TextParse', 'SourceParse', 'Dubbing', 'Mine'] as const;
export type TabName = (typeof TAB_NAMES)[number];

/** What the navigator gives a screen. */
export interface ScreenProps<Name extends RouteName> {
  route: { params: Routes[Name] };
}

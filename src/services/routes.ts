/** Opened without a file, these tools ask for one. */
type VideoParams = { videoPath?: string } | undefined;
type AudioParams = { audioPath?: string } | undefined;
/** `mediaType` is "video" or "audio". */
type MediaParams = { mediaPath?: string; mediaType?: string } | undefined;
type ImageParams = { imagePath?: string } | undefined;
type ActivityIds = { task_id?: string; task_type?: string };

/**
 * All routes and their parameters. A route that takes a feature's own types is declared beside
 * them, with `declare module '@/services/routes'`.
 */
export interface Routes {
  // The app itself
  Welcome: undefined;
  WebView: { url?: string; title?: string } | undefined;

  // Account
  AccountLogoff: undefined;
  AccountManage: undefined;
  AccountPhoneChange: { phone?: string } | undefined;
  PcAuthCode: undefined;
  Login: undefined;
  LoginByScan: undefined;
  LoginByScanConfirm: { qrcode?: string } | undefined;
  AppScanLoginQrcode: undefined;

  // Home and material library
  Home: undefined;
  HomeFavorite: { type?: string } | undefined;
  HomeAllTools: { editFavorites?: boolean } | undefined;
  HomeSearch: undefined;
  MaterialLibrary: undefined;
  MaterialLibraryPreview: {
    title?: string;
    uri: string;
    poster?: string;
    type: string;
    /** Seconds. */
    duration?: number;
    hideDuplicateControl?: boolean;
  };

  // Downloads
  Download: undefined;
  DownloadSetting: undefined;

  // Link extraction
  SourceParse: { tab_type?: string; tab?: number; page?: string } | undefined;
  SourceParseRecords: undefined;

  // Text extraction
  TextParse: { tool_id?: string } | undefined;
  TextParseRecords: undefined;
  TextParseTextResult: { text?: string } | undefined;
  TextParseResult: { taskId?: string } | undefined;

  // Dubbing
  DubbingScript: undefined;
  DubbingAnchorSearch: undefined;
  DubbingCase: undefined;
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
  PromptSearch: undefined;

  // AI writing and chat
  AIOriginal: { initialText?: string; toolId?: string; tool_id?: string } | undefined;
  AIOriginalResultEdit: { initialText?: string } | undefined;
  AITool: { toolId?: string; tool_id?: string } | undefined;
  ForbidCheck: { initialText?: string } | undefined;
  AiChat: undefined;

  // Video tools
  VideoClipCanvas: VideoParams;
  VideoClipTime: { videoPath?: string; returnMode?: boolean } | undefined;
  VideoCoverModify: VideoParams;
  VideoCompress: VideoParams;
  VideoExportAudio: VideoParams;
  VideoExportImage: VideoParams;
  VideoMirror: VideoParams;
  VideoFormatConvert: VideoParams;
  /**
   * `page` is the deep link's page name, which tells whether the tool is for pictures and for
   * several files.
   */
  VideoMD5: { page?: string; videoPath?: string; imagePath?: string } | undefined;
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
  VideoGrid: { mediaPaths?: string[] } | undefined;
  VideoLivePhoto: VideoParams;
  VideoInPicture: undefined;
  VideoSplice: { videoPaths?: string[] } | undefined;
  VideoTransition: { videoPaths?: string[] } | undefined;
  VideoIntroOutro: { mainVideoPath?: string } | undefined;
  VideoPreviewPrepend: VideoParams;
  VideoStoryboard: VideoParams;
  VideoAiStoryboard: VideoParams;
  VideoAiStoryboardResult: { taskId?: string; isDamaged?: boolean } | undefined;
  VideoMixCut:
    | { prefillRemoteUrls?: string[]; videoPaths?: string[]; videoPath?: string }
    | undefined;
  VideoMixCutResult: { resultPath?: string; taskId?: string } | undefined;
  VideoKeyframeAnimation: VideoParams;
  VideoSubtitle: VideoParams;
  VideoWM: VideoParams;
  VideoWatermarkRemover: { videoPath?: string; initialWatermarkMode?: string } | undefined;
  VideoWatermarkRemoverResult: { resultUrl?: string } | undefined;
  VideoProgressBar: VideoParams;
  TextAnimation: undefined;

  // Audio tools
  AudioChangeVoice: MediaParams;
  AudioClip: { audioPath?: string; returnMode?: boolean } | undefined;
  AudioFormatConvert: AudioParams;
  AudioMix: { audioPaths?: string[] } | undefined;
  AudioSplice: { audioPaths?: string[] } | undefined;
  MediaExportSubtitle: MediaParams;
  AudioSubsection: AudioParams;
  AudioVolume: AudioParams;

  // Picture tools
  ImageClip: ImageParams;
  ImageCompress: ImageParams;
  ImageExif: ImageParams;
  ImageFilter: ImageParams;
  ImageFormatConvert: ImageParams;
  ImageMosaic: ImageParams;
  ImageGrid: { imagePaths?: string[] } | undefined;
  ImageGridFixed: { imagePaths?: string[] } | undefined;
  ImageNineCut: ImageParams;
  ImageSplice: { imagePaths?: string[] } | undefined;
  ImageThreeCover: ImageParams;
  ImageGif: { imagePaths?: string[] } | undefined;
  ImageToVideo: { imagePaths?: string[] } | undefined;

  // Mine, settings and support
  Mine: undefined;
  DevTest: undefined;
  PlatformSupport: { tab?: number; tabType?: string } | undefined;
  Feedback: { initialContent?: string } | undefined;
  FeedbackRecords: undefined;
  HelpCenter: undefined;
  HelpCenterSearch: undefined;
  Settings: { tabIndex?: number } | undefined;

  // Tools on the server
  ImageWM: { imageUri?: string } | undefined;
  ImageTranslate: undefined;
  ImageTranslateResult:
    | {
        resultUrl?: string;
        original_url?: string;
        source_language?: string;
        target_language?: string;
        field?: string;
      }
    | undefined;
  ImageTranslateRecords: undefined;
  ImageAiErase: ImageParams;
  ImageAiEraseResult:
    | { resultUrl?: string; original_image_url?: string; task_id?: string }
    | undefined;
  ImageToolsEnhancement: { toolId?: string; tool_id?: string } | undefined;

  // Link capture
  Sniff: { url?: string; autoSniffWhenFailure?: boolean } | undefined;
  SniffResult: undefined;

  // Task center
  CreditsCenter: { tab?: number; entry_from?: string } | undefined;
  Sign: undefined;
  /** Some callers send the two ids inside `params`. */
  TimeLimited: (ActivityIds & { params?: ActivityIds }) | undefined;
  WatchVideo: undefined;
  WatchBanner: undefined;
  ExperienceTask: { task_type?: string } | undefined;
  ExperienceTaskCheck: undefined;
  ExperienceTaskBannerAd: undefined;
  CreditsRecord: undefined;
  TaskRecord: undefined;
  TaskRecordDetail: { order_id?: string | number; extra_id?: string; title?: string } | undefined;
}

export type RouteName = keyof Routes;

export const TAB_NAMES = ['Home', 'TextParse', 'SourceParse', 'Dubbing', 'Mine'] as const;
export type TabName = (typeof TAB_NAMES)[number];

/** Props that the navigator passes to a screen. */
export interface ScreenProps<Name extends RouteName> {
  route: { params: Routes[Name] };
}

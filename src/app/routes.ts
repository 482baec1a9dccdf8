import type { ComponentType } from 'react';
import { LoginScreen } from '@/screens/account/LoginScreen';
import { DownloadScreen } from '@/screens/download/DownloadScreen';
import { DownloadSettingScreen } from '@/screens/download/DownloadSettingScreen';
import { SourceParseRecordsScreen } from '@/screens/source-parse/records/SourceParseRecordsScreen';
import { SourcePreviewScreen } from '@/screens/source-parse/results/preview/SourcePreviewScreen';
import { SourceParseScreen } from '@/screens/source-parse/SourceParseScreen';
import { WebViewScreen } from '@/screens/web-view/WebViewScreen';
import { VideoCompressScreen } from '@/tools/video/compress';
import { VideoCoverModifyScreen } from '@/tools/video/cover/VideoCoverModifyScreen';
import { VideoClipCanvasScreen } from '@/tools/video/crop';
import { VideoExportAudioScreen } from '@/tools/video/export-audio/VideoExportAudioScreen';
import { VideoExportImageScreen } from '@/tools/video/export-image/VideoExportImageScreen';
import { VideoFormatConvertScreen } from '@/tools/video/format-convert/VideoFormatConvertScreen';
import { VideoMirrorScreen } from '@/tools/video/mirror';
import { VideoClipTimeScreen } from '@/tools/video/trim';
import { comingScreen } from './ComingScreen';
import { WelcomeScreen } from './welcome/WelcomeScreen';

// biome-ignore lint/suspicious/noExplicitAny: a screen names the route parameters that it reads
type Screens = Record<string, ComponentType<any>>;

/** The five tabs, in their order. */
export const TabBarScreensMap: Screens = {
  Home: comingScreen('首页'),
  TextParse: comingScreen('转文字'),
  SourceParse: SourceParseScreen,
  Dubbing: comingScreen('配音'),
  Mine: comingScreen('我的', true),
};

/** Every screen that can be opened above the tab bar. */
export const ScreensMap: Screens = {
  Welcome: WelcomeScreen,
  WebView: WebViewScreen,
  Login: LoginScreen,
  Download: DownloadScreen,
  DownloadSetting: DownloadSettingScreen,
  SourceParseRecords: SourceParseRecordsScreen,
  SourcePreview: SourcePreviewScreen,
  VideoClipCanvas: VideoClipCanvasScreen,
  VideoClipTime: VideoClipTimeScreen,
  VideoCompress: VideoCompressScreen,
  VideoCoverModify: VideoCoverModifyScreen,
  VideoExportAudio: VideoExportAudioScreen,
  VideoExportImage: VideoExportImageScreen,
  VideoFormatConvert: VideoFormatConvertScreen,
  VideoMirror: VideoMirrorScreen,
};

/*
 * Ties the web view, login, download, source parsing and dubbing routes to dynamic imports, which
 * `lazyScreens` turns into components. `index.ts` merges the result with the tool maps, so a key
 * used here must not occur in one of those.
 */
import { lazyScreens } from './lazyScreens';

export const features = lazyScreens({
  WebView: () => import('@/screens/web-view/WebViewScreen'),
  Login: () => import('@/screens/account/LoginScreen'),
  Download: () => import('@/screens/download/DownloadScreen'),
  DownloadSetting: () => import('@/screens/download/DownloadSettingScreen'),
  SourceParseRecords: () => import('@/screens/source-parse/records/SourceParseRecordsScreen'),
  SourcePreview: () => import('@/screens/source-parse/results/preview/SourcePreviewScreen'),
  DubbingBatchPause: () => import('@/screens/dubbing/batch-pause/DubbingBatchPauseScreen'),
  DubbingCorrect: () => import('@/screens/dubbing/correct/DubbingCorrectScreen'),
  DubbingScript: () => import('@/screens/dubbing/cloud-scripts/DubbingScriptScreen'),
  DubbingScriptEdit: () => import('@/screens/dubbing/cloud-scripts/DubbingScriptEditScreen'),
});

/*
 * Connects the text-parse feature to the app's lifecycle, deep links, kept files and
 * screen-recording handlers. Heavier controllers are imported only when there is work for them.
 */
import { offerShownScreen } from '@/services/deepLinks';
import { setHandlers } from '@/services/handlers';
import { keepFiles } from '@/services/keptFiles';
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';
import { getStorage } from '@/services/storage';
import { pathsOfKeptRecordings } from './parsing/Recordings';
import { TextParseController } from './parsing/TextParseController';
import { consumePendingScreenRecordToTextResult } from './recording/screenRecorder';

async function saveWaitingSubtitles(): Promise<void> {
  // Returns before the import, so the result module isn't loaded when no edits are waiting.
  if (!getStorage('text-parse-subtitle-edits')?.length) return;
  const { TextParseResultController } = await import('./result/store/TextParseResultController');
  await TextParseResultController.shared().subtitleSaver.saveAll();
}

export function register(): void {
  onLifecycle('tabBarMounted', () => {
    void TextParseController.shared().getConfig();
    quietly(saveWaitingSubtitles());
  });
  // Edits that are still stored get another chance when an account is entered.
  onLifecycle('accountEntered', () => quietly(saveWaitingSubtitles()));
  // Passes the getter itself, not its result.
  offerShownScreen('TextParse', TextParseController.shared);
  keepFiles(pathsOfKeptRecordings);
  setHandlers({
    takeScreenRecording: consumePendingScreenRecordToTextResult,
    // Called with the path of a finished recording, which the controller takes over from here.
    async parseScreenRecording(filePath) {
      const { FloatContentController } = await import('./recording/FloatContentController');
      FloatContentController.shared().handleAndroidScreenRecordSuccess(filePath);
    },
  });
}

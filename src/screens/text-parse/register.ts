import { offerShownScreen } from '@/services/deepLinks';
import { setHandlers } from '@/services/handlers';
import { keepFiles } from '@/services/keptFiles';
import { onLifecycle } from '@/services/lifecycle';
import { pathsOfKeptRecordings } from './parsing/Recordings';
import { TextParseController } from './parsing/TextParseController';
import { consumePendingScreenRecordToTextResult } from './recording/screenRecorder';

export function register(): void {
  onLifecycle('tabBarMounted', () => void TextParseController.shared().getConfig());
  offerShownScreen('TextParse', TextParseController.shared);
  keepFiles(pathsOfKeptRecordings);
  setHandlers({
    takeScreenRecording: consumePendingScreenRecordToTextResult,
    async parseScreenRecording(filePath) {
      const { FloatContentController } = await import('./recording/FloatContentController');
      FloatContentController.shared().handleAndroidScreenRecordSuccess(filePath);
    },
  });
}

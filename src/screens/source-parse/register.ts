/*
 * Connects SourceParseController to events of the app. The controller is fetched inside callbacks
 * or passed as an uncalled getter, so register doesn't call shared() directly.
 */
import { onDownloadTarget } from '@/screens/download';
import { offerShownScreen } from '@/services/deepLinks';
import { onLifecycle } from '@/services/lifecycle';
import { SourceParseController } from './stores/SourceParseController';

export function register(): void {
  onLifecycle('tabBarMounted', () => SourceParseController.shared().init());
  offerShownScreen('SourceParse', SourceParseController.shared);
  onDownloadTarget((point) => SourceParseController.shared().setTargetAnimPosition(point));
}

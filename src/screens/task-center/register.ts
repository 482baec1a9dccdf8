/*
 * Registers the splash advertisement handler, which imports the advertisement controller only when
 * called.
 */
import { setHandlers } from '@/services/handlers';

export function register(): void {
  setHandlers({
    async showSplashAd() {
      const { AdController } = await import('./ads/AdController');
      AdController.shared().showSplashAd();
    },
  });
}

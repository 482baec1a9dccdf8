import { isVersionLower, offerAppUpdate } from '@/services/appUpdate';
import { CommonConfigStore, fetchFeatureRecommend, MainConfigStore } from '@/services/config';
import { DEVICE_CONSTANTS } from '@/services/device';
import { handlers } from '@/services/handlers';
import { logError } from '@/services/logError';
import { resetRoot } from '@/services/navigation';
import { showImageActivityModal } from '@/services/overlays';
import { updateBaseParams } from '@/services/request';
import { single } from '@/services/single';
import {
  migrateLegacyLoginStorageIfNeeded,
  syncQuickFloatAuthTokenFromStorage,
} from '@/services/storage';
import { UserStore } from '@/services/user';
import { prefetchMobPushChannelId } from '@/services/user/push';
import { initMobShareSDK } from '@/services/user/wechat';
import { wait } from '@/services/waiting';
import { storedTab, TabBarScreensMap } from '../routes';

/** The launch screen stays at least this long after the login has begun. */
const MIN_LOGIN_MS = 300;
/** A server that takes longer does not keep the app closed. Its answers still count. */
const MAX_SERVER_MS = 5000;
const RECOMMENDATION_DELAY_MS = 1500;

/**
 * Logs errors, so that a service that fails to start does not block the app on the launch screen.
 */
const attempt = async (step: () => unknown): Promise<void> => {
  try {
    await step();
  } catch (error) {
    logError(error);
  }
};

/** Starts the services in order, and then opens the tab bar. */
export class WelcomeController {
  static readonly shared = single(() => new WelcomeController());

  async setup(): Promise<void> {
    await attempt(this.initSDK);
    await attempt(updateBaseParams);
    await attempt(migrateLegacyLoginStorageIfNeeded);
    await attempt(syncQuickFloatAuthTokenFromStorage);
    const tooLate = wait(MAX_SERVER_MS);
    await Promise.race([attempt(this.loadMainConfig), tooLate]);

    const loginBegan = Date.now();
    const loggedIn = attempt(UserStore.shared().userLoginByToken);
    // Loads the first tab while the launch screen is visible anyway.
    const tabLoaded = attempt(TabBarScreensMap[storedTab()].preload);
    await Promise.all([Promise.race([loggedIn, tooLate]), attempt(this.registerFeatures)]);
    await attempt(syncQuickFloatAuthTokenFromStorage);
    await attempt(this.showSplashAdIfNeeded);
    void attempt(this.requestOtherConfig);

    await Promise.all([tabLoaded, wait(Math.max(0, MIN_LOGIN_MS - (Date.now() - loginBegan)))]);
    resetRoot({ index: 0, routes: [{ name: 'TabBar' }] });
  }

  private async registerFeatures(): Promise<void> {
    const { registrations } = await import('../registrations');
    await Promise.all(registrations.map(attempt));
  }

  private async initSDK(): Promise<void> {
    try {
      await initMobShareSDK();
    } finally {
      prefetchMobPushChannelId();
    }
  }

  /** Only waits for the configuration if none is stored from an earlier start. */
  private async loadMainConfig(): Promise<void> {
    const config = MainConfigStore.shared();
    const isKnown = config.hasPersistedMainConfig();
    const loaded = config.getConfig();
    if (!isKnown) await loaded;
  }

  private showSplashAdIfNeeded(): void {
    // Value from the last start, because the new configuration is not loaded yet.
    if (CommonConfigStore.shared().isShowSplash) void attempt(handlers.showSplashAd);
  }

  /** Continues in the background after the tab bar is shown. */
  private requestOtherConfig = async (): Promise<void> => {
    await CommonConfigStore.shared().getConfig();
    this._checkForceUpdate();
    await wait(RECOMMENDATION_DELAY_MS);
    await this._showFeatureRecommendIfNeeded();
  };

  private async _showFeatureRecommendIfNeeded(): Promise<void> {
    const recommended = (await fetchFeatureRecommend())?.recommend_detail;
    if (recommended) await showImageActivityModal(recommended);
  }

  private _checkForceUpdate(): void {
    const info = CommonConfigStore.shared().appVersionInfo;
    if (!info?.is_force_update || !info.min_version) return;
    if (!isVersionLower(DEVICE_CONSTANTS.appVersion, info.min_version)) return;
    offerAppUpdate(info);
  }
}

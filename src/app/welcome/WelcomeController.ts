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

/** A service that fails to start must not keep the user on the launch picture. */
const attempt = async (step: () => unknown): Promise<void> => {
  try {
    await step();
  } catch (error) {
    logError(error);
  }
};

/** Brings the services up in their order, then hands over to the tab bar. */
export class WelcomeController {
  static readonly shared = single(() => new WelcomeController());

  async setup(): Promise<void> {
    await attempt(this.initSDK);
    await attempt(updateBaseParams);
    await attempt(migrateLegacyLoginStorageIfNeeded);
    await attempt(syncQuickFloatAuthTokenFromStorage);
    await attempt(this.loadMainConfig);

    const loginBegan = Date.now();
    const loggedIn = attempt(UserStore.shared().userLoginByToken);
    // The launch picture stays for a moment anyway: time enough to load what comes after it.
    const tabLoaded = attempt(TabBarScreensMap[storedTab()].preload);
    await Promise.all([loggedIn, attempt(this.registerFeatures)]);
    await attempt(syncQuickFloatAuthTokenFromStorage);
    await attempt(this.showSplashAdIfNeeded);
    void attempt(this.requestOtherConfig);

    await Promise.all([tabLoaded, wait(Math.max(0, 300 - (Date.now() - loginBegan)))]);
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

  /** The settings of the last start serve until the new ones are there. */
  private async loadMainConfig(): Promise<void> {
    const config = MainConfigStore.shared();
    const isKnown = config.hasPersistedMainConfig();
    const loaded = config.getConfig();
    if (!isKnown) await loaded;
  }

  private showSplashAdIfNeeded(): void {
    // The switch is the one that the server set at the last start.
    if (CommonConfigStore.shared().isShowSplash) void attempt(handlers.showSplashAd);
  }

  /** Goes on over the tab bar. */
  private requestOtherConfig = async (): Promise<void> => {
    await CommonConfigStore.shared().getConfig();
    this._checkForceUpdate();
    await wait(1500);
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

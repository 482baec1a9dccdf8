import { getAppUpdateTitle, isVersionLower, startAppUpdate } from '@/services/appUpdate';
import { CommonConfigStore, fetchFeatureRecommend, MainConfigStore } from '@/services/config';
import { DEVICE_CONSTANTS } from '@/services/device';
import { hooks } from '@/services/hooks';
import { resetRoot } from '@/services/navigation';
import { overlays } from '@/services/overlays';
import { updateBaseParams } from '@/services/request';
import { initMobShareSDK, prefetchMobPushChannelId } from '@/services/share';
import { single } from '@/services/single';
import {
  migrateLegacyLoginStorageIfNeeded,
  syncQuickFloatAuthTokenFromStorage,
} from '@/services/storage';
import { UserStore } from '@/services/user';
import { wait } from '@/services/waiting';

/** A service that fails to start must not keep the user on the launch picture. */
const attempt = async (step: () => unknown): Promise<void> => {
  try {
    await step();
  } catch {}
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
    await attempt(UserStore.shared().userLoginByToken);
    await attempt(syncQuickFloatAuthTokenFromStorage);
    await attempt(this.showSplashAdIfNeeded);
    void attempt(this.requestOtherConfig);

    await wait(Math.max(0, 300 - (Date.now() - loginBegan)));
    resetRoot({ index: 0, routes: [{ name: 'TabBar' }] });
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
    if (CommonConfigStore.shared().isShowSplash) void attempt(hooks.showSplashAd);
  }

  /** Goes on over the tab bar. */
  private requestOtherConfig = async (): Promise<void> => {
    await CommonConfigStore.shared().getConfig();
    this.checkForceUpdate();
    await wait(1500);
    const { recommend_detail } = await fetchFeatureRecommend();
    if (recommend_detail) await overlays.showImageActivityModal(recommend_detail);
  };

  private checkForceUpdate(): void {
    const info = CommonConfigStore.shared().appVersionInfo;
    if (!info?.is_force_update || !info.min_version) return;
    if (!isVersionLower(DEVICE_CONSTANTS.appVersion, info.min_version)) return;
    overlays.showUpdateModal({
      title: getAppUpdateTitle(info),
      description: info.update_description,
      hideCloseButton: true,
      onConfirm: () => startAppUpdate(info),
    });
  }
}

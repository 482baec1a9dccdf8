/*
 * Keeps the state of the page and carries out its button actions. The page's content passes
 * through one `RemoteValue`, which is loaded on focus and after an account change and fetched
 * again on a manual refresh. The getters derive what the views show from that value and from the
 * app's version configuration.
 */
import { makeAutoObservable } from 'mobx';
import { shareText } from '@/media';
import { clearAppCache } from '@/screens/download';
import { FeedbackController } from '@/screens/feedback';
import { AppConfig } from '@/services/AppConfig';
import { isVersionLower, offerAppUpdate } from '@/services/appUpdate';
import { type AppVersionInfo, CommonConfigStore } from '@/services/config';
import { DEVICE_CONSTANTS } from '@/services/device';
import { onLifecycle } from '@/services/lifecycle';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { RemoteValue } from '@/services/RemoteValue';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { wait } from '@/services/waiting';
import { fetchMineInfo, type MineInfo } from './api';

export class MineController {
  static readonly shared = single(() => new MineController());

  refreshing = false;
  /** An empty response is shown, but doesn't replace the cached one. */
  private readonly config = new RemoteValue<MineInfo>({
    // A response of null becomes `{}`, which is truthy, so it also ends the loading state below.
    fetch: async () => (await fetchMineInfo()) ?? {},
    hasContent: () => true,
    cache: {
      read: () => getStorage('mine-info'),
      // `{}` has 0 keys, so the write is skipped; a response with one list has 1 key and is
      // stored.
      write: (info) => Object.keys(info).length && setStorage('mine-info', info),
    },
  });

  constructor() {
    // Binding lets views take methods off the controller and pass them on as plain handlers.
    makeAutoObservable(this, {}, { autoBind: true });
    // Resets before loading, so that content of the former account isn't kept for the next one.
    onLifecycle('accountChanged', () => {
      this.config.reset();
      void this.config.load();
    });
  }

  get mineInfo(): MineInfo | undefined {
    return this.config.value;
  }

  /**
   * False after a failure too, so the page can show its fixed parts instead of waiting.
   */
  get mineInfoLoading(): boolean {
    return !this.config.value && !this.config.hasFailed;
  }

  /** Version information, if an update is available. */
  get newVersion(): AppVersionInfo | undefined {
    const info = CommonConfigStore.shared().appVersionInfo;
    if (!info?.latest_version) return undefined;
    return isVersionLower(DEVICE_CONSTANTS.appVersion, info.latest_version) ? info : undefined;
  }

  setRefreshing(isRefreshing: boolean): void {
    this.refreshing = isRefreshing;
  }

  /** Never rejects. */
  async onFocus(): Promise<void> {
    const user = UserStore.shared();
    // Without a login two entries are just `false`, which `allSettled` treats as already
    // fulfilled.
    await Promise.allSettled([
      this.config.load(),
      user.isLogin && user.getUserInfo(),
      user.isLogin && FeedbackController.shared().fetchUnreadCount(),
    ]);
  }

  async refresh(): Promise<void> {
    this.setRefreshing(true);
    // `onFocus` shares this request, but only a manual refresh reports its failure.
    this.config.fetch().catch((error) => reportFailure(error));
    // Needs no `finally`, because `onFocus` doesn't reject and the spinner is therefore reset
    // below.
    await this.onFocus();
    // Goes through the setter because code after an `await` is no longer inside the MobX action.
    this.setRefreshing(false);
  }

  didShareButtonClicked(): void {
    shareText({ title: '分享应用', text: AppConfig.WebsiteUrl }).catch((error) =>
      reportFailure(error, '分享失败，请重试'),
    );
  }

  didUpgradeButtonClicked(): void {
    if (this.newVersion) offerAppUpdate(this.newVersion);
    else showToast('已是最新版本');
  }

  async didClearCacheButtonClicked(): Promise<void> {
    showLoading({ text: '清除缓存中...' });
    const isCleared = await clearAppCache();
    // Clearing is usually too fast for the user to read the overlay.
    await wait(1000);
    hideLoading();
    if (isCleared) showToast('清除缓存成功', { type: 'success' });
    else showToast('清除缓存失败', { type: 'error' });
  }
}

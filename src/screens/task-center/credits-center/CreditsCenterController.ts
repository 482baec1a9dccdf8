/*
 * Holds the state of the credits page: the visible tab, the entrance config that its cards read,
 * and the gift claim. The config lives in one RemoteValue, which setup and refresh load, a claim
 * replaces in part, and a change of account resets. The screen runs setup again for a new user.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { CommonConfigStore } from '@/services/config';
import { offerShownScreen } from '@/services/deepLinks';
import { onLifecycle } from '@/services/lifecycle';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { AdController } from '../ads/AdController';
import { fetchTaskEntranceInfo, requestTaskwallGiftActive } from '../model/api';
import { recoverClaim, refreshBalance } from '../model/claim';
import { remainingOf } from '../model/RepeatableTask';
import { GiftStatus, type TaskEntranceConfig } from '../model/types';

const PAGE_COUNT = 1;

/**
 * Anything but a whole number in range becomes 0; with one page, a link to tab 1 opens tab 0.
 */
const getPageIndexForTab = (tab: number): number =>
  Number.isInteger(tab) && tab >= 0 && tab < PAGE_COUNT ? tab : 0;

export class CreditsCenterController {
  static readonly shared = single(() => new CreditsCenterController());

  /** Index of the visible page. */
  active = 0;
  isRefreshing = false;
  /**
   * Blocks a second claim while one is pending. Not observed, as no view depends on it.
   */
  private isClaiming = false;
  private readonly entrance = new RemoteValue({ fetch: fetchTaskEntranceInfo });

  constructor() {
    makeAutoObservable<this, 'isClaiming'>(this, { isClaiming: false }, { autoBind: true });
    onLifecycle('accountChanged', this.entrance.reset);
    offerShownScreen('CreditsCenter', () => this);
  }

  get entranceConfig(): TaskEntranceConfig | undefined {
    return this.entrance.value;
  }

  get hasFailed(): boolean {
    return this.entrance.isMissing;
  }

  get showFreeCredits(): boolean {
    return CommonConfigStore.shared().isShowCreditsCenterFreeTab;
  }

  get singleVisibleTabTitle(): string | undefined {
    return this.showFreeCredits ? '免费领积分' : undefined;
  }

  setup(tab = 0): void {
    this.setActive(tab);
    quietly(refreshBalance());
    // Without the free tab there are no cards to fill, so neither config nor ads are loaded.
    if (!this.showFreeCredits) return;
    quietly(this.getEntranceInfo());
    AdController.shared().preloadBoth();
  }

  setActive(tab: number): void {
    this.active = getPageIndexForTab(tab);
  }

  getEntranceInfo(): Promise<unknown> {
    return this.entrance.refetch();
  }

  async refresh(): Promise<void> {
    this.isRefreshing = true;
    // Both run side by side. Catching here lets the flag below be cleared after a failed request,
    // or the spinner would stay.
    await Promise.all([refreshBalance(), this.getEntranceInfo()]).catch(reportFailure);
    // Code after an await is outside the action, so the change needs its own.
    runInAction(() => {
      this.isRefreshing = false;
    });
  }

  async didTaskwallGiftClicked(): Promise<void> {
    const gift = this.entranceConfig?.clear_gift_info;
    if (!gift || this.isClaiming) return;
    // A missing status counts as pending. A claimed gift matches neither branch, so its tap does
    // nothing.
    const { status = GiftStatus.Pending } = gift;
    if (status === GiftStatus.Claimable) await this.claimGift();
    else if (status === GiftStatus.Pending) {
      showToast(`再完成${remainingOf(gift)}个任务，\n就可以领取大礼包啦`, { type: 'info' });
    }
  }

  private async claimGift(): Promise<void> {
    this.isClaiming = true;
    try {
      const clear_gift_info = (await requestTaskwallGiftActive())?.taskwall_clear_gift;
      // Swaps in the returned gift and keeps the rest of the config, which saves a reload.
      if (clear_gift_info) this.entrance.supersede({ ...this.entranceConfig, clear_gift_info });
    } catch (error) {
      await recoverClaim(error, this.getEntranceInfo);
    } finally {
      this.isClaiming = false;
    }
  }
}

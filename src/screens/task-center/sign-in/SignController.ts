/*
 * Runs the daily sign-in, where a watched video advertisement earns the claim, and the claiming of
 * sign-in gifts. The server's state sits in one remote value from which the getters read. Both
 * kinds of claim share a path that takes the new state from the response or else fetches it again.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { onLifecycle } from '@/services/lifecycle';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { AdController } from '../ads/AdController';
import { AdWait } from '../ads/AdWait';
import { fetchSignInfo, requestSign, requestSignGift } from '../model/api';
import { claim } from '../model/claim';
import type { SignGift, SignInfo } from '../model/types';

export class SignController {
  static readonly shared = single(() => new SignController());

  private isSigning = false;
  private readonly state = new RemoteValue({ fetch: fetchSignInfo });
  private readonly adWait = new AdWait();

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    // Drops the state of the previous account, so that its sign-in isn't shown to the next one.
    onLifecycle('accountChanged', this.state.reset);
  }

  get signInfo(): SignInfo | undefined {
    return this.state.value;
  }

  get hasFailed(): boolean {
    return this.state.isMissing;
  }

  /**
   * Covers the wait for the advertisement and the claim after it, so the button stays blocked
   * through both.
   */
  get isSignAdLoading(): boolean {
    return this.adWait.isWaiting || this.isSigning;
  }

  /** Sorted by key, because objects list integer keys in ascending order. */
  get gifts(): (SignGift & { giftIndex: number })[] {
    // For example, the keys 7 and 3 come out as 3 and 7, and giftIndex turns each key back into a
    // number.
    const entries = Object.entries(this.signInfo?.gift_info ?? {});
    return entries.map(([key, gift]) => ({ ...gift, giftIndex: Number(key) }));
  }

  async setup(): Promise<void> {
    showLoading();
    // Without this catch, a failed request would skip hideLoading and leave the indicator up.
    await this.getInfo().catch(() => {});
    hideLoading();
    AdController.shared().preloadVideoAd();
  }

  didSignClicked(): void {
    if (this.isSignAdLoading) return;
    UmengHelper.onEvent(UmengEventId.EventClickSignAd);
    this.adWait.begin();
    AdController.shared().showVideoAd({
      onSuccess: () => {
        // Ending the wait doesn't open a gap for a second tap: requestActive sets isSigning before
        // its first await.
        this.adWait.end();
        quietly(this.requestActive());
      },
      onError: () => {
        const reason = { ad_slot: 'sign_ad', err_msg: 'show_error' };
        UmengHelper.onEvent(UmengEventId.EventShowAdFailed, reason);
        this.adWait.end();
        showToast('广告加载失败，请稍后重试', { type: 'error' });
      },
      onSkipped: () => {
        this.adWait.end();
        showToast('跳过广告，不会获得奖励，请耐心看完广告哦', { type: 'info' });
      },
    });
  }

  async requestActive(): Promise<void> {
    this.isSigning = true;
    try {
      await this.claimWith(requestSign);
    } finally {
      // Code after an await is no longer part of the MobX action, so the change needs one of its
      // own.
      runInAction(() => {
        this.isSigning = false;
      });
    }
  }

  didGiftAwardGetClicked(giftIndex: number): Promise<void> {
    return this.claimWith(() => requestSignGift(giftIndex));
  }

  private async claimWith(send: typeof requestSign): Promise<void> {
    // getInfo is passed without its object, which works only because autoBind is on.
    const info = (await claim(send, this.getInfo))?.sign_info;
    // A claim whose response has no sign_info may still have changed the state, hence the new
    // request.
    if (info) this.state.supersede(info);
    else await this.getInfo();
  }

  private getInfo(): Promise<unknown> {
    return this.state.refetch();
  }
}

/*
 * Runs the loop of watching ads to fill a progress bar and claiming a reward when it is full. A
 * press draws an ad kind and shows the ad, whose callbacks add progress or explain why there is
 * none. AdWait spans the time from the press to the outcome and blocks a second start. Progress is
 * kept in storage, while the task's info and configuration live in RepeatableTask.
 */
import { makeAutoObservable } from 'mobx';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { AdController } from '../ads/AdController';
import { AdWait } from '../ads/AdWait';
import { activeWatchVideo, fetchWatchVideoInfo } from '../model/api';
import { RepeatableTask } from '../model/RepeatableTask';
import type { AdKind } from '../model/types';

const FULL = 100;
const DEFAULT_POINTS = { video: 25, chaping: 15 };

export class WatchVideoController {
  static readonly shared = single(() => new WatchVideoController());

  readonly task = new RepeatableTask({ fetch: fetchWatchVideoInfo, claim: activeWatchVideo });
  /** Percentage points towards the next reward. Stored for the phone, not for the account. */
  progress = Number(getStorage('watch_video_progress')) || 0;
  private readonly adWait = new AdWait();

  constructor() {
    // autoBind lets methods be passed on without their object, as the screen does with
    // didStartButtonClicked and show does with handleAdSkipped.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get isAdLoading(): boolean {
    return this.adWait.isWaiting;
  }

  setup(): void {
    AdController.shared().preloadBoth();
  }

  unload(): void {
    this.task.forgetTicket();
  }

  focus(): void {
    quietly(this.task.getInfo());
  }

  /**
   * Draws by weight: with video 3 and chaping 1 the total is 4, so a draw below 3, three times in
   * four, gives video. Missing or zero weights give video.
   */
  getRandomAdType(): AdKind {
    const { video = 0, chaping = 0 } = this.task.config?.ad_rate ?? {};
    const total = video + chaping;
    return total <= 0 || Math.random() * total < video ? 'video' : 'chaping';
  }

  /**
   * Does nothing before the task info has arrived or while an ad is pending. The wait begins
   * before the first await, so a quick second press finds it set.
   */
  async didStartButtonClicked(): Promise<void> {
    if (!this.task.info || this.isAdLoading) return;
    this.adWait.begin();
    try {
      const drawn = this.getRandomAdType();
      const kind = drawn === 'video' ? await AdController.shared().chooseReadyKind() : drawn;
      // The first failure tries the other kind within the same wait; only a second failure reaches
      // handleAdFailed and ends it.
      this.show(kind, () => this.show(kind === 'video' ? 'chaping' : 'video', this.handleAdFailed));
    } catch {
      this.adWait.end();
      showToast('广告加载异常，请重试', { type: 'error' });
    }
  }

  /**
   * Keeps the surplus: 80 + 25 = 105 stores 5 and claims one reward. The full bar is taken off
   * before the claim is answered, and claimReward gives it back if the claim fails.
   */
  addProgress(points: number): void {
    const sum = this.progress + points;
    this.setProgress(sum < FULL ? sum : sum - FULL);
    if (sum >= FULL) void this.claimReward();
  }

  private show(kind: AdKind, onError: () => void): void {
    const onSuccess = () => this.handleAdSuccess(kind);
    const callbacks = { onSuccess, onError, onSkipped: this.handleAdSkipped };
    if (kind === 'video') AdController.shared().showVideoAd(callbacks);
    else AdController.shared().showChapingAd(callbacks);
  }

  private handleAdSuccess(kind: AdKind): void {
    this.adWait.end();
    // A configured 0 is kept, since ?? falls back only on null or undefined.
    const points = this.task.config?.ad_progress?.[kind] ?? DEFAULT_POINTS[kind];
    this.addProgress(points);
    showToast(`进度 +${points}%`, { type: 'success' });
  }

  private handleAdFailed(): void {
    this.adWait.end();
    showToast('广告加载失败，请检查网络后重试', { type: 'error' });
  }

  private handleAdSkipped(): void {
    this.adWait.end();
    showToast('跳过广告，不会增加进度，请耐心看完广告哦', { type: 'info' });
  }

  /**
   * Adds the bar to the current progress, not to a value saved earlier, so points earned during
   * the request survive. A remainder of 5 becomes 105, and the next ad of 25 points makes 130,
   * which claims again and leaves 30.
   */
  private async claimReward(): Promise<void> {
    const claimedCount = () => this.task.info?.user_count ?? 0;
    const before = claimedCount();
    try {
      await this.task.active();
    } catch {
      // The task has been reloaded. Its count shows whether only the response was lost.
      if (claimedCount() <= before) this.setProgress(this.progress + FULL);
    }
  }

  /**
   * Progress must be changed through here, so that memory and storage stay equal.
   */
  private setProgress(progress: number): void {
    this.progress = progress;
    setStorage('watch_video_progress', progress);
  }
}

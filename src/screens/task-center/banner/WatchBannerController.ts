/*
 * Turns a banner tap into a claim: the tap stores its time, the app's return to the foreground
 * measures the absence, and an absence long enough starts a one-second timer whose last tick
 * claims the reward through the task. Setup has to run for returns to be noticed, and unload ends
 * the countdown and the listening. The checks need the info that focus loads.
 */
import { makeAutoObservable } from 'mobx';
import { AppState, type AppStateStatus } from 'react-native';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { activeWatchBanner, fetchWatchBannerInfo } from '../model/api';
import { RepeatableTask, remainingOf } from '../model/RepeatableTask';

const DEFAULT_COUNTDOWN_SECONDS = 120;

const inform = (text: string) => showToast(text, { type: 'info' });

/**
 * Rewards browsing an ad: the user taps a banner, stays away long enough, and waits for the
 * countdown.
 */
export class WatchBannerController {
  static readonly shared = single(() => new WatchBannerController());

  readonly task = new RepeatableTask({ fetch: fetchWatchBannerInfo, claim: activeWatchBanner });
  /** Remaining seconds of the countdown; 0 if it isn't running. */
  seconds = 0;
  /**
   * Time of the last tap in milliseconds, until the user has returned from the ad; 0 if there is
   * none.
   */
  private clickUnix = 0;
  private timer: ReturnType<typeof setInterval> | undefined = undefined;
  private appStateSubscription: { remove(): void } | undefined = undefined;

  constructor() {
    // autoBind matters because methods are handed out bare, to AppState, setInterval and the
    // views.
    makeAutoObservable<this, 'timer' | 'appStateSubscription'>(
      this,
      { timer: false, appStateSubscription: false },
      { autoBind: true },
    );
  }

  setup(): void {
    this.appStateSubscription = AppState.addEventListener('change', this.stateChangeHandler);
  }

  unload(): void {
    clearInterval(this.timer);
    this.seconds = 0;
    this.task.forgetTicket();
    this.appStateSubscription?.remove();
  }

  focus(): void {
    quietly(this.task.getInfo());
  }

  onBannerClicked(): void {
    this.clickUnix = Date.now();
  }

  stateChangeHandler(state: AppStateStatus): void {
    // A return before the info has loaded keeps clickUnix, so a later one can still count.
    if (state !== 'active' || !this.task.info || !this.clickUnix) return;
    const awayMs = Date.now() - this.clickUnix;
    const minSeconds = this.task.config?.ad_click_time ?? 0;
    // Cleared before the outcomes below, so a tap is judged once: 8 seconds away with a minimum of
    // 10 needs a new tap.
    this.clickUnix = 0;
    if (remainingOf(this.task.info) <= 0) inform('今天次数已领完，明天再来吧');
    else if (this.seconds > 0) inform('倒计时结束，即可领取奖励');
    else if (awayMs < minSeconds * 1000) inform(`浏览时间不足${minSeconds}秒`);
    else {
      inform('倒计时结束，即可自动领奖');
      this.startTimer();
    }
  }

  private startTimer(): void {
    // A configured 0 falls back to the default as well.
    this.seconds = this.task.config?.ad_countdown_time || DEFAULT_COUNTDOWN_SECONDS;
    this.timer = setInterval(this.tick, 1000);
  }

  private tick(): void {
    this.seconds = Math.max(0, this.seconds - 1);
    // From 120, the 120th tick gets past this line with 0; stopping the timer then keeps the claim
    // to one per countdown.
    if (this.seconds > 0) return;
    clearInterval(this.timer);
    quietly(this.task.active());
  }
}

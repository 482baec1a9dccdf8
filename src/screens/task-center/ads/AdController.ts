import type { AdEventName } from '@/platform/contracts/RNGroMoreAd';
import { module } from '@/platform/module';
import { single } from '@/services/single';
import { waitAtMost } from '@/services/waiting';
import type { AdKind } from '../model/types';
import { AdConfig } from './AdConfig';

export interface AdShowCallbacks {
  onSuccess?(): void;
  onError?(): void;
  onSkipped?(): void;
}

type Handlers = Partial<Record<AdEventName, () => void>>;

const PROBE_LIMIT_MS = 500;

/** Turns errors that a native call throws into rejections. */
const attempt = (call: () => unknown, onFailure?: () => void): Promise<unknown> =>
  new Promise((resolve) => resolve(call())).catch(() => onFailure?.());

const probe = async (ask: () => unknown): Promise<boolean> =>
  (await waitAtMost(PROBE_LIMIT_MS, attempt(ask))) === true;

/** Shows ads for the whole app. Without the native module, it shows none and calls no callback. */
export class AdController {
  static readonly shared = single(() => new AdController());

  private readonly native = module('RNGroMoreAd');
  /** Events don't identify an ad, so the latest one receives all of them. */
  private adEventAction: Handlers = {};
  /** Events don't identify a banner either, so each banner receives all of them, newest first. */
  private banners: Handlers[] = [];

  constructor() {
    void attempt(() =>
      this.native?.on('gromore-ad-event', ({ eventType }) => {
        for (const handlers of [...this.banners, this.adEventAction]) handlers[eventType]?.();
      }),
    );
  }

  /** Returns a function that removes the banner. */
  addBanner(handlers: Pick<Handlers, 'onBannerClicked' | 'onBannerError'>): () => void {
    this.banners.unshift(handlers);
    return () => {
      this.banners = this.banners.filter((banner) => banner !== handlers);
    };
  }

  showVideoAd(callbacks?: AdShowCallbacks): void {
    this.showVideoAdWithId(AdConfig.VIDEO.adId, callbacks);
  }

  showVideoAdWithId(adId: string, { onSuccess, onError, onSkipped }: AdShowCallbacks = {}): void {
    this.adEventAction = {
      onVideoAdClosed: onSuccess,
      onVideoError: onError,
      onVideoSkipped: onSkipped,
    };
    void attempt(() => this.native?.showVideoAd?.(adId), onError);
  }

  showChapingAd(callbacks?: AdShowCallbacks): void {
    this.showChapingAdWithId(AdConfig.CHAPING.adId, callbacks);
  }

  showChapingAdWithId(adId: string, { onSuccess, onError, onSkipped }: AdShowCallbacks = {}): void {
    this.adEventAction = {
      onChapingClosed: onSuccess,
      onChapingError: onError,
      onChapingSkipped: onSkipped,
    };
    void attempt(() => this.native?.showChapingAd?.(adId), onError);
  }

  showSplashAd(): void {
    const { adId, doudiAdName, doudiAdId } = AdConfig.SPLASH;
    this.showSplashAdWithId(adId, doudiAdName, doudiAdId ?? '');
  }

  showSplashAdWithId(adId: string, fallbackNetwork: string, fallbackAdId: string): void {
    void attempt(() => this.native?.showSplashAd?.(adId, fallbackNetwork, fallbackAdId));
  }

  preloadVideoAd(): void {
    void attempt(() => this.native?.loadVideoAd?.(AdConfig.VIDEO.adId));
  }

  preloadChapingAd(): void {
    void attempt(() => this.native?.loadChapingAd?.(AdConfig.CHAPING.adId));
  }

  preloadBoth(): void {
    this.preloadVideoAd();
    this.preloadChapingAd();
  }

  isVideoAdReady(): Promise<boolean> {
    return probe(() => this.native?.isVideoAdReady?.(AdConfig.VIDEO.adId));
  }

  isChapingAdReady(): Promise<boolean> {
    return probe(() => this.native?.isChapingAdReady?.(AdConfig.CHAPING.adId));
  }

  /** Returns the rewarded video, unless only the interstitial is ready. */
  async chooseReadyKind(): Promise<AdKind> {
    return !(await this.isVideoAdReady()) && (await this.isChapingAdReady()) ? 'chaping' : 'video';
  }
}

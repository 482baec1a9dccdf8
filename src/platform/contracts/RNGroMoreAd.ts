/**
 * Full-screen ads. `show…` loads the ad first if needed and emits exactly one event with the
 * outcome.
 */
export interface RNGroMoreAd {
  loadVideoAd(slotId: string): void;
  showVideoAd(slotId: string): void;
  isVideoAdReady(slotId: string): boolean;
  /** "Chaping" is the interstitial. */
  loadChapingAd(slotId: string): void;
  showChapingAd(slotId: string): void;
  isChapingAdReady(slotId: string): boolean;
  /** Emits no events. Uses the fallback slot if the first has no ad; pass '' for no fallback. */
  showSplashAd(slotId: string, fallbackNetwork: string, fallbackSlotId: string): void;
}

type BannerEventName = 'onBannerClicked' | 'onBannerError';
export type AdEventName =
  | 'onVideoAdClosed'
  | 'onChapingClosed'
  | `on${'Video' | 'Chaping'}${'Error' | 'Skipped' | 'PreloadSuccess' | 'PreloadFailed'}`
  | BannerEventName;

export interface RNGroMoreAdEvents {
  /** The event names neither the call nor the banner that it belongs to. */
  'gromore-ad-event': { eventType: AdEventName };
}

/** Called by the local phone's banner, which the page renders. */
export interface TestBanner {
  reportBanner(eventType: BannerEventName): void;
}

/** Advertisements that cover the app. A show loads first when it must, and reports exactly one outcome. */
export interface RNGroMoreAd {
  loadVideoAd(slotId: string): void;
  showVideoAd(slotId: string): void;
  isVideoAdReady(slotId: string): boolean;
  /** "Chaping" is the interstitial. */
  loadChapingAd(slotId: string): void;
  showChapingAd(slotId: string): void;
  isChapingAdReady(slotId: string): boolean;
  /** Reports nothing. The fallback serves when the slot yields none; empty texts without one. */
  showSplashAd(slotId: string, fallbackNetwork: string, fallbackSlotId: string): void;
}

type BannerEventName = 'onBannerClicked' | 'onBannerError';
export type AdEventName =
  | 'onVideoAdClosed'
  | 'onChapingClosed'
  | `on${'Video' | 'Chaping'}${'Error' | 'Skipped' | 'PreloadSuccess' | 'PreloadFailed'}`
  | BannerEventName;

export interface RNGroMoreAdEvents {
  /** It names neither the show nor the banner that it is about. */
  'gromore-ad-event': { eventType: AdEventName };
}

/** What the local phone's banner, which is drawn in the page, tells that phone. */
export interface TestBanner {
  reportBanner(eventType: BannerEventName): void;
}

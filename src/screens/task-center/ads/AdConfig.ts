import { settings } from '@/platform/settings';

export const AdConfig = {
  VIDEO: { adId: settings.AdVideoSlot },
  /** "Doudi" is the fallback network, for when the slot has no ad. */
  SPLASH: {
    adId: settings.AdSplashSlot,
    doudiAdName: 'pangle',
    doudiAdId: settings.AdSplashFallbackSlot,
  },
  BANNER: { adId: settings.AdBannerSlot, adWidth: 300, adHeight: 45 },
  CHAPING: { adId: settings.AdChapingSlot },
};

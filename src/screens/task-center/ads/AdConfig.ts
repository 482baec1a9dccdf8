import { settings } from '@/platform/settings';

export const AdConfig = {
  VIDEO: { adId: settings.AdVideoSlot },
  /** "Doudi" is the network that steps in when the slot yields nothing. */
  SPLASH: {
    adId: settings.AdSplashSlot,
    doudiAdName: 'pangle',
    doudiAdId: settings.AdSplashFallbackSlot,
  },
  BANNER: { adId: settings.AdBannerSlot, adWidth: 300, adHeight: 45 },
  CHAPING: { adId: settings.AdChapingSlot },
};

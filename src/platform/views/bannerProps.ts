/** A banner ad. Taps and failures are events of the ad module, without which it renders nothing. */
export interface RNBannerViewProps {
  /** In points. */
  style: { width: number; height: number };
  /** The ad slot, and the size in physical pixels. */
  info: { adId: string; width: number; height: number };
}

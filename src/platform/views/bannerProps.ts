/** Its tap and its failure come as events of the advertisement module, without which it draws nothing. */
export interface RNBannerViewProps {
  /** Points. */
  style: { width: number; height: number };
  /** The slot, and the size in physical pixels. */
  info: { adId: string; width: number; height: number };
}

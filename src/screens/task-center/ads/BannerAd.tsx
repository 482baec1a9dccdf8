/*
 * Places a native banner in a box of fixed size and registers its handlers with the shared ad
 * controller for as long as it is mounted.
 */
import { useEffect } from 'react';
import { PixelRatio, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RNBannerView } from '@/platform/views';
import { AdConfig } from './AdConfig';
import { AdController } from './AdController';

export interface BannerAdProps {
  adId?: string;
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  /** Both handlers are called for every visible banner. */
  onClicked?(): void;
  onError?(): void;
}

export function BannerAd({
  adId = AdConfig.BANNER.adId,
  width = AdConfig.BANNER.adWidth,
  height = AdConfig.BANNER.adHeight,
  style,
  onClicked,
  onError,
}: BannerAdProps) {
  // New handler functions cause a new registration, which also moves this banner to the front of
  // the controller's list. Stable callbacks avoid that.
  useEffect(
    () => AdController.shared().addBanner({ onBannerClicked: onClicked, onBannerError: onError }),
    [onClicked, onError],
  );
  // The style uses layout units, but info is given in physical pixels: 300 by 45 at a ratio of 3
  // becomes 900 by 135.
  const ratio = PixelRatio.get();
  return (
    <View style={[styles.box, { width, height }, style]}>
      <RNBannerView
        style={{ width, height }}
        info={{ adId, width: width * ratio, height: height * ratio }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });

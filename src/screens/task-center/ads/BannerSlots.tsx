import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { AdConfig } from './AdConfig';
import { BannerAd, type BannerAdProps } from './BannerAd';

/** Column of grey boxes in the size of a banner, each with the same content. */
export const BannerSlots = ({ count, children }: { count: number; children: ReactNode }) => (
  <View style={styles.column}>
    {Array.from({ length: count }, (_, index) => index).map((slot) => (
      <View key={slot} style={styles.slot}>
        {children}
      </View>
    ))}
  </View>
);

/** The text is visible until the ad covers it. */
export const LoadingBanner = (props: BannerAdProps) => (
  <>
    <Text text="广告加载中..." size="12" style={styles.loading} />
    <BannerAd {...props} style={StyleSheet.absoluteFill} />
  </>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing.$8 },
  slot: {
    width: AdConfig.BANNER.adWidth,
    height: AdConfig.BANNER.adHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$6,
    backgroundColor: colors.border,
    overflow: 'hidden',
  },
  loading: { color: colors.textHint },
});

/*
 * Shows a list of entries in one column and hands each of them a width as a number. The first
 * render uses an estimate from the window, and the layout pass then replaces it with the measured
 * width.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { type GonglueEntry, GuideItemView } from '@/media/player';
import { spacing } from '@/theme';

/** Column of videos and pictures, as wide as its container. */
export function GuideItems({ items }: { items: readonly GonglueEntry[] }) {
  const guessed = Math.max(160, useWindowDimensions().width - 2 * spacing.page);
  const [width, setWidth] = useState(guessed);
  const measure = (measured: number) => {
    // Zero widths and differences of up to half a unit are dropped, so rounding causes no further
    // render: after 343, a measured 343.3 changes nothing and 350 does.
    if (measured > 0 && Math.abs(measured - width) > 0.5) setWidth(measured);
  };
  return (
    <View style={styles.column} onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}>
      {items.map((item, index) => (
        <GuideItemView
          key={item.video_url || item.image_url}
          item={item}
          width={width}
          isFirst={index === 0}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', alignItems: 'center' },
});

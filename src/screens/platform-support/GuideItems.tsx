import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FastImageUrlAspect } from '@/components';
import { VideoPlayer } from '@/media/player';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { colors, radius, scale, spacing } from '@/theme';
import type { GuideItem } from './config';

function Item({ item, width, isFirst }: { item: GuideItem; width: number; isFirst: boolean }) {
  const { video_url, video_cover_image_url: cover, image_url, image_dp_actions } = item;
  if (video_url) {
    const poster = cover ? { uri: cover } : undefined;
    return (
      <View style={styles.card}>
        <VideoPlayer source={{ uri: video_url }} poster={poster} style={styles.video} />
      </View>
    );
  }
  if (!image_url) return null;
  if (!image_dp_actions?.length) return <FastImageUrlAspect uri={image_url} layoutWidth={width} />;
  return (
    <View style={!isFirst && styles.apart}>
      <FastImageUrlAspect
        uri={image_url}
        layoutWidth={0.8 * width}
        onPress={() => DeepLinkControllerStatic.doActions(image_dp_actions)}
      />
    </View>
  );
}

/** Videos and pictures in a column, as wide as its place. */
export function GuideItems({ items }: { items: readonly GuideItem[] }) {
  const guessed = Math.max(160, useWindowDimensions().width - 2 * spacing.page);
  const [width, setWidth] = useState(guessed);
  const measure = (measured: number) => {
    if (measured > 0 && Math.abs(measured - width) > 0.5) setWidth(measured);
  };
  return (
    <View style={styles.column} onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}>
      {items.map((item, index) => (
        <Item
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
  card: {
    alignSelf: 'stretch',
    marginTop: spacing.$12,
    paddingVertical: spacing.$18,
    paddingHorizontal: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  video: {
    width: '100%',
    height: 250 * scale,
    overflow: 'hidden',
    borderRadius: radius.$10,
    backgroundColor: colors.videoBackground,
  },
  apart: { marginTop: spacing.$20 },
});

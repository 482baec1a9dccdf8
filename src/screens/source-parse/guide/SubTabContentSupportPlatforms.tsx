/*
 * Shows a scrolling picture with a contact banner that stays below it. The page measures its own
 * width on layout, and the widths of both follow from that. Without an `image_url` the banner is
 * still there.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AutoImage, ImageButton } from '@/components';
import { toKeFu } from '@/services/webPages';
import { scale, spacing } from '@/theme';
import { IMG_SOURCE_PARSE_GUIDE_SUPPORT_PLATFORMS_BANNER } from '@/theme/pictures';
import type { SourceInfoItem } from '../model/parseResult';
import { leavePreview } from '../stores/leavePreview';

/**
 * Serves as the width until the first layout, as the fallback for a measured width of 0, and as
 * the upper limit for the picture.
 */
const FULL_WIDTH = 375 * scale;

/** One long picture with all platforms, and a contact for requesting others. */
export function SubTabContentSupportPlatforms({ data }: { data: SourceInfoItem }) {
  const [width, setWidth] = useState(FULL_WIDTH);
  // With a scale of 1, a page 300 wide gives a picture of at most 300, and one 600 wide stays at
  // 375. The banner has no such limit and takes the measured width less the page margins.
  const pictureWidth = Math.min(FULL_WIDTH, width);
  return (
    <View
      style={styles.page}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || FULL_WIDTH)}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.centred}
      >
        {!!data.image_url && <AutoImage source={{ uri: data.image_url }} maxWidth={pictureWidth} />}
      </ScrollView>
      <ImageButton
        source={IMG_SOURCE_PARSE_GUIDE_SUPPORT_PLATFORMS_BANNER}
        accessibilityLabel="联系客服"
        width={width - 2 * spacing.page}
        height={48 * scale}
        onPress={() => leavePreview(toKeFu)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', gap: spacing.$10, paddingBottom: spacing.$10 },
  scroll: { flex: 1, alignSelf: 'stretch' },
  centred: { alignItems: 'center' },
});

/*
 * Draws the Home tabs as a horizontal strip of pictures, with the search entry beside it. A press
 * passes the index to HomeController, the bar then renders the active tab with its wider picture,
 * and an effect scrolls the strip to centre that tab. The effect needs the measured width of the
 * strip, so nothing scrolls before the first layout. The order of TABS has to match the tab
 * indices of the controller.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, ImageButton, shrinkToFit, Text, Ticker } from '@/components';
import { clamp } from '@/services/clamp';
import { hapticSelection } from '@/services/haptics';
import { navigate } from '@/services/navigation';
import { colors, spacing } from '@/theme';
import {
  IMG_HOME_TAB_IMAGE_OFF,
  IMG_HOME_TAB_IMAGE_ON,
  IMG_HOME_TAB_MEDIA_OFF,
  IMG_HOME_TAB_MEDIA_ON,
  IMG_HOME_TAB_RECOMMEND_OFF,
  IMG_HOME_TAB_RECOMMEND_ON,
  IMG_HOME_TAB_TEXT_OFF,
  IMG_HOME_TAB_TEXT_ON,
  IMG_HOME_TAB_ZHUBO_OFF,
  IMG_HOME_TAB_ZHUBO_ON,
} from '@/theme/pictures';
import { HomeController } from '../model/HomeController';

/**
 * Used in the strip's style and in the offset calculation, which have to agree for the centring to
 * be right.
 */
const GAP = 8;

/** Title, then the picture and its width for the active and the inactive state. */
const TABS = [
  ['推荐', IMG_HOME_TAB_RECOMMEND_ON, 55, IMG_HOME_TAB_RECOMMEND_OFF, 46],
  ['素材', IMG_HOME_TAB_MEDIA_ON, 55, IMG_HOME_TAB_MEDIA_OFF, 46],
  ['主播', IMG_HOME_TAB_ZHUBO_ON, 55, IMG_HOME_TAB_ZHUBO_OFF, 46],
  ['图片提示词', IMG_HOME_TAB_IMAGE_ON, 118, IMG_HOME_TAB_IMAGE_OFF, 99],
  ['文案提示词', IMG_HOME_TAB_TEXT_ON, 118, IMG_HOME_TAB_TEXT_OFF, 100],
] as const;

/** Returns the scroll offset that centres the active tab as far as possible. */
function centredOffset(widths: number[], active: number, visibleWidth: number): number {
  // Width of the first `count` tabs, each with a gap after it. The last tab has a gap too, the
  // `paddingRight` of the strip, so the span of all tabs is the full content width.
  const span = (count: number) =>
    widths.slice(0, count).reduce((sum, width) => sum + width + GAP, 0);
  // Left edge of the active tab, less half the room that remains around it. With the fourth tab
  // active and 200 visible, the edge is at 3 * (46 + 8) = 162, and 162 + (118 - 200) / 2 gives
  // 121.
  const centred = span(active) + (widths[active]! - visibleWidth) / 2;
  // A negative offset, as for the first tab in that example with (55 - 200) / 2, becomes 0. The
  // upper limit is the furthest that the content can scroll, there 396 - 200 = 196.
  return clamp(centred, 0, span(widths.length) - visibleWidth);
}

/**
 * An observer of its own, so that a change of the ticker's words doesn't render the tabs again.
 */
const SearchEntry = observer(() => {
  const words = HomeController.shared().recommendTools;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="搜索"
      activeOpacity={0.8}
      style={styles.search}
      onPress={() => navigate('HomeSearch')}
    >
      <Icon icon="search_2" size={16} color={colors.textDim} />
      <Ticker
        count={words.length}
        width={56}
        height={34}
        intervalMs={3000}
        slideMs={600}
        renderItem={(at) => (
          <Text {...shrinkToFit} text={words[at]} size="14" weight="500" style={styles.word} />
        )}
      />
    </TouchableOpacity>
  );
});

export const HomeTabBar = observer(() => {
  const { tabIndex, setTabIndex } = HomeController.shared();
  const strip = useRef<ScrollView>(null);
  const [visibleWidth, setVisibleWidth] = useState(0);
  // Only the active tab takes the wider picture, so the widths, and with them the scroll offset,
  // depend on `tabIndex`.
  const tabs = TABS.map(([title, on, onWidth, off, offWidth], index) =>
    index === tabIndex
      ? { title, source: on, width: onWidth }
      : { title, source: off, width: offWidth },
  );

  useEffect(() => {
    // Zero means that the strip hasn't been laid out yet. `onLayout` sets the width, which runs
    // this effect again.
    if (!visibleWidth) return;
    const x = centredOffset(
      tabs.map(({ width }) => width),
      tabIndex,
      visibleWidth,
    );
    // Scrolls in the next frame, after the new widths have been committed.
    const frame = requestAnimationFrame(() => strip.current?.scrollTo({ x, animated: true }));
    // Drops a scroll that hasn't started yet when the tab or the width changes again.
    return () => cancelAnimationFrame(frame);
  }, [tabIndex, visibleWidth]);

  return (
    <View style={styles.bar}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
        onLayout={({ nativeEvent }) => setVisibleWidth(nativeEvent.layout.width)}
      >
        {tabs.map(({ title, ...picture }, index) => (
          <ImageButton
            key={title}
            {...picture}
            height={32}
            accessibilityLabel={title}
            accessibilityState={{ selected: index === tabIndex }}
            activeOpacity={0.8}
            onPress={() => {
              // Feedback comes with each press, also with one on the tab that is already active.
              hapticSelection();
              setTabIndex(index);
            }}
          />
        ))}
      </ScrollView>
      <SearchEntry />
    </View>
  );
});

const row = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  bar: { ...row, gap: spacing.$14, height: 46, paddingHorizontal: spacing.page },
  strip: { gap: GAP, paddingRight: GAP },
  search: {
    ...row,
    gap: spacing.$4,
    paddingHorizontal: spacing.$10,
    borderRadius: 17,
    backgroundColor: colors.white,
  },
  word: { color: colors.textDim },
});

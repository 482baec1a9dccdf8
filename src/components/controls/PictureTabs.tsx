/*
 * Shows tabs as pictures in a horizontal row and scrolls so that the active one is in the middle
 * of the window. The parent owns `activeIndex`: a press reports an index, and the row scrolls
 * after the prop has changed. The pictures for both states go to `prefetchImages` up front, since
 * a press swaps one URL for the other.
 */
import { useEffect, useRef } from 'react';
import { Image, ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions } from 'react-native';
import { prefetchImages } from '@/services/imagePrefetch';
import { scale, spacing } from '@/theme';
import { AutoImage } from '../images/AutoImage';

/** A tab from the server's configuration. */
export interface PictureTab {
  /**
   * Serves as React key and test ID, so it must be unique within `tabs`.
   */
  tab_type: string;
  tab_active_image?: string;
  tab_normal_image?: string;
  /** URL of a badge in the top right corner. */
  tab_tag?: string;
}

export interface PictureTabsProps {
  tabs: readonly PictureTab[];
  activeIndex: number;
  tabWidth: number;
  /** The text of a tab's picture, for screen readers. */
  titleOf(tab: PictureTab, index: number): string;
  onSelect(index: number): void;
}

/**
 * Used for both the layout and the scroll position; if the two differed, the centring would drift
 * further with each tab.
 */
const GAP = 6;
const SCROLL_DELAY_MS = 100;

/** A scrolling row of image tabs that keeps the active one centred. */
export function PictureTabs({ tabs, activeIndex, tabWidth, titleOf, onSelect }: PictureTabsProps) {
  const { width } = useWindowDimensions();
  const row = useRef<ScrollView>(null);

  // Depends on the array itself, so a parent that builds a new array on every render starts the
  // prefetch every time.
  useEffect(
    () => prefetchImages(tabs.flatMap((tab) => [tab.tab_active_image, tab.tab_normal_image])),
    [tabs],
  );

  function showActive(animated: boolean): void {
    const start = spacing.page + activeIndex * (tabWidth + GAP);
    // Half of the space beside the tab goes to its left. In a 375-point window, a 75-point tab
    // that starts at 340 needs x = 340 - 150 = 190. Tabs near the start would give a negative x,
    // which becomes 0.
    const x = activeIndex === 0 ? 0 : Math.max(0, start - (width - tabWidth) / 2);
    row.current?.scrollTo({ x, animated });
  }

  // A change within the delay clears the earlier timer, so quick presses cause one scroll.
  // `tabs.length` is a dependency because tabs can arrive after the first render.
  useEffect(() => {
    const timer = setTimeout(() => showActive(true), SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [activeIndex, tabs.length]);

  // Has to come after the hooks, which must run in the same order on every render, even without
  // tabs.
  if (!tabs.length) return null;
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      // A browser cannot scroll the row while another screen covers it, but `onLayout` runs again
      // afterwards.
      onLayout={() => showActive(false)}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {tabs.map((tab, index) => (
        <TouchableOpacity
          key={tab.tab_type}
          accessibilityRole="tab"
          accessibilityLabel={titleOf(tab, index)}
          accessibilityState={{ selected: index === activeIndex }}
          testID={tab.tab_type}
          activeOpacity={0.8}
          onPress={() => onSelect(index)}
        >
          <Image
            source={{ uri: index === activeIndex ? tab.tab_active_image : tab.tab_normal_image }}
            resizeMode="contain"
            style={{ width: tabWidth, height: 60.33 * scale }}
          />
          {!!tab.tab_tag && (
            <AutoImage source={{ uri: tab.tab_tag }} maxHeight={15} style={styles.tag} />
          )}
        </TouchableOpacity>
      ))}
    </ScrollView>
  );
}

/**
 * The badge rises 6 points above its tab into the row's `paddingTop` of 6; with less padding the
 * scroll view would cut it off.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, maxHeight: 67 * scale },
  row: { gap: GAP, paddingTop: 6, paddingHorizontal: spacing.page },
  tag: { position: 'absolute', top: -6, right: 0 },
});

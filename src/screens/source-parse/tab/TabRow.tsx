import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Image, ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions } from 'react-native';
import { AutoImage } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { scale, spacing } from '@/theme';
import type { SourceParseTabInfo } from '../model/configuration';
import { prefetchTabImages } from '../stores/imagePrefetch';
import { SourceParseController } from '../stores/SourceParseController';

const WIDTH = 109 * scale;
const GAP = 6;
const SCROLL_DELAY_MS = 100;

function select(index: number, { tab_type }: SourceParseTabInfo): void {
  if (tab_type === 'source_parse_text') {
    UmengHelper.onEvent(UmengEventId.EventClickParseTabTextParse);
  }
  SourceParseController.shared().setActiveTabIndex(index);
}

interface TabButtonProps {
  tab: SourceParseTabInfo;
  isActive: boolean;
  onPress: () => void;
}

const TabButton = ({ tab, isActive, onPress }: TabButtonProps) => (
  <TouchableOpacity
    accessibilityRole="tab"
    accessibilityState={{ selected: isActive }}
    testID={tab.tab_type}
    activeOpacity={0.8}
    onPress={onPress}
  >
    <Image
      source={{ uri: isActive ? tab.tab_active_image : tab.tab_normal_image }}
      resizeMode="contain"
      style={styles.picture}
    />
    {!!tab.tab_tag && <AutoImage source={{ uri: tab.tab_tag }} maxHeight={15} style={styles.tag} />}
  </TouchableOpacity>
);

/** The row of tab pictures under the header. */
export const TabRow = observer(() => {
  const { tabs, activeTabIndex } = SourceParseController.shared();
  const { width } = useWindowDimensions();
  const row = useRef<ScrollView>(null);

  useEffect(() => prefetchTabImages(tabs), [tabs]);

  useEffect(() => {
    const start = spacing.page + activeTabIndex * (WIDTH + GAP);
    const x = activeTabIndex === 0 ? 0 : Math.max(0, start - (width - WIDTH) / 2);
    const timer = setTimeout(() => row.current?.scrollTo({ x, animated: true }), SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [activeTabIndex, tabs.length]);

  if (!tabs.length) return null;
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {tabs.map((tab, index) => (
        <TabButton
          key={tab.tab_type}
          tab={tab}
          isActive={index === activeTabIndex}
          onPress={() => select(index, tab)}
        />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, maxHeight: 67 * scale },
  row: { gap: GAP, paddingTop: 6, paddingHorizontal: spacing.page },
  picture: { width: WIDTH, height: 60.33 * scale },
  tag: { position: 'absolute', top: -6, right: 0 },
});

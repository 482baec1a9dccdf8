/*
 * Shows a coloured tab for each guide item and the content of the chosen one below. The choice is
 * kept here as an index into the list, and the item's `info_type` decides which component draws
 * it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import type { SourceInfoItem } from '../model/parseResult';
import { SubTabContentGonglue } from './gonglue/SubTabContentGonglue';
import { SubTabContentSupportPlatforms } from './SubTabContentSupportPlatforms';
import { ColorfulTabBar } from './tab-bar/ColorfulTabBar';
import { resolveSourceParseSubTabBarColors } from './tab-bar/subTabColors';

function SubTabContent({ data }: { data: SourceInfoItem }) {
  const { info_type } = data;
  if (info_type === 'support_platforms') return <SubTabContentSupportPlatforms data={data} />;
  const isGuide = info_type === 'gonglue' || info_type === 'gonglue_plugin';
  // An item of an unknown type keeps its tab, but its content stays empty.
  return isGuide ? <SubTabContentGonglue data={data} /> : null;
}

/** Explains how to copy links and which platforms are supported, in a tab each. */
export function GuideContent({ data }: { data?: SourceInfoItem[] }) {
  const [chosen, setChosen] = useState(0);
  if (!data?.length) return null;
  // If index 3 is chosen and the list shrinks to two items, min(3, 1) gives 1. Setting the state
  // during the render makes React render again at once, and as both values are then equal it stops
  // there.
  const index = Math.min(chosen, data.length - 1);
  // Store the clamped index, or the tab would change when the list grows again.
  if (index !== chosen) setChosen(index);
  const subTab = data[index]!;
  // The key joins index, type and title, so a different item mounts new content instead of taking
  // over the state of the previous one.
  return (
    <View style={styles.sheet}>
      <ColorfulTabBar
        tabs={data.map((item) => ({
          label: item.title,
          color: resolveSourceParseSubTabBarColors(item),
        }))}
        selectedIndex={index}
        onTabPress={setChosen}
      />
      <View style={styles.content}>
        <SubTabContent key={`${index} ${subTab.info_type} ${subTab.title}`} data={subTab} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flex: 1,
    overflow: 'hidden',
    paddingTop: spacing.$12,
    borderTopLeftRadius: radius.$12,
    borderTopRightRadius: radius.$12,
    backgroundColor: colors.white,
  },
  content: { flex: 1, marginTop: spacing.$8 },
});

/*
 * Shows the tabs of a single post's result and returns to the first tab when the set of tabs
 * changes. The selection belongs to the parent, which receives changes through `onTabPress`.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { ColorfulTabBar } from '../../guide/tab-bar/ColorfulTabBar';
import { resolveSourceParseSubTabBarColors } from '../../guide/tab-bar/subTabColors';
import { clampIndex } from '../../model/clampIndex';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import type { SourceParseMixSingleController } from './SourceParseMixSingleController';

interface Props {
  post: SourceParseMixSingleController;
  selectedIndex: number;
  onTabPress: (index: number) => void;
}

/** Tab bar of a single post's result. */
export const ContentSingleHeader = observer((props: Props) => {
  const { post, selectedIndex, onTabPress } = props;
  const { sourceList, status } = post;
  const isGrid = SourceParseSettingsStore.shared().sourceLayout === 'grid' && status === true;

  // Built from kinds and titles, such as "video:A" and "text:B", so new media under the same tabs
  // keep the selection.
  const signature = sourceList.map((item) => `${item.info_type}:${item.title}`).join('\n');
  // Stays above the early returns, because hooks must run in the same order on every render.
  useEffect(() => onTabPress(0), [signature]);

  if (!sourceList.length || isGrid) return null;
  // With a single tab, only the bar's rounded upper edge is shown.
  if (sourceList.length === 1) return <View style={styles.bar} />;
  // The reset runs after rendering, so the old index can exceed a shorter list for one render;
  // hence the clamping. The key remounts the bar for a new set of tabs.
  return (
    <View style={styles.bar}>
      <ColorfulTabBar
        key={signature}
        tabs={sourceList.map((item) => ({
          label: item.title,
          color: resolveSourceParseSubTabBarColors(item),
        }))}
        selectedIndex={clampIndex(selectedIndex, sourceList)}
        onTabPress={onTabPress}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    paddingTop: spacing.$12,
    borderTopLeftRadius: radius.$12,
    borderTopRightRadius: radius.$12,
    backgroundColor: colors.white,
  },
});

/*
 * Lets the user choose between tabs and a grid for the extraction results. The choice is held in
 * `SourceParseSettingsStore`; the sheet and both cards read it from there, so a tap updates the
 * title, the description and the pictures together. Choosing leaves the sheet open, and only the
 * close button here calls `onClose`.
 */
import { observer } from 'mobx-react-lite';
import { Image, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CloseCircle, Radio, Text, useSafeSheetBottom } from '@/components';
import { SourceParseSettingsStore } from '@/screens/source-parse';
import { showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_SETTINGS_SOURCE_LAYOUT_GRID_SELECTED,
  IMG_SETTINGS_SOURCE_LAYOUT_GRID_UNSELECTED,
  IMG_SETTINGS_SOURCE_LAYOUT_TABS_SELECTED,
  IMG_SETTINGS_SOURCE_LAYOUT_TABS_UNSELECTED,
} from '@/theme/pictures';

/**
 * The keys are the values of `sourceLayout` in the store, which is used directly as an index. The
 * settings row takes its title from here too, so a new layout needs an entry here as well as a
 * card below.
 */
export const sourceLayoutOptions = {
  tabs: {
    title: '分页展示',
    description: '分标签页单独展示可提取的视频、封面、文案、音频等信息，切换标签页可下载对应内容',
    selectedImage: IMG_SETTINGS_SOURCE_LAYOUT_TABS_SELECTED,
    unselectedImage: IMG_SETTINGS_SOURCE_LAYOUT_TABS_UNSELECTED,
  },
  grid: {
    title: '宫格展示',
    description:
      '在一页全部展示可提取的视频、封面、文案、音频等信息，无需切换标签页，方便快速下载需要的内容',
    selectedImage: IMG_SETTINGS_SOURCE_LAYOUT_GRID_SELECTED,
    unselectedImage: IMG_SETTINGS_SOURCE_LAYOUT_GRID_UNSELECTED,
  },
};

const LayoutCard = observer(({ layout }: { layout: keyof typeof sourceLayoutOptions }) => {
  const { sourceLayout, setSourceLayout } = SourceParseSettingsStore.shared();
  const { title, selectedImage, unselectedImage } = sourceLayoutOptions[layout];
  const isCurrent = layout === sourceLayout;
  // Shared by the card and its radio button, so both targets do the same. The setting changes at
  // once, without a confirming step.
  function choose() {
    setSourceLayout(layout);
    showToast(`提取模式已改为${title}`, { type: 'success' });
  }
  return (
    <Pressable style={styles.card} onPress={choose}>
      <View style={styles.frame}>
        <Image source={isCurrent ? selectedImage : unselectedImage} style={styles.picture} />
      </View>
      <View style={styles.choice}>
        <Radio checked={isCurrent} size={18} accessibilityLabel={title} onChange={choose} />
        <Text text={title} size="14" weight="500" style={isCurrent ? styles.tint : styles.grey} />
      </View>
    </Pressable>
  );
});

export const SourceLayoutModal = observer(({ onClose }: { onClose(): void }) => {
  // Follows the stored choice, so the heading text changes as soon as the other card is tapped.
  const current = sourceLayoutOptions[SourceParseSettingsStore.shared().sourceLayout];
  // Leaves 114 points of the window free above the sheet: a height of 800 gives a sheet of 686.
  // The hook also adapts it when the window size changes.
  const size = { height: useWindowDimensions().height - 114, paddingBottom: useSafeSheetBottom() };
  return (
    <View style={[styles.sheet, size]}>
      <Text text="提取结果样式" weight="500" style={styles.heading} />
      <CloseCircle onPress={onClose} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text text={current.title} weight="600" style={styles.title} />
        <Text text={current.description} size="14" style={styles.description} />
        <View style={styles.cards}>
          <LayoutCard layout="tabs" />
          <LayoutCard layout="grid" />
        </View>
      </ScrollView>
    </View>
  );
});

/**
 * `frame` fixes the proportions of the pictures: a width of 167.5 gives a height of 338. The
 * `minHeight` of 80 has room for three description lines of 22, so the cards don't move when
 * switching between texts of up to that length.
 */
const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.fill,
  },
  heading: { padding: spacing.$16, textAlign: 'center' },
  content: { alignItems: 'center', gap: spacing.$10, padding: spacing.$16 },
  title: { fontSize: 24, lineHeight: 34 },
  description: {
    width: 266,
    minHeight: 80,
    lineHeight: 22,
    textAlign: 'center',
    color: colors.textDim,
  },
  cards: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$8 },
  card: { flex: 1, gap: spacing.$14 },
  frame: { aspectRatio: 335 / 676 },
  picture: { width: '100%', height: '100%' },
  choice: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$6 },
  tint: { color: colors.tint },
  grey: { color: colors.palette.neutral700 },
});

/*
 * Draws a vertical, scrollable list of column buttons and reports a tap by the position of the
 * column. It holds no state of its own: the parent passes selectedIndex back in, and that decides
 * which button is highlighted.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { AutoImage, shrinkToFit, Text } from '@/components';
import { colors, radius, scale, spacing } from '@/theme';
import type { GonglueColumn } from '../../model/guides';

/**
 * Exported because the page subtracts the menu from its estimated width before the content is
 * measured.
 */
export const MENU_WIDTH = 78 * scale;

interface Props {
  columns: GonglueColumn[];
  selectedIndex: number;
  onSelect: (index: number) => void;
}

export const ColumnMenu = ({ columns, selectedIndex, onSelect }: Props) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    style={styles.menu}
    contentContainerStyle={styles.list}
  >
    {columns.map(({ title, tag_image }, index) => {
      // Compared by position, so two columns with the same title are not both highlighted.
      const isSelected = index === selectedIndex;
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
        <View key={index}>
          <Pressable
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            onPress={() => onSelect(index)}
            style={[styles.button, isSelected && styles.selected]}
          >
            <Text
              {...shrinkToFit}
              text={title}
              size="14"
              weight={isSelected ? '500' : '400'}
              style={styles.title}
            />
          </Pressable>
          {!!tag_image && (
            <View style={styles.tag}>
              <AutoImage source={{ uri: tag_image }} maxHeight={15} />
            </View>
          )}
        </View>
      );
    })}
  </ScrollView>
);

/**
 * The menu neither grows nor shrinks, so the content beside it gets the rest of the row. A tag is
 * positioned absolutely and adds nothing to the height of its button, and it ignores touches so
 * that the button beneath still receives them.
 */
const styles = StyleSheet.create({
  menu: { flexGrow: 0, flexShrink: 0, width: MENU_WIDTH },
  // Leaves room for the first button's tag, which stands above it.
  list: { gap: 15, paddingTop: 10, paddingBottom: spacing.$10 },
  button: {
    height: 31 * scale,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$8,
  },
  selected: { backgroundColor: '#F5F8FF' },
  title: { color: colors.textDim },
  tag: { position: 'absolute', top: -10, right: 1, pointerEvents: 'none' },
});

/*
 * Renders a row of tabs and highlights the one whose id equals `selected`. A press only reports
 * the id, even for the tab that is selected already; the highlight moves when the parent passes a
 * new `selected`.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { controlStyles } from './look';

interface UnderlineTabsProps<Id> {
  /**
   * Titles also serve as React keys, so they must be unique. Ids are compared with `===`, so an
   * object used as an id has to be the same instance as `selected`.
   */
  tabs: readonly { id: Id; title: string }[];
  selected: Id;
  onSelect(id: Id): void;
  style?: StyleProp<ViewStyle>;
}

/** Tabs of equal width, with a short bar under the selected one. */
export function UnderlineTabs<Id>({ tabs, selected, onSelect, style }: UnderlineTabsProps<Id>) {
  return (
    <View style={[$styles.row, style]}>
      {tabs.map(({ id, title }) => (
        <Pressable
          key={title}
          accessibilityRole="tab"
          accessibilityState={{ selected: id === selected }}
          onPress={() => onSelect(id)}
          style={styles.tab}
        >
          <Text
            text={title}
            size="15"
            weight={id === selected ? '600' : '400'}
            style={id === selected ? styles.selectedTitle : controlStyles.dim}
          />
          <View style={[styles.bar, id === selected && styles.selectedBar]} />
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The bar takes up its space under each tab and only gets a colour under the selected one, so the
 * layout does not jump.
 */
const styles = StyleSheet.create({
  tab: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.$4,
    paddingTop: spacing.$12,
    paddingBottom: spacing.$6,
  },
  selectedTitle: { color: colors.tint },
  bar: { width: 20, height: 3, borderRadius: 2 },
  selectedBar: { backgroundColor: colors.tint },
});

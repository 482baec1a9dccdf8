/*
 * Draws a row of tabs with an underline centred below the selected one. Each tab reports its place
 * after layout, the bar stores it by index, and the place of the selected tab gives the position
 * of the underline. The parent owns the selection: it receives the index of a pressed tab and
 * passes selectedIndex back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import type { TabColors } from './subTabColors';
import { TabBarItem, type TabLayout } from './TabBarItem';
import { UNDERLINE_WIDTH, Underline } from './Underline';

export interface ColorfulTab {
  label: string;
  color?: TabColors;
}

export interface ColorfulTabBarProps {
  tabs: (string | ColorfulTab)[];
  selectedIndex: number;
  onTabPress: (index: number) => void;
  defaultActiveColor?: string;
  defaultInactiveColor?: string;
}

/** Controlled tab bar in which each tab has its own colour. */
export function ColorfulTabBar({
  tabs,
  selectedIndex,
  onTabPress,
  defaultActiveColor = colors.link,
  defaultInactiveColor = '#919597',
}: ColorfulTabBarProps) {
  // Tabs can report their layouts one after another before the next render. The setter is
  // therefore given a function that adds to the known places, since a plain object would lose
  // those of the other tabs.
  const [layouts, setLayouts] = useState<Record<number, TabLayout>>({});
  const entries = tabs.map((tab) => (typeof tab === 'string' ? { label: tab } : tab));
  // Undefined if the index lies outside the tabs, and then no underline is drawn.
  const selected: ColorfulTab | undefined = entries[selectedIndex];
  // Undefined until the tab is laid out. Waiting for it lets the underline start in the right
  // place instead of sliding in from 0. A tab at 40 with a width of 60 puts it at 40 + 30 - 8 =
  // 62.
  const place = layouts[selectedIndex];
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {entries.map(({ label, color }: ColorfulTab, index) => (
        <TabBarItem
          // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
          key={index}
          label={label}
          isSelected={index === selectedIndex}
          onPress={() => onTabPress(index)}
          onLayout={(layout) => setLayouts((known) => ({ ...known, [index]: layout }))}
          activeColor={color?.activeColor || defaultActiveColor}
          inactiveColor={color?.inactiveColor || defaultInactiveColor}
        />
      ))}
      {selected && place && (
        <Underline
          left={place.x + place.width / 2 - UNDERLINE_WIDTH / 2}
          color={selected.color?.activeColor || defaultActiveColor}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'center',
    gap: 16,
    paddingBottom: 4,
  },
});

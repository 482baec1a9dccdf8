import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { spacing } from '@/theme';
import { OptionTiles } from './OptionTiles';

export interface IconBarItem {
  label: string;
  icon: ImageSourcePropType;
  selected?: boolean;
  /** Short text at the icon's upper right. */
  badge?: string;
  onPress(): void;
}

/** A row of round, labelled buttons: a tool's tabs or actions. */
export const IconBar = ({
  items,
  disabled,
}: {
  items: readonly IconBarItem[];
  disabled?: boolean;
}) => (
  <OptionTiles
    variant="round"
    size={40}
    options={items}
    disabled={disabled}
    badgeOf={({ badge }) => badge}
    columns={items.length}
    labelOf={({ label }) => label}
    isSelected={({ selected }) => !!selected}
    onSelect={({ onPress }) => onPress()}
    renderPicture={({ icon }, { selected, color }) => (
      <Image source={icon} tintColor={selected ? color : undefined} style={styles.icon} />
    )}
    style={styles.bar}
  />
);

const styles = StyleSheet.create({
  // Offsets the grid's negative margin, which would widen the screen.
  bar: { paddingVertical: spacing.$8, paddingHorizontal: spacing.$4 },
  icon: { width: 24, height: 24 },
});

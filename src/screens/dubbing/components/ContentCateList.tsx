import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { AutoImage, Text } from '@/components';
import { colors, radius, scale, spacing } from '@/theme';

interface Group {
  title?: string;
  /** URL of a picture that replaces the title. */
  icon?: string;
}

interface TabProps {
  group: Group;
  /** Position relative to the selected tab; negative above it. */
  distance: number | undefined;
  onPress(): void;
}

function ContentCateItem({ group, distance, onPress }: TabProps) {
  const selected = distance === 0;
  // Rounded corners of the neighbours connect the selected tab to the list.
  const corner = [distance === -1 && styles.above, distance === 1 && styles.below];
  return (
    <View style={styles.ground}>
      <Pressable
        accessibilityRole="tab"
        accessibilityLabel={group.title}
        accessibilityState={{ selected }}
        style={[styles.tab, !selected && styles.other, corner]}
        onPress={onPress}
      >
        {selected && <View style={styles.bar} />}
        {group.icon ? (
          <AutoImage source={{ uri: group.icon }} maxHeight={13.5} />
        ) : (
          <Text
            text={group.title}
            size="14"
            weight={selected ? '600' : '400'}
            style={{ color: selected ? colors.tint : colors.textSecondary }}
          />
        )}
      </Pressable>
    </View>
  );
}

interface Props {
  groups: readonly Group[];
  /** An index outside of the list selects none. */
  selectedIndex: number;
  onSelect(index: number): void;
}

/** Column of groups to the left of a list. */
export const ContentCateList = ({ groups, selectedIndex, onSelect }: Props) => (
  <ScrollView showsVerticalScrollIndicator={false} style={styles.column}>
    {groups.map((group, index) => (
      <ContentCateItem
        // biome-ignore lint/suspicious/noArrayIndexKey: a tab is chosen by its place.
        key={index}
        group={group}
        distance={groups[selectedIndex] && index - selectedIndex}
        onPress={() => onSelect(index)}
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  column: { flexGrow: 0, flexShrink: 0, width: 90 * scale, backgroundColor: colors.fill },
  ground: { backgroundColor: colors.white },
  tab: {
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.$6,
  },
  other: { backgroundColor: colors.fill },
  above: { borderBottomRightRadius: radius.$8 },
  below: { borderTopRightRadius: radius.$8 },
  bar: {
    position: 'absolute',
    left: 0,
    width: 4,
    height: 13,
    borderRadius: radius.$2,
    backgroundColor: colors.tint,
  },
});

/*
 * Draws a centered row of picture buttons, one per configured example, and keeps no state: a press
 * reports its index through onSelect, and the highlight moves once the parent passes a new
 * selectedIndex.
 */
import { StyleSheet, View } from 'react-native';
import { ImageButton } from '@/components';
import type { ToolEntranceConfig } from '@/tasks';
import { urlWithoutSize } from './useEntrance';

interface Props {
  /**
   * An entry without data still takes up a button, so the indexes keep matching the configured
   * list.
   */
  examples: NonNullable<ToolEntranceConfig['image_compose']>;
  selectedIndex: number;
  gap: number;
  /**
   * Also called for the example that is already selected.
   */
  onSelect(index: number): void;
}

export const ExampleThumbnails = ({ examples, selectedIndex, gap, onSelect }: Props) => (
  <View style={[styles.row, { gap }]}>
    {examples.map((example, index) => (
      <ImageButton
        // biome-ignore lint/suspicious/noArrayIndexKey: an example is its place
        key={index}
        source={{
          uri: urlWithoutSize(
            index === selectedIndex ? example?.image_selected : example?.image_default,
          ),
        }}
        width={65}
        height={66}
        imageStyle={styles.picture}
        accessibilityLabel={`示例 ${index + 1}`}
        onPress={() => onSelect(index)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  picture: { resizeMode: 'contain' },
});

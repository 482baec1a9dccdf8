/*
 * Shows a bottom sheet with one row per language code and marks the selected one with a tint,
 * heavier text and a tick. It keeps no state: the parent supplies the codes and the selection, and
 * learns of a tap through a callback.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { Modal, SelectionSheet, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { languageName } from './languages';

interface Props {
  visible: boolean;
  title: string;
  /**
   * Shown in the given order. Codes must not repeat, since each is also the key of its row.
   */
  codes: string[];
  selected: string;
  /**
   * A tap reports the code and nothing more; the parent has to close the sheet.
   */
  onSelect(code: string): void;
  onClose(): void;
}

export const LangPickerModal = ({ visible, title, codes, selected, onSelect, onClose }: Props) => (
  <Modal isVisible={visible} model="sheet" onBackdropPress={onClose}>
    <SelectionSheet title={title} onClose={onClose}>
      <ScrollView style={styles.list}>
        {codes.map((code) => {
          const isSelected = code === selected;
          return (
            <Pressable
              key={code}
              accessibilityRole="radio"
              accessibilityState={{ checked: isSelected }}
              style={[styles.row, isSelected && styles.selected]}
              onPress={() => onSelect(code)}
            >
              <Text
                text={languageName(code)}
                size="15"
                weight={isSelected ? '600' : '400'}
                style={isSelected && styles.tinted}
              />
              {isSelected && <Text text="✓" size="15" style={styles.tinted} />}
            </Pressable>
          );
        })}
      </ScrollView>
    </SelectionSheet>
  </Modal>
);

const styles = StyleSheet.create({
  list: { maxHeight: 350 },
  row: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$8,
  },
  selected: { backgroundColor: colors.tintFill },
  tinted: { color: colors.tint },
});

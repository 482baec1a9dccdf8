/*
 * Shows options as a grid of tiles in a modal sheet, three to a row, and reports the one that is
 * tapped. The sheet holds no state: the caller owns both the visibility and the selection, and
 * changes them in the two callbacks.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Icon, Modal, SelectionSheet, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { Options } from '@/tools/common/controls/Options';
import type { Choice } from './choices';

interface ChoiceSheetProps<T> {
  visible: boolean;
  title: string;
  options: readonly T[];
  /**
   * Compared by identity, so it must be one of the objects in `options`; an equal copy would leave
   * no tile marked.
   */
  selected: T;
  /** Prevents closing by the backdrop and the back key. */
  isInsistent?: boolean;
  /**
   * Called also when the tile that is already selected is tapped, if `Options` reports that tap.
   */
  onSelect(option: T): void;
  onClose(): void;
}

function renderTile({ icon, label, description }: Choice, selected: boolean) {
  return (
    <View style={[controlStyles.centered, styles.tile, selected && styles.selectedTile]}>
      {icon && <Image source={icon} resizeMode="contain" style={styles.picture} />}
      <Text text={label} size="14" weight="500" style={selected && styles.selectedText} />
      <Text
        text={description}
        size="11"
        numberOfLines={1}
        style={selected ? styles.selectedText : controlStyles.dim}
      />
      {selected && (
        <View style={styles.check}>
          <Icon icon="check_1" size={14} color={colors.tint} />
        </View>
      )}
    </View>
  );
}

/** Grid of options. Choosing one closes the sheet. */
export function ChoiceSheet<T extends Choice>(props: ChoiceSheetProps<T>) {
  const { visible, title, options, selected, isInsistent, onSelect, onClose } = props;
  // The choice is reported before closing, so the caller has the new value when it hides the
  // sheet.
  const choose = (option: T) => {
    onSelect(option);
    onClose();
  };
  // An insistent sheet ignores the backdrop, but `SelectionSheet` still gets `onClose`, so it can
  // be left without choosing.
  return (
    <Modal isVisible={visible} model="sheet" onBackdropPress={isInsistent ? undefined : onClose}>
      <SelectionSheet title={title} onClose={onClose}>
        <ScrollView showsVerticalScrollIndicator={false} style={styles.grid}>
          <Options
            options={options}
            columns={3}
            labelOf={({ label }) => label}
            isSelected={(option) => option === selected}
            onSelect={choose}
            renderOption={renderTile}
          />
        </ScrollView>
      </SelectionSheet>
    </Modal>
  );
}

/**
 * Tiles have a transparent border even when unselected, so selecting one changes only colours and
 * does not shift its content.
 */
const styles = StyleSheet.create({
  grid: { maxHeight: 460 },
  tile: {
    gap: spacing.$2,
    paddingVertical: spacing.$10,
    borderWidth: 1,
    borderRadius: radius.$10,
    borderColor: colors.transparent,
    backgroundColor: colors.fill,
  },
  selectedTile: { borderColor: colors.tint, backgroundColor: colors.tintFill },
  selectedText: { color: colors.tint },
  picture: { width: 36, height: 36 },
  check: { position: 'absolute', top: spacing.$6, right: spacing.$6 },
});

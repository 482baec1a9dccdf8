/*
 * Lists the folders in a sheet and reports the id of the tapped one. It keeps no state and moves
 * nothing itself: the parent supplies the list, carries out the move and controls the visibility.
 */
import { Image, Pressable, ScrollView, StyleSheet } from 'react-native';
import { Modal, SelectionSheet, Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { IMG_PROMPT_FOLDER_ICON } from '@/theme/pictures';
import type { PromptFolder, PromptId } from '../store/words';

interface Props {
  isVisible: boolean;
  /**
   * Shown in the given order and unfiltered, so a folder that already holds the word can be
   * offered too. Each folder_id is also the React key and must be unique. A folder without
   * word_count shows 0.
   */
  folderList: PromptFolder[];
  /** Doesn't close the sheet. The parent does, after the word has been moved. */
  onMove(folderId: PromptId): void;
  /**
   * Called for the backdrop and handed to SelectionSheet, but not called when a folder is tapped.
   */
  onClose(): void;
}

export const MoveToFolderModal = ({ isVisible, folderList, onMove, onClose }: Props) => (
  <Modal model="sheet" isVisible={isVisible} onBackdropPress={onClose}>
    <SelectionSheet title="移动到..." onClose={onClose}>
      <ScrollView style={styles.list}>
        {folderList.map(({ folder_id, title, word_count = 0 }) => (
          <Pressable
            key={folder_id}
            accessibilityRole="button"
            style={styles.row}
            onPress={() => onMove(folder_id)}
          >
            <Image source={IMG_PROMPT_FOLDER_ICON} style={styles.icon} />
            <Text text={title} numberOfLines={1} style={$styles.flex1} />
            <Text text={word_count} size="14" style={styles.dim} />
            <Text text="›" size="18" style={styles.dim} />
          </Pressable>
        ))}
      </ScrollView>
    </SelectionSheet>
  </Modal>
);

/**
 * With rows 50 high, the limit of 300 shows six folders at once; a seventh has to be scrolled to.
 */
const styles = StyleSheet.create({
  list: { maxHeight: 300 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    height: 50,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  icon: { width: 24, height: 24 },
  dim: { color: colors.textDim },
});

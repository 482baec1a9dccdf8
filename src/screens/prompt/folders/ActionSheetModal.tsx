/*
 * Shows a sheet of actions with a separate cancel row, and leaves its visibility to the parent.
 * Choosing an action stores it and calls onClose; the modal's hide event then runs it. Cancel and
 * the backdrop call onClose without storing anything.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Modal, Text, useAfterHiding } from '@/components';
import { colors, radius, spacing } from '@/theme';

export interface ActionSheetAction {
  /**
   * Used as the React key, so it has to be unique within one sheet.
   */
  key: string;
  text: string;
  textColor?: string;
  action(): void;
}

interface Props {
  isVisible: boolean;
  actions: ActionSheetAction[];
  /**
   * Has to make isVisible false, since a chosen action waits for the modal to hide.
   */
  onClose(): void;
}

const Row = ({ text, textColor, action }: Omit<ActionSheetAction, 'key'>) => (
  <Pressable accessibilityRole="button" style={styles.row} onPress={action}>
    <Text text={text} style={{ color: textColor ?? colors.text }} />
  </Pressable>
);

/** Runs the chosen action after the sheet is hidden. */
export function ActionSheetModal({ isVisible, actions, onClose }: Props) {
  const after = useAfterHiding();
  const choose = (action: () => void) => () => {
    // Stored before closing, so it's there when the hide event comes. Running it right away would
    // break actions that open another sheet: showMoveToFolder would set 'folders', and closeSheet
    // would then reset it to null.
    after.remember(action);
    onClose();
  };
  return (
    <Modal model="sheet" isVisible={isVisible} onBackdropPress={onClose} onModalHide={after.run}>
      <View style={styles.sheet}>
        <View style={styles.group}>
          {actions.map(({ key, action, ...row }) => (
            <Row key={key} {...row} action={choose(action)} />
          ))}
        </View>
        <View style={styles.group}>
          <Row text="取消" action={onClose} />
        </View>
      </View>
    </Modal>
  );
}

/**
 * The gap of 1 lets the group's background show between the white rows as a dividing line.
 */
const styles = StyleSheet.create({
  sheet: { gap: spacing.$10, marginHorizontal: spacing.$10, marginBottom: 34 },
  group: { gap: 1, overflow: 'hidden', borderRadius: radius.$12, backgroundColor: colors.border },
  row: {
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
});

/*
 * Holds the building blocks that the setting selectors share: a label that is tinted when current,
 * a line that joins it with a radio, and a modal sheet around a selector. The sheet keeps no state
 * of its own, so its owner has to change `isVisible` when `setVisible` is called.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal, Radio, Text } from '@/components';
import { colors } from '@/theme';

export const ChoiceLabel = ({ label, isCurrent }: { label: string; isCurrent: boolean }) => (
  <Text text={label} size="14" weight="500" style={isCurrent && styles.current} />
);

export const RadioLine = (props: { label: string; isCurrent: boolean; onChoose: () => void }) => (
  <View style={styles.line}>
    <ChoiceLabel label={props.label} isCurrent={props.isCurrent} />
    <Radio checked={props.isCurrent} accessibilityLabel={props.label} onChange={props.onChoose} />
  </View>
);

interface SheetProps {
  isVisible: boolean;
  setVisible: (isVisible: boolean) => void;
  Selector: ComponentType<{ onClose: () => void }>;
}

export function SelectorSheet({ isVisible, setVisible, Selector }: SheetProps) {
  // Used for the backdrop and handed to the selector, so both ways of closing end in
  // `setVisible(false)`.
  const close = () => setVisible(false);
  return (
    <Modal isVisible={isVisible} model="sheet" onBackdropPress={close}>
      <Selector onClose={close} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  current: { color: colors.tint },
});

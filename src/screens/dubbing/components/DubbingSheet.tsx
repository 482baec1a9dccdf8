import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { CloseCircle, Modal, Text, useSafeSheetBottom } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface Props {
  isVisible: boolean;
  title?: string;
  /** Called by the backdrop, the back key and the close icon. */
  onClose(): void;
  onModalHide?(): void;
  blursBackdrop?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Bottom sheet with white cards on grey. Its children are only mounted while it is open. */
export function DubbingSheet({ title, onClose, style, children, ...modal }: Props) {
  const maxHeight = Math.min(669, useWindowDimensions().height - 120);
  const paddingBottom = useSafeSheetBottom();
  return (
    <Modal model="sheet" onBackdropPress={onClose} {...modal}>
      <View style={[styles.sheet, { maxHeight, paddingBottom }, style]}>
        {!!title && <Text text={title} size="16" weight="600" style={styles.title} />}
        {children}
        <CloseCircle onPress={onClose} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flexShrink: 1,
    gap: spacing.$12,
    padding: spacing.$16,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.background,
  },
  title: { textAlign: 'center' },
});

/*
 * Gives the result dialogs a common frame: gradient card, close button, banner, title and the
 * caller's content.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { CloseCircle, Modal, Text } from '@/components';
import { Gradient } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';

/**
 * The caller owns the visibility; the dialog only asks for a change through onClose.
 */
interface Props {
  isVisible: boolean;
  banner: ImageSourcePropType;
  title: string;
  children: ReactNode;
  /**
   * Also called when the modal reports an error, so the caller's state doesn't stay visible.
   */
  onClose: () => void;
  /**
   * Reaches the modal with the remaining props; callers use it for work that must wait for the
   * hide.
   */
  onModalHide?: () => void;
}

/**
 * Colours and locations pair up by index, so both lists must keep the same length.
 */
const BACKGROUND = {
  colors: ['#D9E5FC', '#FEFEFF', colors.palette.neutral100],
  locations: [0, 0.41, 1],
};

/** Layout of a dialog that shows a result. Only its own buttons close it. */
export const ResultDialog = ({ banner, title, children, onClose, ...modal }: Props) => (
  <Modal {...modal} onError={onClose}>
    <Gradient {...BACKGROUND} style={styles.card}>
      <CloseCircle style={styles.close} onPress={onClose} />
      <Image source={banner} resizeMode="contain" style={styles.banner} />
      <Text text={title} size="20" weight="500" style={styles.title} />
      <View style={styles.content}>{children}</View>
    </Gradient>
  </Modal>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: spacing.$10,
    paddingTop: spacing.$16,
    paddingHorizontal: spacing.$20,
    paddingBottom: spacing.$24,
    borderRadius: radius.$16,
    overflow: 'hidden',
  },
  close: { top: spacing.$12, right: spacing.$12 },
  banner: { width: 277, height: 114 },
  title: { textAlign: 'center' },
  content: { alignSelf: 'stretch', alignItems: 'center', gap: spacing.$16, paddingTop: spacing.$6 },
});

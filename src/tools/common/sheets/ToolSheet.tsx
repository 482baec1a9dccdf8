import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Modal, Text, useSafeSheetBottom } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_CANVAS_SHEET_CLOSE, IMG_VIDEO_CANVAS_SHEET_CONFIRM } from '@/theme/pictures';
import { controlStyles } from '../controls/look';
import { ResetButton } from '../controls/ResetButton';

export interface ToolSheetProps {
  visible: boolean;
  title: string;
  /** The close button, the backdrop and the back key. */
  onClose(): void;
  /** Closes, when left out: most sheets apply every change at once. */
  onConfirm?(): void;
  /** With it a row "重置" ends the sheet. */
  onReset?(): void;
  /** Without one, the screen above the sheet stays clear and usable. */
  hasBackdrop?: boolean;
  /** The sheet has gone: the moment to open what follows it. */
  onHide?(): void;
  children: ReactNode;
}

interface HeaderButtonProps {
  label: string;
  picture: ImageSourcePropType;
  onPress(): void;
}

const HeaderButton = ({ label, picture, onPress }: HeaderButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={10}
    onPress={() => onPress()}
  >
    <Image source={picture} style={styles.headerPicture} />
  </TouchableOpacity>
);

/** A bottom sheet between a close and a confirm button. It keeps no value. */
export function ToolSheet(props: ToolSheetProps) {
  const { visible, title, onClose, onConfirm = onClose, onReset, hasBackdrop, onHide } = props;
  const paddingBottom = useSafeSheetBottom();
  return (
    <Modal
      isVisible={visible}
      model="sheet"
      hasBackdrop={hasBackdrop}
      // Faint and sharp: what the sheet changes stays in sight, and its sliders drop no frames.
      backdropOpacity={0.2}
      blursBackdrop={false}
      onBackdropPress={onClose}
      onModalHide={onHide}
    >
      <View style={[styles.sheet, { paddingBottom }]}>
        <View style={[controlStyles.row, styles.header]}>
          <HeaderButton label="关闭" picture={IMG_VIDEO_CANVAS_SHEET_CLOSE} onPress={onClose} />
          <Text text={title} size="16" weight="600" />
          <HeaderButton label="确定" picture={IMG_VIDEO_CANVAS_SHEET_CONFIRM} onPress={onConfirm} />
        </View>
        <View style={styles.content}>{props.children}</View>
        {onReset && (
          <View style={styles.reset}>
            <ResetButton onPress={onReset} />
          </View>
        )}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0px -2px 12px 0px ${colors.palette.overlay10}`,
  },
  header: {
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$16,
    paddingVertical: spacing.$10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  headerPicture: { width: 28, height: 28 },
  content: {
    minHeight: 80,
    gap: spacing.$12,
    paddingHorizontal: spacing.$16,
    paddingVertical: spacing.$12,
  },
  reset: { alignItems: 'center', paddingVertical: spacing.$8 },
});

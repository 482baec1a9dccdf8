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
  /** Called by the close button, the backdrop and the back key. */
  onClose(): void;
  /**
   * Called by the confirm button. By default it only closes the sheet, as most sheets apply changes
   * at once.
   */
  onConfirm?(): void;
  /** Adds a reset button at the bottom. */
  onReset?(): void;
  /** Without a backdrop, the screen above the sheet stays visible and usable. */
  hasBackdrop?: boolean;
  /** Called when the sheet has closed, for example to open the next one. */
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

/** A bottom sheet with a close and a confirm button. It holds no state. */
export function ToolSheet(props: ToolSheetProps) {
  const { visible, title, onClose, onConfirm = onClose, onReset, hasBackdrop, onHide } = props;
  const paddingBottom = useSafeSheetBottom();
  return (
    <Modal
      isVisible={visible}
      model="sheet"
      hasBackdrop={hasBackdrop}
      // A faint backdrop without blur keeps the preview visible, and the sliders smooth.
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

/*
 * Lays out a bottom sheet that grows with the window: background, slogan, white panel for the
 * children and a close button on top. A tap on the backdrop and the close button both call
 * onClose; the sheet hides only when the caller changes isVisible.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CloseCircle, Modal, useSafeSheetBottom } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_SOURCE_PARSE_PREVIEW_BG, IMG_SOURCE_PARSE_PREVIEW_SLOGAN } from '@/theme/pictures';

interface Props {
  isVisible: boolean;
  /** For a window 375 points wide; scales up with wider ones. */
  height: number;
  children: ReactNode;
  onClose(): void;
  onModalHide?(): void;
}

/** Frame of the preview sheets: the slogan above a white panel. */
export function PreviewSheet({ height, children, onClose, ...modal }: Props) {
  const window = useWindowDimensions();
  const paddingBottom = useSafeSheetBottom();
  // Never below 1, so narrow windows keep the base sizes: a width of 320 gives 1, and 750 gives 2.
  const k = Math.max(1, window.width / 375);
  const corners = { borderTopLeftRadius: 16 * k, borderTopRightRadius: 16 * k };
  // At least 140 points of the window stay free above the sheet. A height of 496 in a window of
  // 750 by 1000 would be 992, and is cut to 860.
  return (
    <Modal {...modal} model="sheet" onBackdropPress={onClose}>
      <View style={[styles.sheet, corners, { height: Math.min(height * k, window.height - 140) }]}>
        <Image source={IMG_SOURCE_PARSE_PREVIEW_BG} style={styles.ground} />
        <Image source={IMG_SOURCE_PARSE_PREVIEW_SLOGAN} style={{ width: '100%', height: 79 * k }} />
        <View style={[styles.panel, { paddingTop: 12 * k, paddingBottom }]}>{children}</View>
        <CloseCircle scale={k} style={{ top: 10 * k, right: 10 * k }} onPress={onClose} />
      </View>
    </Modal>
  );
}

/**
 * The hidden overflow clips the background image to the scaled corners. The panel takes the height
 * that the slogan leaves.
 */
const styles = StyleSheet.create({
  sheet: { overflow: 'hidden', backgroundColor: colors.white },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  panel: {
    flex: 1,
    gap: spacing.$4,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
});

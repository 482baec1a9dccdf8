/*
 * Provides a sheet for longer help texts and a coloured box for short ones, which can be placed
 * among the sheet's children. The sheet is controlled by its owner: the backdrop and the close
 * button both just call `onClose`, and it stays until `visible` turns false.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { Modal } from './overlays/modal/Modal';
import { PressableIcon } from './PressableIcon';
import { useSafeSheetBottom } from './safeArea';
import { Text } from './Text';

export interface HelpSheetProps {
  visible: boolean;
  onClose: () => void;
  title: string;
  children: ReactNode;
}

/** A bottom sheet to read: the title stays, the text below it scrolls. */
export function HelpSheet({ visible, onClose, title, children }: HelpSheetProps) {
  // Pads the scrolled content rather than the sheet, so that text runs to the bottom edge while
  // its last line can still be scrolled clear of it.
  const paddingBottom = useSafeSheetBottom();
  return (
    <Modal isVisible={visible} model="sheet" onBackdropPress={onClose}>
      <View style={styles.sheet}>
        <View style={styles.header}>
          <Text text={title} size="16" weight="600" />
          <PressableIcon
            icon="close_1"
            size={14}
            accessibilityLabel="关闭"
            containerStyle={styles.close}
            onPress={onClose}
          />
        </View>
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.body, { paddingBottom }]}
        >
          {children}
        </ScrollView>
      </View>
    </Modal>
  );
}

export interface HelpBoxProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  backgroundColor: string;
  /**
   * Each line is also its React key, so the lines of one box must differ from each other.
   */
  lines: string[];
}

/** A few short lines on a ground of their own. */
export const HelpBox = ({ title, titleStyle, backgroundColor, lines }: HelpBoxProps) => (
  <View style={[styles.box, { backgroundColor }]}>
    <Text text={title} size="14" weight="600" style={titleStyle} />
    {lines.map((line) => (
      <Text key={line} text={line} size="13" style={styles.line} />
    ))}
  </View>
);

/**
 * The sheet is 520 high whatever its content; the header takes 52 and leaves 468 to the scrolling
 * text. `overflow` clips the content to the rounded top corners. `close` is positioned absolutely
 * so that the title is centred in the whole header; having no `top`, it is centred vertically by
 * the header's `justifyContent`.
 */
const styles = StyleSheet.create({
  sheet: {
    height: 520,
    overflow: 'hidden',
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  header: { height: 52, alignItems: 'center', justifyContent: 'center' },
  close: {
    position: 'absolute',
    right: spacing.$16,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: colors.background,
  },
  body: { gap: spacing.$16, paddingHorizontal: spacing.$16 },
  box: { gap: spacing.$4, padding: spacing.$12, borderRadius: radius.$10 },
  line: { lineHeight: 20, color: '#4E5969' },
});

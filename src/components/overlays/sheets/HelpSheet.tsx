/*
 * Draws a bottom sheet whose header stays in place while the content below it scrolls, and a
 * coloured box for short lines. `HelpSheet` keeps no state: `visible` decides whether it shows,
 * and both the close button and a tap on the backdrop only call `onClose`, so it stays open until
 * the parent changes that flag. `HelpBox` works without the sheet and shares only the style table
 * with it.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { PressableIcon } from '../../buttons/PressableIcon';
import { useSafeSheetBottom } from '../../layout/safeArea';
import { Text } from '../../Text';
import { Modal } from '../modal/Modal';

export interface HelpSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Needed with a banner too, because the image then carries it as its accessibility label.
   */
  title: string;
  /** Image at the top, instead of the title. */
  banner?: ImageSourcePropType;
  /**
   * Height of the whole sheet, header included. The default of 520 leaves 468 for scrolling under
   * the title (52) or 444 under a banner (76).
   */
  height?: number;
  /** For content on white cards, which need a darker background. */
  backgroundColor?: string;
  children: ReactNode;
}

/** A bottom sheet with a fixed title and scrolling text. */
export function HelpSheet({
  visible,
  onClose,
  title,
  banner,
  height = 520,
  backgroundColor = colors.white,
  children,
}: HelpSheetProps) {
  // Goes on the scrolled content instead of the sheet, so text can run to the lower edge while
  // scrolling and the last line still ends above it.
  const paddingBottom = useSafeSheetBottom();
  return (
    <Modal isVisible={visible} model="sheet" onBackdropPress={onClose}>
      <View style={[styles.sheet, { height, backgroundColor }]}>
        <View style={[styles.header, !!banner && styles.tall]}>
          {banner ? (
            <Image source={banner} accessibilityLabel={title} style={styles.banner} />
          ) : (
            <Text text={title} size="16" weight="600" numberOfLines={1} style={styles.title} />
          )}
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
   * Each line is also its React key, so the lines of one box must differ.
   */
  lines: string[];
}

/** A few short lines in a coloured box. */
export const HelpBox = ({ title, titleStyle, backgroundColor, lines }: HelpBoxProps) => (
  <View style={[styles.box, { backgroundColor }]}>
    <Text text={title} size="14" weight="600" style={titleStyle} />
    {lines.map((line) => (
      <Text key={line} text={line} size="13" style={styles.line} />
    ))}
  </View>
);

/**
 * The title's margin of 52 on both sides keeps it centred, and `overflow` cuts the banner to the
 * rounded corners. The close button has no `top`: the header's `justifyContent` centres it
 * vertically.
 */
const styles = StyleSheet.create({
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
  },
  header: { height: 52, alignItems: 'center', justifyContent: 'center' },
  title: { alignSelf: 'stretch', marginHorizontal: 52, textAlign: 'center' },
  tall: { height: 76 },
  banner: { width: '100%', height: '100%' },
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
  line: { lineHeight: 20, color: colors.textSecondary },
});

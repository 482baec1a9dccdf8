/*
 * Provides the common frame of the toolbar panels, with a title row, a hint, a scrolling middle
 * and a fixed footer, along with the labelled rows and box styles used inside it. Panels pass
 * their content as children and their buttons as accessory or footer. Taps in the scrolling part
 * reach the controls even while a keyboard is open.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface Props {
  title: string;
  hint: string;
  /** Shown to the right of the title. */
  accessory?: ReactNode;
  /** Stays at the bottom while the rest scrolls. */
  footer?: ReactNode;
  children?: ReactNode;
}

/** Frame of the panels that replace the keyboard. */
export const Panel = ({ title, hint, accessory, footer, children }: Props) => (
  <View style={styles.panel}>
    <View style={styles.titleRow}>
      <Text text={title} size="14" weight="500" />
      {accessory}
    </View>
    <Text text={hint} size="12" style={styles.hint} />
    <ScrollView
      keyboardShouldPersistTaps="always"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.body}
    >
      {children}
    </ScrollView>
    {footer}
  </View>
);

/**
 * The label has a fixed width, so that the boxes of rows placed below one another start at the
 * same position.
 */
export const LabelledRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text text={label} size="14" weight="500" style={styles.label} />
    {children}
  </View>
);

/**
 * Panels use this for the text they got from the selection. Without a width, the box takes
 * `panelStyles.wide` and grows; a width such as 155 fixes it instead.
 */
interface OriginalTextProps {
  label?: string;
  text: string;
  /** By default it fills the rest of the row. */
  width?: number;
  numberOfLines?: number;
}

/** The selected words. */
export const OriginalText = ({
  label = '原始文本',
  text,
  width,
  numberOfLines = 1,
}: OriginalTextProps) => (
  <LabelledRow label={label}>
    <View style={[panelStyles.box, width ? { width } : panelStyles.wide]}>
      <Text text={text} size="14" numberOfLines={numberOfLines} style={panelStyles.boxText} />
    </View>
  </LabelledRow>
);

/**
 * Exported because the panels combine these styles with their own. A change here shows up in
 * several panels, so sizes for a single one belong in its own stylesheet, as with the 52 high
 * reading box.
 */
export const panelStyles = StyleSheet.create({
  box: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  boxText: { flex: 1, color: colors.textSecondary },
  wide: { flex: 1 },
  smallButton: { height: 26, paddingHorizontal: spacing.$8, borderRadius: radius.$8 },
});

/**
 * The title row is as high as `smallButton`, 26, so a panel with such a button keeps its hint at
 * the same height as one without. In `body`, flexGrow lets short content be centred in the free
 * space, while longer content still scrolls.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, paddingHorizontal: spacing.$16, paddingVertical: spacing.$8 },
  titleRow: {
    height: 26,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  hint: { color: colors.textDim },
  body: { flexGrow: 1, justifyContent: 'center', gap: spacing.$8, paddingVertical: spacing.$4 },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { width: 68 },
});

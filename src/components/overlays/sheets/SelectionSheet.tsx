/*
 * Lays out the white body of a sheet: a centred title with an optional note, a close button, and
 * the options passed as children. It contains no modal and keeps no state, so closing is entirely
 * up to the code behind `onClose`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { PressableIcon } from '../../buttons/PressableIcon';
import { useSafeSheetBottom } from '../../layout/safeArea';
import { Text } from '../../Text';

interface Props {
  title: string;
  note?: string;
  children: ReactNode;
  onClose: () => void;
}

/** Title and layout of a sheet in which the user selects an option. */
export function SelectionSheet({ title, note, children, onClose }: Props) {
  // The hook may be called inside the JSX because this return is always reached; an early return
  // above it would break the order of hooks. Its value overrides the bottom part of the general
  // `padding`.
  return (
    <View style={[styles.sheet, { paddingBottom: useSafeSheetBottom(spacing.$20) }]}>
      <View style={styles.header}>
        <Text text={title} size="16" weight="600" numberOfLines={1} style={styles.title} />
        {note && <Text text={note} size="12" style={styles.note} />}
      </View>
      <PressableIcon
        icon="close_1"
        size={12}
        accessibilityLabel="关闭"
        containerStyle={styles.close}
        onPress={onClose}
      />
      {children}
    </View>
  );
}

/**
 * The close button is absolute, so it takes up no `gap`, and its `zIndex` keeps it above the
 * children, which are drawn later.
 */
const styles = StyleSheet.create({
  sheet: {
    gap: spacing.$10,
    padding: spacing.$16,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  header: { alignItems: 'center', gap: spacing.$6, paddingBottom: spacing.$6 },
  title: { maxWidth: '100%', paddingHorizontal: spacing.$24 },
  note: { textAlign: 'center', color: colors.textDim },
  close: { position: 'absolute', zIndex: 1, top: spacing.$20, right: spacing.$16 },
});

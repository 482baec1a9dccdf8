/*
 * Provides the shared layout of the text-parse pages: a scrolling column, a placeholder for an
 * empty card and the row of action buttons. The parts hold no state, and presses go straight to
 * the caller's functions. OperateButtons builds its row from the two button components, which
 * differ in look and share their props.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';

/** Column of cards and buttons below the tabs. */
export const Panel = ({ children }: { children: ReactNode }) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={styles.panel}
  >
    {children}
  </ScrollView>
);

/** Shown in a card while nothing is selected. */
export const Invitation = ({ icon, text }: { icon: IconKey; text: string }) => (
  <View style={styles.invitation}>
    <Icon icon={icon} size={90} />
    <Text text={text} size="12" style={styles.hint} />
  </View>
);

interface OperateButtonsProps {
  text: string;
  onPress(): void;
  /** Adds a "重新选择" button before the main button. */
  onChooseAgain?(): void;
}

/**
 * Without onChooseAgain the main button is alone and takes the whole row, so a caller moves
 * between the two layouts by passing or omitting the function.
 */
export const OperateButtons = ({ text, onPress, onChooseAgain }: OperateButtonsProps) => (
  <View style={styles.buttons}>
    {onChooseAgain && <SideButton text="重新选择" onPress={onChooseAgain} />}
    <MainButton text={text} onPress={onPress} />
  </View>
);

interface RowButtonProps {
  text: string;
  disabled?: boolean;
  onPress(): void;
}

/**
 * The arrow function keeps the press event from reaching the handler, which is declared without
 * parameters. A function with an optional parameter would otherwise receive the event as its
 * value.
 */
export const SideButton = ({ onPress, ...props }: RowButtonProps) => (
  <Button
    {...props}
    textProps={{ size: '14', weight: '500', numberOfLines: 1 }}
    radius={radius.$12}
    style={styles.side}
    onPress={() => onPress()}
  />
);

export const MainButton = ({ onPress, ...props }: RowButtonProps) => (
  <Button
    {...props}
    type="primary-linear-gradient"
    textProps={{ size: '16', weight: '600' }}
    radius={radius.$12}
    style={styles.main}
    onPress={() => onPress()}
  />
);

/**
 * The flex numbers are shares of the width left after the gap: of 347 points, the side button gets
 * 106 and the main one 241. The invitation grows to fill its card, which lets it centre its
 * content.
 */
const styles = StyleSheet.create({
  panel: { gap: spacing.$10, paddingHorizontal: spacing.page, paddingBottom: spacing.$24 },

  invitation: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$6,
    padding: spacing.$12,
  },
  hint: { textAlign: 'center', lineHeight: 19, color: colors.textDim },
  buttons: { flexDirection: 'row', gap: spacing.$8, paddingVertical: spacing.$6 },
  side: { flex: 106, height: 43, borderWidth: 1, borderColor: colors.border },
  main: { flex: 241, height: 43 },
});

/*
 * Provides the small building blocks of the writing pages: text fields, buttons, rows and a
 * waiting sign. Most only add a fixed look to a basic component and pass the other props through.
 * The buttons above a text field also act on a work object, from which they step back to an
 * earlier text or begin anew.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { Button, type ButtonProps, confirmRemoval, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { ToolWork } from '../tool-work/ToolWork';

/**
 * Renders nothing for a missing or empty text, so no gap is left in the parent's layout.
 */
export const Description = ({ text }: { text?: string }) =>
  text ? <Text text={text} size="13" style={styles.description} /> : null;

/** `style` sets the minimum and maximum height. */
export const TextArea = ({ style = styles.usualHeight, ...props }: TextInputProps) => (
  <TextInput
    multiline
    textAlignVertical="top"
    placeholderTextColor={colors.textHint}
    {...props}
    style={[styles.textArea, style]}
  />
);

/**
 * The props come last, so a caller can override each default. A `style` given here replaces the
 * small look entirely, unlike in MainButton, which merges it.
 */
const SmallButton = (props: ButtonProps) => (
  <Button type="info" textProps={{ size: '12' }} style={styles.small} {...props} />
);

/**
 * Names only the members used here, so the buttons do not depend on the rest of the work object or
 * on its type parameter.
 */
interface WorkProps {
  work: Pick<ToolWork<object>, 'works' | 'showEarlier' | 'result' | 'begin'>;
}

/**
 * Needs at least two works, as there is nothing to go back to with one. Being an observer, it
 * appears by itself when the second is added.
 */
export const EarlierButton = observer(({ work }: WorkProps) =>
  work.works.length > 1 ? <SmallButton text="上一篇" onPress={work.showEarlier} /> : null,
);

/**
 * Not an observer itself: the parent must pass a fresh `isEmpty` for the button to switch between
 * pasting and clearing. Only clearing asks for confirmation, since it discards input.
 */
export function TextButtons(props: WorkProps & { isEmpty: boolean; onPaste(): void }) {
  const { work, isEmpty, onPaste } = props;
  // Reads the result when the user confirms, not when the button is drawn, so a result that
  // arrives in between is the one passed on.
  const clear = () => work.begin(work.result);
  return (
    <View style={[styles.row, styles.textButtons]}>
      <EarlierButton work={work} />
      <SmallButton
        type={isEmpty ? 'secondary' : 'info'}
        text={isEmpty ? '粘贴' : '清除'}
        iconProps={{ icon: isEmpty ? 'copy_7' : 'delete_gray', size: 14 }}
        onPress={
          isEmpty ? onPaste : () => confirmRemoval('确认清除已输入的内容吗？', '清除', clear)
        }
      />
    </View>
  );
}

export const MainButton = ({ style, ...props }: ButtonProps) => (
  <Button
    type="primary-linear-gradient"
    textProps={{ weight: '600' }}
    {...props}
    style={[styles.main, props.disabled && styles.disabled, style]}
  />
);

/** Button in a row. `share` is its flex value. */
export const RowButton = ({ share = 1, ...props }: ButtonProps & { share?: number }) => (
  <Button
    type="info"
    enableHaptics
    textProps={{ size: '15', weight: '500' }}
    {...props}
    style={[styles.inRow, { flex: share }]}
  />
);

/**
 * Buttons in the row divide the width left after the gaps by their `share`: 1 and 2 give one third
 * and two thirds.
 */
export const ButtonRow = (props: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.row, props.style]}>{props.children}</View>
);

export const Generating = () => (
  <View style={styles.generating}>
    <ActivityIndicator size="small" color={colors.tint} />
    <Text text="正在生成..." size="14" style={styles.description} />
  </View>
);

/**
 * The usual height is kept apart from the text area's style, so that a caller's limits replace
 * both the minimum and the maximum and do not mix with them.
 */
const styles = StyleSheet.create({
  description: { color: colors.textSecondary },
  textArea: {
    padding: 0,
    fontSize: 15,
    lineHeight: 22,
    color: colors.text,
  },
  usualHeight: { minHeight: 120, maxHeight: 200 },
  textButtons: { alignSelf: 'flex-end' },
  small: { alignSelf: 'flex-end', height: 28, paddingHorizontal: spacing.$10, borderRadius: 14 },
  main: { height: 44, borderRadius: 22 },
  disabled: { opacity: 0.5 },
  row: { flexDirection: 'row', gap: spacing.$8 },
  inRow: { height: 43, borderRadius: radius.$10 },
  generating: {
    minHeight: 100,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$8,
  },
});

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

interface PasteOrClearProps {
  isEmpty: boolean;
  onPaste(): void;
  onClear(): void;
}

export const PasteOrClear = ({ isEmpty, onPaste, onClear }: PasteOrClearProps) => (
  <Button
    type={isEmpty ? 'secondary' : 'info'}
    text={isEmpty ? '粘贴' : '清除'}
    textProps={{ size: '12' }}
    iconProps={{ icon: isEmpty ? 'copy_7' : 'delete_gray', size: 14 }}
    onPress={isEmpty ? onPaste : () => confirmRemoval('确认清除已输入的内容吗？', '清除', onClear)}
    style={styles.small}
  />
);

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

export const ButtonRow = (props: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.row, props.style]}>{props.children}</View>
);

export const Generating = () => (
  <View style={styles.generating}>
    <ActivityIndicator size="small" color={colors.tint} />
    <Text text="正在生成..." size="14" style={styles.description} />
  </View>
);

const styles = StyleSheet.create({
  description: { color: colors.textSecondary },
  textArea: {
    padding: 0,
    fontSize: 15,
    lineHeight: 22,
    color: colors.text,
  },
  usualHeight: { minHeight: 120, maxHeight: 200 },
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

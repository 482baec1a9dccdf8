/*
 * Draws a multiline input with a footer for length, reading time and one button. The card keeps no
 * text of its own: typing, pasting and clearing all go through onChangeText, and the parent has to
 * pass the new text back in. The button's label and its action depend on the same check, whether
 * the text is empty.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, confirmRemoval, Text } from '@/components';
import { paste } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import { formatPromptReadingTime } from '../store/words';

/**
 * One string with line breaks, because it serves both as the placeholder here and as the text that
 * PromptScreen launches when nothing has been typed.
 */
export const USAGE_GUIDE = [
  '如何使用提词器？',
  '如何使用悬浮窗？',
  '1. 点击“+”新建台词。',
  '2. 选择台词的“悬浮提词”，',
  '或点击台词上的这个按钮进入悬浮窗设置。',
  '3. 调整文字和窗口，保存并开启悬浮窗。',
  '4. 打开美颜相机或其他应用，',
  '看着悬浮窗里的台词开始拍摄。',
].join('\n');

interface Props {
  /**
   * The footer shows its length in UTF-16 units, including spaces and line breaks: "a\nb" counts
   * as 3, and most emoji as 2 or more.
   */
  text: string;
  onChangeText(text: string): void;
  /** Shown above the text. */
  children?: ReactNode;
}

/** Input for the text, with its length and reading time. */
export function TextCard({ text, onChangeText, children }: Props) {
  async function pasteOrClean() {
    // Returning here keeps the paste branch for an empty field, so a paste doesn't replace
    // existing text. The text is cleared only from the callback.
    if (text) return confirmRemoval('确认清除台词吗？', '清除', () => onChangeText(''));
    const next = await paste(false);
    // With undefined the field is left as it is.
    if (next !== undefined) onChangeText(next);
  }

  return (
    <View style={styles.card}>
      {children}
      <TextInput
        multiline
        accessibilityLabel="台词"
        value={text}
        onChangeText={onChangeText}
        placeholder={USAGE_GUIDE}
        placeholderTextColor={colors.palette.neutral500}
        returnKeyType="go"
        submitBehavior="blurAndSubmit"
        style={styles.input}
      />
      <View style={styles.info}>
        <Text
          text={`${text.length} 字/预计录制 ${formatPromptReadingTime(text)}`}
          size="12"
          style={styles.count}
        />
        <Button
          type="secondary"
          text={text ? '清除' : '粘贴'}
          textProps={{ size: '12' }}
          radius={radius.$14}
          style={styles.pill}
          onPress={pasteOrClean}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    paddingHorizontal: spacing.$14,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  input: {
    flex: 1,
    minHeight: 160,
    paddingHorizontal: 0,
    paddingVertical: spacing.$14,
    fontSize: 15,
    lineHeight: 24,
    textAlignVertical: 'top',
    color: colors.text,
  },
  info: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  count: { color: colors.textDim },
  pill: { width: 56, height: 28 },
});

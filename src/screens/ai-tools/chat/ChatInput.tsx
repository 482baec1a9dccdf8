/*
 * Draws the input bar of the chat with its shortcuts, and the strip of quick options that a reply
 * can bring. Typed text lives only in `ChatInput` until `send` hands it over trimmed and clears
 * the field. Pills skip that path: they pass their prompt straight to the callback, so a
 * half-written draft stays where it is.
 */
import { useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { Button, type ButtonType, Text, useBackKey } from '@/components';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { colors, spacing } from '@/theme';
import type { ChatUiConfig, QuickOption } from './types';

/**
 * The prompt is derived from the label, so `压缩` sends `压缩视频`. Changing a label therefore also
 * changes the message that is sent.
 */
const shortcuts: QuickOption[] = [
  { id: 'compress', icon: '🗜️', label: '压缩' },
  { id: 'trim', icon: '✂️', label: '裁剪' },
  { id: 'extract', icon: '🎵', label: '提取音频' },
  { id: 'convert', icon: '🔄', label: '转格式' },
].map((shortcut) => ({ ...shortcut, prompt: `${shortcut.label}视频` }));

interface OptionsProps {
  options: QuickOption[];
  onSelect(prompt?: string): void;
}

/**
 * `handled` lets a pill react to the first tap while the keyboard is open; by default that tap
 * would only close the keyboard. The trim removes the space that is left over when an option has
 * no icon or no label.
 */
const Pills = ({ options, type, onSelect }: OptionsProps & { type: ButtonType }) => (
  <ScrollView
    horizontal
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.pills}
  >
    {options.map(({ id, icon = '', label = '', prompt }) => (
      <Button
        key={id}
        type={type}
        text={`${icon} ${label}`.trim()}
        textProps={{ size: '13' }}
        style={styles.pill}
        onPress={() => onSelect(prompt)}
      />
    ))}
  </ScrollView>
);

/**
 * Without options nothing is drawn, as the wrapper alone would still show its padding and top
 * border.
 */
export const QuickOptions = (props: OptionsProps) =>
  props.options.length ? (
    <View style={styles.quickOptions}>
      <Pills {...props} type="secondary" />
    </View>
  ) : null;

const RoundButton = (props: {
  label: string;
  sign: string;
  style?: StyleProp<ViewStyle>;
  onPress?(): void;
}) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={props.label}
    style={[styles.round, props.style]}
    onPress={props.onPress}
  >
    <Text text={props.sign} weight="700" style={styles.sign} />
  </Pressable>
);

interface Props {
  config: NonNullable<ChatUiConfig['input']>;
  onSend(text?: string): void;
  /**
   * Left out when media are added elsewhere. The camera button then disappears, and the button
   * with the plus sign stays but does nothing.
   */
  onMediaSelect?(): void;
}

export function ChatInput({ config, onSend, onMediaSelect }: Props) {
  const [text, setText] = useState('');
  // The question is asked only if there is a draft to lose. Text made of spaces counts as empty,
  // as it does in `send`.
  useBackKey(() => !!text.trim() && askBeforeLeaving());
  function send() {
    // The send button is shown only when there is text, but the return key of the keyboard gets
    // here as well, so blank text has to be stopped at this point.
    if (!text.trim() || !config.enabled) return;
    onSend(text.trim());
    setText('');
  }
  // With `blurAndSubmit` the return key sends the message although the field is multiline, where
  // it would otherwise start a new line. The round button at the end switches between sending and
  // adding media, depending on whether there is text to send.
  return (
    <View style={styles.bar}>
      <Pills options={shortcuts} type="default" onSelect={onSend} />
      <View style={styles.field}>
        <RoundButton label="语音" sign="🎙️" style={styles.microphone} />
        <TextInput
          multiline
          value={text}
          maxLength={500}
          editable={!!config.enabled}
          placeholder={config.placeholder || '发消息或按住说话...'}
          placeholderTextColor={colors.textHint}
          returnKeyType="send"
          submitBehavior="blurAndSubmit"
          onChangeText={setText}
          onSubmitEditing={send}
          style={styles.input}
        />
        {onMediaSelect && <RoundButton label="选择媒体" sign="📷" onPress={onMediaSelect} />}
        {text.trim() ? (
          <RoundButton label="发送" sign="↑" style={styles.send} onPress={send} />
        ) : (
          <RoundButton label="更多" sign="➕" onPress={onMediaSelect} />
        )}
      </View>
      <Text text="内容由 AI 生成" size="10" style={styles.footer} />
    </View>
  );
}

const styles = StyleSheet.create({
  quickOptions: {
    paddingTop: spacing.$8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.separator,
  },
  pills: { gap: spacing.$8, paddingHorizontal: spacing.$12 },
  pill: { height: 32, paddingHorizontal: spacing.$12, borderRadius: 18 },
  bar: { gap: spacing.$8, paddingTop: spacing.$8, paddingBottom: spacing.$4 },
  field: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: spacing.$12,
    padding: spacing.$6,
    borderRadius: 22,
    backgroundColor: colors.white,
  },
  input: {
    flex: 1,
    maxHeight: 80,
    paddingVertical: 0,
    paddingHorizontal: spacing.$6,
    fontSize: 13,
    lineHeight: 20,
    color: colors.text,
  },
  round: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
  },
  microphone: { backgroundColor: colors.fill },
  send: { backgroundColor: colors.tint },
  sign: { color: colors.white },
  footer: { textAlign: 'center', color: colors.textHint },
});

/*
 * Shows the dialog in which the value of one tag is edited as text. The form inside keeps a draft
 * of its own, so nothing outside changes during typing. Confirming passes the draft to `onSave`;
 * cancelling or tapping the backdrop calls `onClose` instead.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, Modal, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import type { ExifTag } from './tags';

interface ExifEditModalProps {
  visible: boolean;
  /**
   * While undefined, the modal has no content.
   */
  tag?: ExifTag;
  onClose(): void;
  /**
   * Gets the text just as typed, even if it is empty or unchanged.
   */
  onSave(text: string): void;
}

/**
 * `Required` makes the tag mandatory here, so ExifEditModal has to check for it before rendering
 * the form.
 */
function Form({ tag, onClose, onSave }: Required<Omit<ExifEditModalProps, 'visible'>>) {
  // Starts from the raw value and not from the displayed one, turned into text for the input.
  // Later changes of `tag` don't reach this state.
  const [text, setText] = useState(`${tag.rawValue}`);
  return (
    <View style={styles.card}>
      <Text text={`编辑${tag.label}`} weight="600" style={styles.title} />
      <View style={[controlStyles.row, styles.name]}>
        <Text text="标签名称" size="13" style={controlStyles.label} />
        <Text text={tag.key} size="13" style={styles.key} />
      </View>
      <Text text="标签值" size="13" style={controlStyles.label} />
      <TextInput
        autoFocus
        multiline
        numberOfLines={3}
        value={text}
        placeholder="请输入新值"
        placeholderTextColor={colors.textHint}
        cursorColor={colors.tint}
        onChangeText={setText}
        style={styles.input}
      />
      <Text text="修改后需要导出才能保存到新图片中" size="12" style={controlStyles.dim} />
      <View style={[controlStyles.row, styles.buttons]}>
        <Button
          type="secondary"
          text="取消"
          onPress={onClose}
          style={[$styles.flex1, styles.button]}
        />
        <Button
          type="primary"
          text="确定"
          onPress={() => onSave(text)}
          style={[$styles.flex1, styles.button]}
        />
      </View>
    </View>
  );
}

/**
 * The key creates a new form for another tag. Without it, the input would keep the draft of the
 * previous one.
 */
export const ExifEditModal = ({ visible, tag, ...actions }: ExifEditModalProps) => (
  <Modal isVisible={visible} onBackdropPress={actions.onClose}>
    {tag && <Form key={tag.key} tag={tag} {...actions} />}
  </Modal>
);

const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    gap: spacing.$10,
    padding: spacing.$20,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  title: { marginBottom: spacing.$6, textAlign: 'center' },
  name: { justifyContent: 'space-between' },
  key: { fontFamily: 'monospace' },
  input: {
    minHeight: 80,
    // Long text scrolls, so that the buttons stay above the keyboard.
    maxHeight: 160,
    flexShrink: 1,
    padding: spacing.$10,
    borderRadius: radius.$8,
    fontSize: 15,
    textAlignVertical: 'top',
    color: colors.text,
    backgroundColor: colors.fill,
  },
  buttons: { gap: spacing.$12, marginTop: spacing.$6 },
  button: { height: 44, borderRadius: 22 },
});

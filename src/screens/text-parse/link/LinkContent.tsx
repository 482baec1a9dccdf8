/*
 * Draws the link tab: an input card, the shared settings and the button that starts the
 * extraction. The link itself lives in `LinkContentController`, so it outlasts this component,
 * while `isEditing` is local and only decides between the prompt and the text field. The prompt
 * appears when there is neither content nor editing. Typing, pasting and clearing all switch to
 * the field first and then change the shared content.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, Card, Text } from '@/components';
import { paste } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import { OperateButtons, Panel } from '../components/panel';
import { TextParseController } from '../parsing/TextParseController';
import { SettingsContent } from '../settings/SettingsContent';
import { LinkContentController } from './LinkContentController';

const InputContent = observer(() => {
  // `setContent` can be taken out of the controller because its methods are bound to it.
  const { content, setContent } = LinkContentController.shared();
  const isShown = TextParseController.shared().activeTab?.tab_type === 'link_to_text';
  const [isEditing, setEditing] = useState(false);
  const field = useRef<TextInput>(null);
  // Waits a frame, as the field is only mounted once the prompt has been replaced. The optional
  // call covers a field that is gone by then.
  const focus = () => requestAnimationFrame(() => field.current?.focus());

  useEffect(() => {
    if (isEditing) focus();
  }, [isEditing]);

  useEffect(() => {
    // Returns to the prompt only while the tab is hidden. Doing it as soon as the content is empty
    // would take the field away from a user who has just cleared it.
    if (!content && !isShown) setEditing(false);
  }, [content, isShown]);

  function type(text: string) {
    setEditing(true);
    setContent(text);
  }

  function clear() {
    type('');
    // Needed besides the effect above, which doesn't run again when `isEditing` was already true.
    focus();
  }

  async function pasteLink() {
    // Set before the clipboard is read, so the field opens even if there turns out to be nothing
    // to paste.
    setEditing(true);
    const text = await paste();
    if (text) setContent(text.trim());
  }

  const pasteButton = (
    <Button
      type="secondary"
      text="粘贴链接"
      textProps={{ size: '13', weight: '500' }}
      iconProps={{ icon: 'link_6', size: 14 }}
      radius={radius.$8}
      style={styles.paste}
      onPress={pasteLink}
    />
  );
  if (!isEditing && !content) {
    return (
      <Card isFlush style={[styles.card, styles.prompt]}>
        {pasteButton}
        <Text text="复制短视频链接，一键提取视频里的文字..." size="12" style={styles.dim} />
      </Card>
    );
  }
  return (
    <Card isFlush style={styles.card}>
      <TextInput
        ref={field}
        multiline
        numberOfLines={3}
        value={content}
        placeholder="在这里粘贴素材链接..."
        placeholderTextColor={colors.textHint}
        style={styles.field}
        onChangeText={type}
        onFocus={() => setEditing(true)}
      />
      <View style={styles.buttons}>
        <Button
          type="text"
          text="清空"
          textProps={{ size: '13', style: styles.dim }}
          iconProps={{ icon: 'delete_gray', size: 14 }}
          onPress={clear}
        />
        {pasteButton}
      </View>
    </Card>
  );
});

export const LinkContent = () => (
  <Panel>
    <InputContent />
    <SettingsContent />
    <OperateButtons
      text="链接提取文字"
      onPress={LinkContentController.shared().didParseButtonClicked}
    />
  </Panel>
);

const styles = StyleSheet.create({
  card: { height: 117, paddingVertical: spacing.$10, paddingHorizontal: spacing.$14 },
  prompt: { alignItems: 'center', justifyContent: 'center', gap: spacing.$12 },
  paste: { width: 91, height: 29 },
  dim: { color: colors.textDim },
  field: { flex: 1, padding: 0, fontSize: 14, lineHeight: 22, textAlignVertical: 'top' },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});

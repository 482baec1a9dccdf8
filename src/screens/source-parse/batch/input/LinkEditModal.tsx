import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, Dialog } from '@/components';
import { paste } from '@/services/clipboard';
import { validateLink } from '@/services/validators';
import { colors, radius, spacing } from '@/theme';
import { BatchContentController } from '../store/BatchContentController';
import { linksIn, tellInvalid } from './usePasteLinks';

const LINE_HEIGHT = 20;

/** Takes the typed text; tells whether it could. */
function save(text: string): boolean {
  const controller = BatchContentController.shared();
  const { editingLinkIndex, linkLimit } = controller;
  if (editingLinkIndex === undefined) {
    const links = linksIn(text);
    if (!links.length) tellInvalid();
    else if (links.length > linkLimit) controller.tellLimit();
    else controller.addLinks(links);
    return links.length > 0 && links.length <= linkLimit;
  }
  if (!validateLink(text)) {
    tellInvalid();
    return false;
  }
  controller.updateLink(editingLinkIndex, text);
  return true;
}

/** Changes one link, or adds new ones. */
export const LinkEditModal = observer(() => {
  const { isLinkEditModalVisible, editingLinkIndex, editingLink, setLinkEditModalVisible } =
    BatchContentController.shared();
  const [text, setText] = useState('');
  useEffect(() => setText(editingLink ?? ''), [isLinkEditModalVisible, editingLink]);

  const pasteText = async () => {
    const pasted = await paste();
    if (pasted) setText(pasted);
  };
  return (
    <Dialog
      isVisible={isLinkEditModalVisible}
      title={editingLinkIndex === undefined ? '追加链接' : '编辑链接'}
      extra={
        <View style={styles.column}>
          <TextInput
            multiline
            numberOfLines={5}
            value={text}
            placeholder="请粘贴追加链接，支持同时添加多个链接一行一个"
            placeholderTextColor={colors.textDim}
            textAlignVertical="top"
            cursorColor={colors.tint}
            selectionColor={colors.tint}
            onChangeText={setText}
            style={styles.box}
          />
          <Button
            type="secondary"
            text="粘贴"
            textProps={{ size: '12', weight: '500' }}
            radius={radius.$8}
            onPress={pasteText}
            style={styles.paste}
          />
        </View>
      }
      // A rejection keeps the dialog open.
      onConfirm={() => (save(text) ? undefined : Promise.reject())}
      closeAction={() => setLinkEditModalVisible(false)}
    />
  );
});

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', gap: spacing.$8 },
  box: {
    height: 5 * LINE_HEIGHT + 2 * spacing.$10,
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.background,
    fontSize: 14,
    lineHeight: LINE_HEIGHT,
    color: colors.text,
  },
  paste: { alignSelf: 'flex-end', height: 28, paddingHorizontal: spacing.$12 },
});

/*
 * Shows either an empty face with a paste button or a text box with its actions, depending on
 * `isTyping` and the text. The text itself lives in the mix controller, so a text set elsewhere
 * opens the box too. Pasting to parse goes through `takeText` of the tab's controller, while plain
 * pasting only sets the text.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { EmptyFace, FooterButton, FooterRow, InputCard, LinkTextBox } from '../../frame/InputCard';
import { usePasting } from '../../frame/usePasting';
import type { LinkTabController } from '../mix/LinkTabController';

export interface InputContentProps {
  controller: LinkTabController;
  /** Rich text. */
  emptyTip: string;
  pasteText: string;
  /** Whether the tab with this card is visible. */
  isActive: boolean;
}

/** Input for the link of a post or an author, typed or pasted. */
export const InputContent = observer((props: InputContentProps) => {
  const { controller, emptyTip, pasteText, isActive } = props;
  const { mixController } = controller;
  const { content, setContent } = mixController;
  const [isTyping, setTyping] = useState(false);
  const box = useRef<TextInput>(null);
  const readClipboard = usePasting();

  // The box is not mounted while the empty face is shown, so focusing waits for the frame after
  // the switch.
  useEffect(() => {
    if (!isTyping) return;
    const frame = requestAnimationFrame(() => box.current?.focus());
    return () => cancelAnimationFrame(frame);
  }, [isTyping]);
  // Returns to the empty face only when the tab is hidden. Clearing the text on a visible tab
  // leaves the box open.
  useEffect(() => {
    if (!content && !isActive) setTyping(false);
  }, [content, isActive]);

  const enterInputMode = () => setTyping(true);
  const onPasteOnly = () => readClipboard(setContent);

  function onPasteAndParse() {
    enterInputMode();
    return readClipboard((text) => controller.takeText(text));
  }

  function clearContent() {
    enterInputMode();
    setContent('');
    // Focuses by itself, because the effect above does not run again if `isTyping` was already
    // true.
    requestAnimationFrame(() => box.current?.focus());
  }

  function handleContentChange(text: string) {
    enterInputMode();
    setContent(text);
  }

  if (!isTyping && !content) {
    return (
      <InputCard>
        <EmptyFace tip={emptyTip} buttonText={pasteText} onPress={onPasteAndParse} />
      </InputCard>
    );
  }
  return (
    <InputCard>
      <LinkTextBox
        ref={box}
        value={content}
        placeholder="在这里粘贴素材链接..."
        onChangeText={handleContentChange}
        onFocus={enterInputMode}
      />
      <FooterRow>
        <FooterButton type="assistant" icon="delete_gray" text="清空" onPress={clearContent} />
        <FooterButton type="secondary" icon="link_6" text="仅粘贴" onPress={onPasteOnly} />
        <View style={styles.gap} />
        <FooterButton
          type="secondary"
          icon="link_6"
          text="粘贴链接并提取"
          onPress={onPasteAndParse}
        />
      </FooterRow>
    </InputCard>
  );
});

const styles = StyleSheet.create({ gap: { flex: 1 } });

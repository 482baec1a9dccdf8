import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { EmptyFace, FooterButton, FooterRow, InputCard, LinkTextBox } from '../../frame/InputCard';
import { usePasting } from '../../frame/usePasting';
import type { LinkTabController } from '../mix/linkTab';
import { takeText } from '../mix/linkTab';

export interface InputContentProps {
  controller: LinkTabController;
  /** Rich text. */
  emptyTip: string;
  pasteText: string;
  /** The tab that this card stands on is the one that shows. */
  isActive: boolean;
}

/** Takes the link of a post or of an author, typed or pasted. */
export const InputContent = observer((props: InputContentProps) => {
  const { controller, emptyTip, pasteText, isActive } = props;
  const { mixController } = controller;
  const { content, setContent } = mixController;
  const [isTyping, setTyping] = useState(false);
  const box = useRef<TextInput>(null);
  const readClipboard = usePasting();

  useEffect(() => {
    if (!isTyping) return;
    const frame = requestAnimationFrame(() => box.current?.focus());
    return () => cancelAnimationFrame(frame);
  }, [isTyping]);
  useEffect(() => {
    if (!content && !isActive) setTyping(false);
  }, [content, isActive]);

  const pasteOnly = () => readClipboard(setContent);

  function pasteAndParse() {
    setTyping(true);
    return readClipboard((text) => takeText(controller, text));
  }

  function clear() {
    setTyping(true);
    setContent('');
    requestAnimationFrame(() => box.current?.focus());
  }

  function change(text: string) {
    setTyping(true);
    setContent(text);
  }

  if (!isTyping && !content) {
    return (
      <InputCard>
        <EmptyFace tip={emptyTip} buttonText={pasteText} onPress={pasteAndParse} />
      </InputCard>
    );
  }
  return (
    <InputCard>
      <LinkTextBox
        ref={box}
        value={content}
        placeholder="在这里粘贴素材链接..."
        onChangeText={change}
        onFocus={() => setTyping(true)}
      />
      <FooterRow>
        <FooterButton type="assistant" icon="delete_gray" text="清空" onPress={clear} />
        <FooterButton type="secondary" icon="link_6" text="仅粘贴" onPress={pasteOnly} />
        <View style={styles.gap} />
        <FooterButton
          type="secondary"
          icon="link_6"
          text="粘贴链接并提取"
          onPress={pasteAndParse}
        />
      </FooterRow>
    </InputCard>
  );
});

const styles = StyleSheet.create({ gap: { flex: 1 } });

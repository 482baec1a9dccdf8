/*
 * Shows the input of the sniffing tab above its guides. InputContent switches between an empty
 * card with a paste button and an editable text box, depending on the content in
 * SniffContentController. Both components are observers without state of their own, so a change in
 * the controller, such as a link arriving from the clipboard, redraws them.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import { EmptyFace, FooterButton, FooterRow, InputCard, LinkTextBox } from '../frame/InputCard';
import { StartButton } from '../frame/OperateButtons';
import { usePasting } from '../frame/usePasting';
import { GuideContent } from '../guide/GuideContent';
import { SniffContentController } from './SniffContentController';

const InputContent = observer(() => {
  // The methods can be taken off the controller like this because it binds them to itself.
  const { content, setContent, sniffEmptyTipRich, takeText } = SniffContentController.shared();
  const readClipboard = usePasting();
  // Hands over takeText instead of setContent, so pasting a valid link also starts the sniffing.
  // Typing in the text box below only changes the content.
  const paste = () => readClipboard(takeText);
  if (!content) {
    return (
      <InputCard>
        <EmptyFace tip={sniffEmptyTipRich} buttonText="粘贴网页链接 一键嗅探" onPress={paste} />
      </InputCard>
    );
  }
  return (
    <InputCard>
      <LinkTextBox value={content} onChangeText={setContent} />
      <FooterRow>
        <FooterButton
          type="assistant"
          icon="delete_gray"
          text="清空"
          onPress={() => setContent('')}
        />
        <View style={styles.gap} />
        <FooterButton type="secondary" icon="link_6" text="粘贴链接" onPress={paste} />
      </FooterRow>
    </InputCard>
  );
});

/** Tab that opens a web page in the sniffing browser. */
export const SniffContent = observer(() => {
  const { subTabList, didSniffButtonClicked } = SniffContentController.shared();
  return (
    <View style={styles.page}>
      <View style={styles.input}>
        <InputContent />
        <View style={styles.row}>
          <StartButton text="开始网页嗅探" onPress={didSniffButtonClicked} />
        </View>
      </View>
      <GuideContent data={subTabList} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  input: { gap: spacing.$10, paddingVertical: spacing.$8, paddingHorizontal: spacing.page },
  row: { flexDirection: 'row' },
  gap: { flex: 1 },
});

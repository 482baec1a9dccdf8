/*
 * Lets the user edit a rewritten text, save it, and then share or copy it. Typing goes into the
 * state and into a TypedText record, which the next mount reads to resume an interrupted edit.
 * Saving passes the trimmed text to the opened work of the rewriting tool, and leaving after a
 * save passes on the latest text again. Before the first save, leaving with changes asks the user.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Card, ScrollPage, useBackKey } from '@/components';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { copy } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import type { ScreenProps } from '@/services/routes';
import { TypedText } from '@/services/TypedText';
import { colors, spacing } from '@/theme';
import { ButtonRow, MainButton, RowButton, TextArea } from '../components/parts';
import { setPendingEditedOriginalText, shareRewrite } from './RewriteStore';

export function AIOriginalResultEditScreen({
  route: { params: { initialText = '' } = {} },
}: ScreenProps<'AIOriginalResultEdit'>) {
  // If the phone has ended the app during the edit of the same text, it goes on from there.
  const [typed] = useState(() => new TypedText('original-result'));
  // A kept text counts only if its title equals the text handed over now, so what is left from
  // editing another text is ignored.
  const [text, setText] = useState(() => {
    const kept = typed.read();
    return kept?.title === initialText ? kept.content : initialText;
  });
  // Undefined until the first save. Since a blank text is refused, a saved text is never empty.
  const [savedText, setSavedText] = useState<string>();
  const isSaved = savedText !== undefined;
  const { bottom } = useSafeAreaInsets();
  const navigation = useNavigation();
  const trimmed = text.trim();
  // After a save there is no question, because the listener below hands over later changes by
  // itself.
  const beforeBack = () => !isSaved && text !== initialText && askBeforeLeaving();
  useBackKey(beforeBack);

  // Runs when the screen is closed normally. If the app is ended instead, this does not run and
  // the record can be read again.
  useEffect(() => () => typed.drop(), []);
  // Subscribes anew whenever the trimmed text changes, so the listener holds the latest one. For a
  // blank text there is no listener, and the last saved text stands.
  useEffect(() => {
    if (!isSaved || !trimmed) return;
    return navigation.addListener('beforeRemove', () => setPendingEditedOriginalText(trimmed));
  }, [navigation, isSaved, trimmed]);

  function change(content: string) {
    setText(content);
    // After a save the previous screen hands over the saved text, so the record must carry that as
    // its title. If '改写后' was saved as '改过', further typing is kept under '改过'.
    typed.keep({ title: savedText ?? initialText, content });
  }

  function save() {
    if (!trimmed) return showToast('内容不能为空', { type: 'error' });
    Keyboard.dismiss();
    setSavedText(trimmed);
    // In case the user deletes the whole text before leaving.
    setPendingEditedOriginalText(trimmed);
    showToast('保存成功', { type: 'success' });
  }

  const copyText = () => (trimmed ? copy(trimmed) : showToast('暂无内容可复制', { type: 'error' }));

  return (
    <ScrollPage
      title="编辑原创结果"
      backButton={<BackButton beforeBack={beforeBack} />}
      headerAction={
        <MainButton
          enableHaptics
          text="保存"
          textProps={{ size: '14' }}
          style={styles.save}
          onPress={save}
        />
      }
      footer={
        isSaved && (
          <ButtonRow style={[styles.bar, { paddingBottom: Math.max(bottom, 12) }]}>
            <RowButton share={106} text="分享" onPress={() => shareRewrite(text)} />
            <RowButton share={127} type="primary-linear-gradient" text="复制" onPress={copyText} />
          </ButtonRow>
        )
      }
    >
      <Card>
        <TextArea
          value={text}
          placeholder="在此修改原创文案"
          onChangeText={change}
          style={styles.input}
        />
      </Card>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  save: { height: 30, paddingHorizontal: spacing.$16 },
  input: { minHeight: 280 },
  bar: { padding: spacing.$12, backgroundColor: colors.white },
});

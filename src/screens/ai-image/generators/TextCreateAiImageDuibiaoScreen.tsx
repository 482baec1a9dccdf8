/*
 * Builds the form that creates images after a linked post. The link box, ratio card and style card
 * edit the form of one generator, and GeneratorPage submits it. The draft for this kind requires
 * all three values and knows no picture, so there is no album tab here.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, Text } from '@/components';
import { paste } from '@/services/clipboard';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, spacing } from '@/theme';
import { RatioCard, StyleCard } from './formCards';
import type { Generator } from './Generator';
import { GeneratorPage } from './GeneratorPage';
import { useGenerator } from './useGenerator';

/**
 * The generator is destructured in the parameter list, which still belongs to the observed render,
 * so changes of form and isBusy are tracked.
 */
const LinkBox = observer(({ generator: { form, isBusy } }: { generator: Generator }) => {
  // Spread first into both buttons, so that their own props could override it.
  const button = { textProps: { size: '13' }, disabled: isBusy, style: styles.button };
  // Pasting replaces the whole link; null or undefined from the clipboard keeps the old one.
  const onPasteLink = async () => form.setLink((await paste()) ?? form.link);
  const pasteButton = (
    <Button
      {...button}
      type="secondary"
      text="粘贴链接"
      iconProps={{ icon: 'link_6', size: 16 }}
      onPress={onPasteLink}
    />
  );
  // The untrimmed link decides: a single space still shows the editor, although the draft trims it
  // to an empty value. Deleting the last character swaps the editor for the empty box.
  return form.link ? (
    <View style={styles.box}>
      <TextInput
        multiline
        accessibilityLabel="对标链接"
        value={form.link}
        editable={!isBusy}
        style={styles.field}
        onChangeText={form.setLink}
      />
      <View style={styles.buttons}>
        <Button
          {...button}
          type="assistant"
          text="清空"
          iconProps={{ icon: 'delete_gray', size: 14 }}
          onPress={() => form.setLink('')}
        />
        {pasteButton}
      </View>
    </View>
  ) : (
    <View style={[styles.box, styles.empty]}>
      {pasteButton}
      <Text text="请粘贴已经得到授权的图集完整链接" size="12" style={styles.dim} />
    </View>
  );
});

export function TextCreateAiImageDuibiaoScreen({ route }: ScreenProps<'TextCreateAiImageDuibiao'>) {
  const generator = useGenerator('duibiaotuwen', route.params);
  return (
    <GeneratorPage generator={generator}>
      <LinkBox generator={generator} />
      <RatioCard generator={generator} />
      <StyleCard generator={generator} title="你想创作的平台风格" />
    </GeneratorPage>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 117,
    justifyContent: 'space-between',
    padding: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  empty: { alignItems: 'center', justifyContent: 'center', gap: spacing.$12 },
  field: {
    height: 60,
    padding: 0,
    fontSize: 14,
    lineHeight: 20,
    textAlignVertical: 'top',
    color: colors.text,
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { height: 30, paddingHorizontal: spacing.$12, borderRadius: radius.$16 },
  dim: { color: colors.textDim },
});

import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { paste } from '@/services/clipboard';
import { $styles, colors, radius, spacing } from '@/theme';
import { IMG_DUBBING_EXAMPLE } from '@/theme/pictures';
import { DubbingRecognizeController, InputType } from './DubbingRecognizeController';
import { FileInput } from './FileInput';
import { FindingPage } from './FindingPage';
import { InputTypeTabBar } from './InputTypeTabBar';

const LinkInput = observer(() => {
  const { linkValue, setLinkValue } = DubbingRecognizeController.shared();
  if (linkValue) {
    return (
      <View style={styles.link}>
        <Text text={linkValue} size="14" numberOfLines={4} style={styles.linkText} />
        <Button
          type="info"
          text="清除"
          textProps={{ size: '13' }}
          style={styles.clear}
          onPress={() => setLinkValue('')}
        />
      </View>
    );
  }
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="粘贴链接"
      style={styles.paste}
      onPress={async () => setLinkValue((await paste()) ?? '')}
    >
      <View style={[styles.row, styles.pill]}>
        <Icon icon="dubbing_17" size={18} color={colors.tint} />
        <Text text="粘贴链接" size="15" weight="500" style={styles.tinted} />
      </View>
      <Text text="在这里粘贴主流短视频链接，智能识别视频同款声音" size="12" style={styles.dim} />
    </TouchableOpacity>
  );
});

const ExampleLink = ({ text, onPress }: { text: string; onPress(): void }) => (
  <TouchableOpacity
    accessibilityRole="button"
    style={[styles.row, styles.example]}
    onPress={onPress}
  >
    <Image source={IMG_DUBBING_EXAMPLE} style={styles.examplePicture} />
    <View style={$styles.flex1}>
      <Text text="示例链接" size="13" weight="500" />
      <Text text={text} size="11" numberOfLines={1} style={styles.dim} />
    </View>
    <Icon icon="arrow_black" size={12} color={colors.textDim} />
  </TouchableOpacity>
);

export const VoiceprintPage = observer(() => {
  const store = DubbingRecognizeController.shared();
  const isLink = store.inputType === InputType.link;
  return (
    <FindingPage
      pictures={store.picturesOf('voiceprint')}
      buttonText="开始识别声音"
      waiting={{
        title: 'Tamble AI 正在识别声音中...',
        description: '语音识别中，稍等片刻\n马上就好~',
      }}
      missing={store.missingInput}
      find={store.recognize}
    >
      <View style={styles.card}>
        <InputTypeTabBar activeIndex={store.inputType} onPress={store.setInputType} />
        <View style={styles.input}>{isLink ? <LinkInput /> : <FileInput />}</View>
      </View>
      {isLink && store.exampleLinks.length > 0 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.row}
        >
          {[...new Set(store.exampleLinks)].map((text) => (
            <ExampleLink key={text} text={text} onPress={() => store.setLinkValue(text)} />
          ))}
        </ScrollView>
      )}
    </FindingPage>
  );
});

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0 2px 10px ${colors.tint10}`,
  },
  input: { height: 185 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  link: { flex: 1, justifyContent: 'space-between', padding: spacing.$16 },
  linkText: { lineHeight: 24 },
  clear: { alignSelf: 'flex-end', width: 56, height: 28, borderRadius: radius.$14 },
  paste: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$14 },
  pill: {
    height: 40,
    paddingHorizontal: spacing.$20,
    borderRadius: radius.$20,
    backgroundColor: colors.tint10,
  },
  tinted: { color: colors.tint },
  dim: { color: colors.textDim },
  example: {
    width: 220,
    padding: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  examplePicture: { width: 32, height: 32 },
});

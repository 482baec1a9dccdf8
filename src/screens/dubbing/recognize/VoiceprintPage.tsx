/*
 * Lets the user choose a sound to recognize, either by a video link or by a file. The input type,
 * the link and the example links live in the shared controller; the page reads them as an observer
 * and changes them through the controller's setters. FindingPage receives the search itself as
 * `find`, along with `missing`, the message about input that is still lacking.
 */
import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, LinkPane, SourceCard, Text } from '@/components';
import { paste } from '@/services/clipboard';
import { $styles, colors, radius, spacing } from '@/theme';
import {
  IMG_DUBBING_EXAMPLE,
  IMG_DUBBING_TAB_DUANSHIPIN_OFF,
  IMG_DUBBING_TAB_DUANSHIPIN_ON,
  IMG_DUBBING_TAB_YINSHIPIN_OFF,
  IMG_DUBBING_TAB_YINSHIPIN_ON,
} from '@/theme/pictures';
import { DubbingRecognizeController, InputType } from './DubbingRecognizeController';
import { FileInput } from './FileInput';
import { FindingPage } from './FindingPage';

/**
 * The controller's inputType is used directly as the active index, so the position of an entry
 * here must equal its InputType value.
 */
const tabs = [
  { name: '短视频链接', on: IMG_DUBBING_TAB_DUANSHIPIN_ON, off: IMG_DUBBING_TAB_DUANSHIPIN_OFF },
  { name: '音视频文件', on: IMG_DUBBING_TAB_YINSHIPIN_ON, off: IMG_DUBBING_TAB_YINSHIPIN_OFF },
];

/**
 * Shows the share text cut to one line, while the press handler of the page stores the full text
 * as the link.
 */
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
  // Methods such as recognize and setInputType are passed on without their object, so the
  // controller has to keep them bound to itself.
  const store = DubbingRecognizeController.shared();
  // Switches between the link pane and the file input, and also hides the examples in file mode.
  // An empty clipboard result is stored as an empty link. Repeated example links are dropped
  // before rendering, because the text is the React key and duplicates would clash.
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
      <SourceCard tabBar={{ tabs, activeIndex: store.inputType, onPress: store.setInputType }}>
        {isLink ? (
          <LinkPane
            link={store.linkValue}
            hint="在这里粘贴主流短视频链接，智能识别视频同款声音"
            onPaste={async () => store.setLinkValue((await paste()) ?? '')}
            onClear={() => store.setLinkValue('')}
          />
        ) : (
          <FileInput />
        )}
      </SourceCard>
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
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  dim: { color: colors.textDim },
  example: {
    width: 220,
    padding: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  examplePicture: { width: 32, height: 32 },
});

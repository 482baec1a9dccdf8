/*
 * Shows the screen where a text is entered and checked for forbidden words. It creates one
 * CheckStore per mount and hands its parts to the filters, the input, the buttons and the report
 * card, so these communicate through the store and not with each other. Mounting loads the filter
 * options and subscribes to texts applied elsewhere, and unmounting undoes the subscription and
 * tells the store to open nothing more. Focusing the input or dragging the page closes the filter
 * sheet.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import {
  DeviceEventEmitter,
  Image,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Card, Header, Screen, Text } from '@/components';
import { AppConfig } from '@/services/AppConfig';
import { clamp } from '@/services/clamp';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { MainButton, TextArea, TextButtons } from '../../components/parts';
import { APPLY_EVENT } from '../api';
import { RoundBackButton } from '../parts';
import { CheckStore } from './CheckStore';
import { Filters } from './Filters';
import { ReportCard } from './ReportCard';

const BANNER = `${AppConfig.ImageCdnUrl}/tamble/imgs/text_app_weijincijiance_001.png#width=1179&height=234`;
/** Height of everything but the input, down to the button. */
const OTHER_HEIGHT = 351;

/** The title is part of a remote picture. The usual header replaces it if that fails to load. */
function Banner() {
  // Stays true until the banner is mounted again, so the picture is not requested anew after a
  // failure.
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed)
    return (
      <Header title="违禁词检测" safeAreaEdges={[]} LeftActionComponent={<RoundBackButton />} />
    );
  // The picture holds no controls, so the back button is placed over it. It comes after the image
  // in order to be drawn on top.
  return (
    <>
      <Image
        source={{ uri: BANNER }}
        resizeMode="contain"
        style={styles.banner}
        onError={() => setFailed(true)}
      />
      <RoundBackButton style={styles.back} />
    </>
  );
}

export const AIVioCheckScreen = observer(({ route }: ScreenProps<'ForbidCheck'>) => {
  // The initialiser function runs once, so renders reuse the same store. A later change of the
  // route's initialText therefore does not reach it.
  const [store] = useState(() => new CheckStore(route.params?.initialText));
  useEffect(() => {
    // Not awaited, because loadConfig catches a failed request itself and leaves config undefined,
    // for which the filter sheet offers a retry.
    void store.filters.loadConfig();
    // The method can be passed bare because CheckStore binds its actions. The event has to carry
    // the text itself as its payload.
    const subscription = DeviceEventEmitter.addListener(APPLY_EVENT, store.takeText);
    // Without the removal, a store whose screen is gone would go on taking texts.
    return () => {
      subscription.remove();
      store.unload();
    };
  }, [store]);

  const { bottom } = useSafeAreaInsets();
  // Height left for the input, which grows from 260 up to this room, held between 260 and 440. A
  // window of 700 with a bottom inset of 34 leaves 700 - 351 - 34 = 315, while one of 900 leaves
  // 515 and is cut to 440.
  const room = Math.round(useWindowDimensions().height - OTHER_HEIGHT - bottom);
  // The id of the shown work is the key of the text area below, so switching to another text
  // mounts a fresh input instead of reusing the old one with its native state.
  const { inputText, filters, work } = store;
  return (
    <Screen safeAreaEdges={['top']}>
      <Banner />
      <Filters store={filters} />
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={filters.close}
        style={styles.page}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 20 }]}
      >
        <Card>
          <TextArea
            key={work.shown.id}
            value={inputText}
            placeholder="在这里输入或粘贴要检测的内容"
            onChangeText={(text) => work.change({ input: text })}
            onFocus={filters.close}
            style={{ minHeight: 260, maxHeight: clamp(room, 260, 440) }}
          />
          <View style={styles.below}>
            <Text text={inputText && `${inputText.length} 字`} size="12" style={styles.count} />
            <TextButtons work={work} isEmpty={!inputText} onPaste={store.handlePaste} />
          </View>
        </Card>
        <MainButton text="立即检测" onPress={store.handleDetect} />
        <ReportCard store={store} />
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  banner: { width: '100%', height: 90 },
  back: { position: 'absolute', top: spacing.$8, left: spacing.$12 },
  page: { marginTop: spacing.$12 },
  content: { gap: spacing.$12, paddingHorizontal: spacing.page },
  below: { flexDirection: 'row', alignItems: 'center' },
  count: { flex: 1, color: colors.textHint },
});

/*
 * Hosts the two ways of finding a voice as pages of a `Pager`, with picture tabs in the header.
 * The shared `DubbingRecognizeController` owns the selected tab, so tab presses and route params
 * both write to it, and header and pager follow. Page settings are loaded again on each focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { BackButton, Header, ImageButton, Pager, Screen } from '@/components';
import { offerShownScreen } from '@/services/deepLinks';
import type { ScreenProps } from '@/services/routes';
import { $styles, colors, spacing } from '@/theme';
import {
  IMG_DUBBING_TAB_AI_SEARCH_OFF,
  IMG_DUBBING_TAB_AI_SEARCH_ON,
  IMG_DUBBING_TAB_VOICEPRINT_OFF,
  IMG_DUBBING_TAB_VOICEPRINT_ON,
} from '@/theme/pictures';
import { AiSearchPage } from './AiSearchPage';
import { DubbingRecognizeController } from './DubbingRecognizeController';
import { VoiceprintPage } from './VoiceprintPage';

const ACTIVE_WIDTH = 96;

/**
 * The order is significant: a position here is the `tabIndex` in the store and must match the
 * order of the children of `Pager`.
 */
const pages = [
  {
    name: '声纹识别',
    on: IMG_DUBBING_TAB_VOICEPRINT_ON,
    off: IMG_DUBBING_TAB_VOICEPRINT_OFF,
    width: 72,
  },
  {
    name: 'AI找声音',
    on: IMG_DUBBING_TAB_AI_SEARCH_ON,
    off: IMG_DUBBING_TAB_AI_SEARCH_OFF,
    width: 77,
  },
];

export const DubbingRecognizeScreen = observer(({ route }: ScreenProps<'DubbingRecognize'>) => {
  const store = DubbingRecognizeController.shared();
  useLayoutEffect(() => offerShownScreen('DubbingRecognize', () => store), []);
  // Each navigation creates new params, while returning from the results does not.
  useLayoutEffect(() => {
    const tab = route.params?.tab;
    // Compares with 0 explicitly, since 0 is a valid tab but falsy. Other values keep the tab that
    // the store remembers from before.
    if (tab === 0 || tab === 1) store.setTabIndex(tab);
  }, [route.params]);
  // `void` discards the promise, because a focus effect may return only a cleanup function or
  // nothing. `useCallback` keeps the effect from running on every render.
  useFocusEffect(useCallback(() => void store.loadPageConfig(), []));

  const tabs = pages.map(({ name, on, off, width }, index) => (
    <ImageButton
      key={name}
      source={index === store.tabIndex ? on : off}
      accessibilityLabel={name}
      accessibilityState={{ selected: index === store.tabIndex }}
      width={index === store.tabIndex ? ACTIVE_WIDTH : width}
      height={36}
      onPress={() => {
        // The text fields of the page being left would otherwise keep the keyboard open over the
        // new page.
        Keyboard.dismiss();
        store.setTabIndex(index);
      }}
    />
  ));

  return (
    <Screen backgroundColor={colors.tintFill}>
      <Header
        LeftActionComponent={
          <View style={styles.tabs}>
            <BackButton />
            {tabs}
          </View>
        }
      />
      <Pager index={store.tabIndex} style={$styles.flex1}>
        <VoiceprintPage />
        <AiSearchPage />
      </Pager>
    </Screen>
  );
});

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
});

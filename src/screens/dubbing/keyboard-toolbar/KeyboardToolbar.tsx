/*
 * Renders the toolbar at the bottom of the screen and slides it in and out. The controller's
 * `isToolbarVisible` starts a slide, and the end of the slide is reported back through
 * `didToolbarSlide`, which sets `hasToolbarLeft`. That second flag decides whether the toolbar or
 * the tab bar is displayed. Below the row of buttons, the content area shows the component
 * registered for the open panel, or stays blank behind the keyboard.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useCallback, useEffect, useLayoutEffect } from 'react';
import { Animated, Keyboard, StyleSheet, useAnimatedValue, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackKey } from '@/components';
import { $styles, colors, radius } from '@/theme';
import { DubbingController, TabPage } from '../model/DubbingController';
import { KeyboardToolBarController } from './KeyboardToolBarController';
import { KeyboardToolbarHeader, STRIP_HEIGHT } from './KeyboardToolbarHeader';
import { KeyboardToolbarContentAlias } from './panels/Alias';
import { KeyboardToolbarContentFunc } from './panels/AllTools';
import { KeyboardToolbarContentInsertPause } from './panels/InsertPause';
import { KeyboardToolbarContentNumber } from './panels/NumberReading';
import { Panel } from './panels/Panel';
import { KeyboardToolbarContentParagraphPause } from './panels/ParagraphPause';
import { KeyboardToolbarContentPartialTry } from './panels/PartialTry';
import { KeyboardToolbarContentRhoticity } from './panels/Rhoticity';
import { KeyboardToolbarContentSoundEffectAlias } from './panels/SoundEffectAlias';
import { KeyboardToolbarContentSynonym } from './panels/Synonym';
import {
  KeyboardToolbarContentIntonation,
  KeyboardToolbarContentSpeed,
  KeyboardToolbarContentVolume,
} from './panels/Tuning';
import type { ToolKey } from './tools';

const SLIDE_MS = 285;

const KeyboardToolbarContentCursorTry = () => (
  <Panel title="快速试听" hint="光标处为试听开始位置，点击试听按钮播放" />
);

/**
 * A key without an entry leaves the area blank but still reserves its height, since `panelHeight`
 * depends on the key alone.
 */
const panels: Partial<Record<ToolKey, ComponentType>> = {
  cursor_try: KeyboardToolbarContentCursorTry,
  partial_try: KeyboardToolbarContentPartialTry,
  insert_pause: KeyboardToolbarContentInsertPause,
  paragraph_pause: KeyboardToolbarContentParagraphPause,
  alias: KeyboardToolbarContentAlias,
  rhoticity: KeyboardToolbarContentRhoticity,
  number: KeyboardToolbarContentNumber,
  synonym: KeyboardToolbarContentSynonym,
  partial_intonation: KeyboardToolbarContentIntonation,
  volume: KeyboardToolbarContentVolume,
  speed: KeyboardToolbarContentSpeed,
  sound_effect_alias: KeyboardToolbarContentSoundEffectAlias,
  func: KeyboardToolbarContentFunc,
};

const KeyboardToolbarContent = observer(() => {
  const { type, panelHeight } = KeyboardToolBarController.shared();
  const OpenPanel = type && panels[type];
  return <View style={{ height: panelHeight }}>{OpenPanel && <OpenPanel />}</View>;
});

/** Must be called in an observer. */
export function useToolbarHeight(): number {
  // With a panel of 285 and a bottom inset of 34, this is 58 + 285 + 34 = 377.
  return STRIP_HEIGHT + KeyboardToolBarController.shared().panelHeight + useSafeAreaInsets().bottom;
}

/** While the tab is focused, shows the toolbar with the keyboard. */
function followKeyboard() {
  const toolbar = KeyboardToolBarController.shared();
  // It was removed if a panel has opened another screen.
  toolbar.addKeyboardHideListener();
  const subscription = Keyboard.addListener('keyboardDidShow', () => {
    // Keyboards opened in another tab of the dubbing screen don't bring up this toolbar.
    if (DubbingController.shared().tabActiveIndex === TabPage.dubbing) toolbar.showToolbar();
  });
  // Ends only the showing. The listener from `setup` goes on recording the keyboard's height.
  return () => subscription.remove();
}

function hideOnBack(): boolean {
  const toolbar = KeyboardToolBarController.shared();
  // Read before hiding, which sets it to false. The result tells whether this key press had
  // something to close.
  const wasVisible = toolbar.isToolbarVisible;
  toolbar.hideToolbar();
  return wasVisible;
}

export const KeyboardToolbar = observer(() => {
  const toolbar = KeyboardToolBarController.shared();
  const { isToolbarVisible, hasToolbarLeft } = toolbar;
  const navigation = useNavigation();
  const height = useToolbarHeight();
  /** 0 when visible, 1 when below the screen's edge. Multiplied by the current height. */
  const slide = useAnimatedValue(1);

  useEffect(() => {
    toolbar.setup();
    // Works as a cleanup function without a wrapper because the controller binds its methods.
    return toolbar.unload;
  }, []);
  // The stable callback keeps the effect from running again with each render, which would restart
  // the listener's delay.
  useFocusEffect(useCallback(followKeyboard, []));
  useBackKey(hideOnBack);
  useEffect(() => {
    // A slide that is interrupted by the opposite one ends with `finished` false. Reopening the
    // toolbar quickly therefore doesn't mark it as gone halfway.
    Animated.timing(slide, {
      toValue: isToolbarVisible ? 0 : 1,
      duration: SLIDE_MS,
      useNativeDriver: true,
    }).start(({ finished }) => finished && toolbar.didToolbarSlide());
  }, [isToolbarVisible]);
  // Before painting, so that the buttons above the tab bar don't move under the user's finger.
  useLayoutEffect(() => {
    // The tab bar returns only after the toolbar has slid out completely, and disappears as soon
    // as it is to slide in.
    navigation.setOptions({ tabBarStyle: hasToolbarLeft ? $styles.tabBar : styles.gone });
  }, [hasToolbarLeft]);

  // Halfway through a slide with a height of 377 the offset is 188.5. As a factor, `slide` stays
  // valid when the height changes, so no animation has to be restarted.
  const translateY = Animated.multiply(slide, height);
  return (
    <Animated.View
      style={[
        styles.toolbar,
        hasToolbarLeft && styles.gone,
        { height, transform: [{ translateY }] },
      ]}
    >
      <KeyboardToolbarHeader />
      <KeyboardToolbarContent />
    </Animated.View>
  );
});

/**
 * `gone` serves both bars: whichever of toolbar and tab bar is not in use is taken out of the
 * layout.
 */
const styles = StyleSheet.create({
  toolbar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0px -2px 12px ${colors.palette.overlay10}`,
  },
  gone: { display: 'none' },
});

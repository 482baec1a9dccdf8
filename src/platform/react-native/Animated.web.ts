/*
 * Extends react-native-web's Animated: its components wrap this folder's own views, texts, images
 * and lists, and its timing, spring and decay animations run in script.
 */
import type { ComponentType } from 'react';
import { Animated as Base } from 'react-native-web';
import { Image } from './Image.web';
import { FlatList, SectionList } from './lists.web';
import { ScrollView } from './ScrollView.web';
import { Text } from './Text.web';
import { View } from './View.web';

const animated = (Component: unknown) =>
  Base.createAnimatedComponent(Component as ComponentType<object>);

// Disables the native driver, with which react-native-web logs warnings and plays a loop only once.
const inScript = <F extends (value: never, config: never) => unknown>(animate: F): F =>
  ((value: never, config: object) =>
    animate(value, { ...config, useNativeDriver: false } as never)) as unknown as F;

/**
 * The base is spread first, so that the entries below replace its own. Whatever is not listed
 * here, such as `Value`, stays that of react-native-web.
 */
export const Animated = {
  ...Base,
  timing: inScript(Base.timing),
  spring: inScript(Base.spring),
  decay: inScript(Base.decay),
  View: animated(View),
  Text: animated(Text),
  Image: animated(Image),
  ScrollView: animated(ScrollView),
  FlatList: animated(FlatList),
  SectionList: animated(SectionList),
};

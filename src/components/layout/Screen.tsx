/*
 * Stacks a screen in layers inside a keyboard avoiding view: the background, an optional full-size
 * button that closes the keyboard, and the content on top. `Screen` uses the props for background,
 * safe area and status bar itself and hands the rest to a fixed or a scrolling container. Taps
 * reach the button only if the views above it let them through, so the dismiss flag also changes
 * `pointerEvents` on the wrappers of fixed content. Scrolling content relies on the scroll view to
 * close the keyboard instead.
 */
import { useScrollToTop } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import {
  Image,
  type ImageSourcePropType,
  Keyboard,
  KeyboardAvoidingView,
  Pressable,
  ScrollView,
  type ScrollViewProps,
  StatusBar,
  type StatusBarProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ScreenGradientBackground } from './ScreenGradientBackground';
import { type SafeAreaEdge, useSafeAreaInsetsStyle } from './safeArea';

interface ContentProps {
  children?: ReactNode;
  /** "fixed" aligns the children to the bottom; "scroll" puts them into a scroll view. */
  preset?: 'fixed' | 'scroll';
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  scrollViewProps?: Pick<ScrollViewProps, 'style' | 'contentContainerStyle'>;
  /**
   * Has an effect only with the "scroll" preset.
   */
  keyboardShouldPersistTaps?: ScrollViewProps['keyboardShouldPersistTaps'];
  /** Closes the keyboard when the user taps the background. */
  keyboardDismissOnBackgroundPress?: boolean;
}

interface Props extends ContentProps {
  /** Replaces the background gradient or image. */
  backgroundColor?: string;
  /**
   * With "image" but no source, neither a picture nor the gradient is drawn.
   */
  backgroundMode?: 'linear' | 'image';
  backgroundImageSource?: ImageSourcePropType;
  safeAreaEdges?: readonly SafeAreaEdge[];
  /** Colour of the text and icons in the status bar. */
  systemBarStyle?: 'light' | 'dark';
  /**
   * Spread after `systemBarStyle`, so a `barStyle` in here wins.
   */
  systemBarsProps?: StatusBarProps;
  /**
   * Shrinks the screen above the keyboard. Set it to false if the screen handles the keyboard
   * itself.
   */
  avoidsKeyboard?: boolean;
}

/** The root component of every screen. */
export function Screen({
  backgroundColor,
  backgroundMode = 'linear',
  backgroundImageSource,
  safeAreaEdges,
  systemBarStyle,
  systemBarsProps,
  avoidsKeyboard = true,
  ...content
}: Props) {
  // No edges means no padding. `Header` adds the top inset by default, so naming "top" here as
  // well would add it twice.
  const insets = useSafeAreaInsetsStyle(safeAreaEdges);
  const dismisses = content.keyboardDismissOnBackgroundPress;
  // Without a preset the content is fixed too, but starts at the top, since only "fixed" adds
  // `atBottom`.
  const Content = content.preset && content.preset !== 'fixed' ? ScrollingContent : FixedContent;

  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={avoidsKeyboard}
      pointerEvents={dismisses ? 'box-none' : 'auto'}
      style={[styles.fill, { backgroundColor }, insets]}
    >
      {!backgroundColor && backgroundMode === 'linear' && <ScreenGradientBackground />}
      {!backgroundColor && backgroundMode === 'image' && backgroundImageSource && (
        <Image source={backgroundImageSource} resizeMode="cover" style={styles.picture} />
      )}
      <StatusBar
        barStyle={systemBarStyle === 'light' ? 'light-content' : 'dark-content'}
        {...systemBarsProps}
      />
      {dismisses && (
        <Pressable
          accessibilityLabel="关闭键盘"
          accessibilityRole="button"
          onPress={Keyboard.dismiss}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View pointerEvents={dismisses ? 'box-none' : 'auto'} style={styles.fill}>
        <Content {...content} />
      </View>
    </KeyboardAvoidingView>
  );
}

function FixedContent(props: ContentProps) {
  const { children, preset, style, contentContainerStyle } = props;
  // Both views need "box-none": with "auto", either one would catch taps on empty space before
  // they reach the button behind.
  const pointerEvents = props.keyboardDismissOnBackgroundPress ? 'box-none' : 'auto';
  return (
    <View pointerEvents={pointerEvents} style={[styles.fill, style]}>
      <View
        pointerEvents={pointerEvents}
        style={[styles.inner, preset === 'fixed' && styles.atBottom, contentContainerStyle]}
      >
        {children}
      </View>
    </View>
  );
}

function ScrollingContent(props: ContentProps) {
  const { children, style, contentContainerStyle, scrollViewProps } = props;
  const scrollView = useRef<ScrollView>(null);
  // Scrolls back to the top when the user taps the tab of the screen that is already open.
  useScrollToTop(scrollView);
  // "handled" lets a button receive its tap while the keyboard is open; a tap that no child
  // handles closes the keyboard.
  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps={
        props.keyboardShouldPersistTaps ??
        (props.keyboardDismissOnBackgroundPress ? 'handled' : undefined)
      }
      style={[styles.fill, scrollViewProps?.style, style]}
      contentContainerStyle={[
        styles.scrolled,
        scrollViewProps?.contentContainerStyle,
        contentContainerStyle,
      ]}
    >
      {children}
    </ScrollView>
  );
}

/**
 * `inner` fills the height, which gives `atBottom` room to push the children down. `scrolled` has
 * no `flex`, so its content can grow beyond the visible area.
 */
const styles = StyleSheet.create({
  fill: { flex: 1, width: '100%', height: '100%' },
  inner: { flex: 1, alignItems: 'stretch', justifyContent: 'flex-start' },
  atBottom: { justifyContent: 'flex-end' },
  scrolled: { alignItems: 'stretch', justifyContent: 'flex-start' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});

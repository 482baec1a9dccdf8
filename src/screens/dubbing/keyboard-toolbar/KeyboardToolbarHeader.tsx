/*
 * Draws the row of buttons that stays above the keyboard or panel: preview, last pause, a
 * scrolling list of tools, all tools, and hide. Presses go to the controller's
 * `didToolBarItemPress`, except for stopping a preview and hiding the toolbar. The list follows
 * the controller's open panel by highlighting its tool and scrolling to it.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { PressableIcon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { KeyboardToolBarController } from './KeyboardToolBarController';
import { ToolButton } from './ToolButton';
import { dubbingFuncList, tuningFuncList } from './tools';

/**
 * Also part of `useToolbarHeight`, so the row and the toolbar around it change together.
 */
export const STRIP_HEIGHT = 58;
/**
 * Used for both the style of a key and the scroll position, which is only right if they agree.
 */
const KEY_WIDTH = 56;
const tools = [...tuningFuncList, ...dubbingFuncList];

const KeyboardToolbarHeaderCursorTryButton = observer(() => {
  const { cursorTryLoading, didToolBarItemPress } = KeyboardToolBarController.shared();
  const { status, stop } = DubbingContentController.shared().trialSound;
  const isPlaying = status === 'playing';
  // Two sources, because the text is fetched from the editor before audio is requested. Checked
  // before `isPlaying`, so the button can't be pressed again meanwhile.
  if (status === 'loading' || cursorTryLoading) {
    return (
      <ActivityIndicator size={16} color={colors.tint} style={[styles.round, styles.tinted]} />
    );
  }
  // While playing, a press stops the sound directly and so neither opens the preview panel nor
  // logs a toolbar event.
  return (
    <PressableIcon
      icon={isPlaying ? 'pause_1' : 'play_3'}
      size={18}
      color={colors.tint}
      accessibilityLabel={isPlaying ? '停止播放' : '从光标处试听'}
      containerStyle={[styles.round, !isPlaying && styles.tinted]}
      onPress={() => (isPlaying ? stop() : didToolBarItemPress('cursor_try'))}
    />
  );
});

const ToolList = observer(() => {
  const { type } = KeyboardToolBarController.shared();
  const list = useRef<ScrollView>(null);
  // A ref, as a new width needs no rendering; it is merely read at the next scroll.
  const width = useRef(0);
  useEffect(() => {
    const at = tools.findIndex((tool) => tool.type === type);
    // Puts the middle of the key in the middle of the list. For the key at index 6 and a width of
    // 200, that is 6.5 × 56 − 100 = 264. Panels without a key in the list, with index -1, leave
    // the position alone.
    if (at >= 0) list.current?.scrollTo({ x: (at + 0.5) * KEY_WIDTH - width.current / 2 });
  }, [type]);
  // Taps have to reach the buttons while the keyboard is open, hence `keyboardShouldPersistTaps`;
  // otherwise the first tap could just close the keyboard.
  return (
    <ScrollView
      ref={list}
      horizontal
      keyboardShouldPersistTaps="always"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.keys}
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
      }}
    >
      {tools.map((tool, index) => (
        <ToolButton
          key={String(index)}
          tool={tool}
          iconSize={20}
          textSize="11"
          style={[styles.key, tool.type === type && styles.tinted]}
        />
      ))}
    </ScrollView>
  );
});

export const KeyboardToolbarHeader = observer(() => {
  // Reading `lastPauseMs` here renders the button again when another length is chosen.
  const { lastPauseMs, didToolBarItemPress, hideToolbar } = KeyboardToolBarController.shared();
  // The hit slop widens the touch area of these 28 point buttons to 34 points.
  const small = { size: 18, hitSlop: 3, containerStyle: [styles.round, styles.small] };
  return (
    <View style={styles.strip}>
      <KeyboardToolbarHeaderCursorTryButton />
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={`插入${lastPauseMs}ms停顿`}
        style={styles.round}
        onPress={() => didToolBarItemPress('insert_last_pause')}
      >
        <Text text={lastPauseMs} size="11" weight="700" style={styles.pause} />
        <Text text="ms" size="9" style={styles.pause} />
      </TouchableOpacity>
      <ToolList />
      <PressableIcon
        {...small}
        icon="plus_4"
        accessibilityLabel="全部功能"
        onPress={() => didToolBarItemPress('func')}
      />
      <PressableIcon
        {...small}
        icon="keyboard_1"
        accessibilityLabel="收起键盘"
        onPress={hideToolbar}
      />
    </View>
  );
});

/**
 * Order matters where these are combined: `small` and `tinted` come after `round` and override its
 * size or background. The radius of 18 is half of 36 and still gives a full circle at 28.
 */
const styles = StyleSheet.create({
  strip: {
    height: STRIP_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    paddingHorizontal: spacing.$8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  round: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: colors.fill,
  },
  small: { width: 28, height: 28 },
  tinted: { backgroundColor: colors.tintFill },
  pause: { lineHeight: 11, color: colors.textSecondary },
  keys: { alignItems: 'center' },
  key: { width: KEY_WIDTH, height: 48, borderRadius: radius.$10 },
});

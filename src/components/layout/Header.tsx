/*
 * Lays out a row of fixed height with an action on each side and a title between them, inside a
 * container that adds the safe area padding and the background. Both sides are built by
 * `HeaderAction`. In "center" mode the title lies in an overlay across the whole row, while an
 * empty flexible view between the actions is measured to learn how much room they take. The
 * measurements go into state, so the title reaches its final place in a render after the first
 * layout.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors, scale, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { shrinkToFit, Text } from '../Text';
import { HeaderAction } from './HeaderAction';
import { type SafeAreaEdge, useSafeAreaInsetsStyle } from './safeArea';

export interface HeaderProps {
  title?: string;
  /** Replaces the title. */
  TitleComponent?: ReactNode;
  /**
   * "center" centres the title in the whole header as far as the actions leave room for that, "flex"
   * in the space between them. By default, only a text is centred in the whole header.
   */
  titleMode?: 'center' | 'flex';
  /**
   * Applies to `title` only, not to `TitleComponent`.
   */
  titleStyle?: StyleProp<TextStyle>;
  LeftActionComponent?: ReactNode;
  RightActionComponent?: ReactNode;
  leftText?: string;
  rightText?: string;
  leftIcon?: IconKey;
  rightIcon?: IconKey;
  leftIconColor?: string;
  rightIconColor?: string;
  /** What the icon does, for screen readers. */
  leftIconLabel?: string;
  rightIconLabel?: string;
  /**
   * Without a handler, the text or icon is still shown but disabled.
   */
  onLeftPress?: () => void;
  onRightPress?: () => void;
  backgroundColor?: string;
  safeAreaEdges?: readonly SafeAreaEdge[];
  style?: StyleProp<ViewStyle>;
  /**
   * Comes last in the container's styles, so it can override the insets and `backgroundColor`.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Height of the row alone; the top inset is added above it.
 */
export const HEADER_HEIGHT = 44;

/** Scale factor for pictures in a header. They grow with the window until they fill the header. */
export const headerScale = Math.min(scale, HEADER_HEIGHT / 38);

/**
 * Used when the caller names no edges. An empty array is kept and gives no inset.
 */
const topOnly: readonly SafeAreaEdge[] = ['top'];

export function Header(props: HeaderProps) {
  const {
    title,
    TitleComponent,
    titleMode = TitleComponent ? 'flex' : 'center',
    backgroundColor = colors.transparent,
  } = props;
  const insets = useSafeAreaInsetsStyle(props.safeAreaEdges ?? topOnly);
  const [rowWidth, setRowWidth] = useState(0);
  // The free space between the actions, relative to the row: `x` is where the left action ends.
  const [gap, setGap] = useState({ x: 0, width: 0 });
  const isCentred = titleMode === 'center';
  // In a row of 340 with a gap of 256 at x = 24, the right action takes 60. The overlay then gets
  // a spacer of 60 - 24 = 36 on the left, which centres the title at 170, the middle of the row.
  const rightWidth = rowWidth - gap.x - gap.width;
  // False until the gap has a width; the overlay then keeps the horizontal padding of `whole`.
  const clearance = gap.width > 0 && {
    paddingLeft: gap.x + spacing.$4,
    paddingRight: rightWidth + spacing.$4,
  };
  const left = (
    <HeaderAction
      component={props.LeftActionComponent}
      text={props.leftText}
      icon={props.leftIcon}
      iconColor={props.leftIconColor}
      iconLabel={props.leftIconLabel ?? '返回'}
      onPress={props.onLeftPress}
      backgroundColor={backgroundColor}
    />
  );
  const right = (
    <HeaderAction
      component={props.RightActionComponent}
      text={props.rightText}
      icon={props.rightIcon}
      iconColor={props.rightIconColor}
      iconLabel={props.rightIconLabel ?? '更多'}
      onPress={props.onRightPress}
      backgroundColor={backgroundColor}
    />
  );
  const text = (
    <Text
      {...shrinkToFit}
      text={title}
      size="16"
      weight="600"
      style={[styles.title, props.titleStyle]}
    />
  );
  // The overlay ignores touches, so a `TitleComponent` can be pressed in "flex" mode only. Without
  // a title, the left side may shrink while the right one keeps its width.
  return (
    <View style={[styles.container, insets, { backgroundColor }, props.containerStyle]}>
      {title || TitleComponent ? (
        <View
          style={[styles.row, props.style]}
          onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}
        >
          {isCentred && (
            <View pointerEvents="none" style={[styles.whole, clearance]}>
              <View style={[styles.balance, { width: Math.max(0, rightWidth - gap.x) }]} />
              <View style={styles.center}>{TitleComponent || text}</View>
              <View style={[styles.balance, { width: Math.max(0, gap.x - rightWidth) }]} />
            </View>
          )}
          {left}
          {isCentred ? (
            <View style={styles.gap} onLayout={({ nativeEvent }) => setGap(nativeEvent.layout)} />
          ) : (
            TitleComponent || (
              <View pointerEvents="none" style={styles.flex}>
                {text}
              </View>
            )
          )}
          {right}
        </View>
      ) : (
        <View style={[styles.row, props.style]}>
          <View style={[styles.side, styles.yielding]}>{left}</View>
          <View style={styles.gap} />
          <View style={styles.side}>{right}</View>
        </View>
      )}
    </View>
  );
}

/**
 * `whole` is positioned absolutely, so the title's length cannot change the gap that its own
 * position is computed from.
 */
const styles = StyleSheet.create({
  container: { width: '100%', paddingHorizontal: spacing.page },
  row: {
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  whole: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.$16,
  },
  /** Makes up for the wider action, and gives way before the title is cut. */
  balance: { flexShrink: 1000 },
  center: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
  flex: {
    flex: 1,
    minWidth: 0,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.$4,
  },
  title: { color: colors.text, textAlign: 'center' },
  side: { flexShrink: 0, height: '100%', flexDirection: 'row', alignItems: 'center' },
  yielding: { flexShrink: 1 },
  gap: { flex: 1 },
});

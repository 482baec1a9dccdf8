/*
 * Shows the available GIF widths in a panel that hangs from the header button. The component
 * renders nothing in place: it hands its content to a layer, where the anchor's window coordinates
 * apply. Mounting starts the entry animation, a dismissal fades the panel out before `onClose`,
 * and a choice goes straight to `onSelect`. The parent must unmount it in both cases.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, useAnimatedValue, useWindowDimensions, View } from 'react-native';
import { OutsideArea, Triangle, useLayer } from '@/components';
import { clamp } from '@/services/clamp';
import { colors, radius, spacing } from '@/theme';
import { OptionChips } from '../controls/OptionChips';
import { GIF_RESOLUTIONS, type GifResolution } from './resolutions';

/** Centre of the button's lower edge, in window coordinates. */
export interface MenuAnchor {
  x: number;
  /**
   * With 80 here, the panel starts at 84 and its pointer, 6 higher, at 78, so the pointer touches
   * the button.
   */
  y: number;
}

interface ResolutionMenuProps {
  anchor: MenuAnchor;
  /**
   * Compared by `id`, so an equal copy is highlighted too.
   */
  selected: GifResolution;
  onSelect(resolution: GifResolution): void;
  /** Called after the closing animation, which a tap outside or the back key starts. */
  onClose(): void;
}

const native = { useNativeDriver: true };

/** Drop-down menu of the header, above the whole app. Shown as long as it is mounted. */
export function ResolutionMenu({ anchor, selected, onSelect, onClose }: ResolutionMenuProps) {
  const { width } = useWindowDimensions();
  const opacity = useAnimatedValue(0);
  // Separate from the opacity, because the spring can swing past 1 before it settles.
  const arrival = useAnimatedValue(0);
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 180, ...native }).start();
    Animated.spring(arrival, { toValue: 1, tension: 120, friction: 10, ...native }).start();
  }, []);
  // The callback also runs when the animation is interrupted, for instance by a second tap during
  // the fade, so `onClose` must tolerate repeated calls.
  const fade = () =>
    Animated.timing(opacity, { toValue: 0, duration: 120, ...native }).start(() => onClose());

  const between = (from: number, to: number) =>
    arrival.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const transform = [{ scale: between(0.95, 1) }, { translateY: between(-8, 0) }];
  // `right` counts from the panel's edge, so the panel's margin of 16 and half the pointer's
  // width, 6, are subtracted. In a window 390 wide, an anchor at 290 gives 78. An anchor at 330
  // would give 38 and is held at 60, away from the rounded corner.
  const pointer = { right: clamp(width - anchor.x - 22, 60, width - 80) };
  const menu = (
    <View style={StyleSheet.absoluteFill}>
      <OutsideArea onPress={fade} />
      <Animated.View style={[styles.panel, { top: anchor.y + 4, opacity, transform }]}>
        <Triangle
          direction="up"
          width={12}
          height={6}
          color={colors.white}
          style={[styles.pointer, pointer]}
        />
        <OptionChips
          options={GIF_RESOLUTIONS}
          columns={GIF_RESOLUTIONS.length}
          gap={spacing.$4}
          labelOf={({ label }) => label}
          descriptionOf={({ description }) => description}
          isSelected={({ id }) => id === selected.id}
          onSelect={onSelect}
          chipStyle={styles.chip}
          labelSize="13"
        />
      </Animated.View>
    </View>
  );
  useLayer(menu, false, fade);
  return null;
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: spacing.$16,
    right: spacing.$16,
    padding: spacing.$8,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    boxShadow: `0px 4px 16px 0px ${colors.palette.overlay20}`,
  },
  pointer: { position: 'absolute', top: -6 },
  chip: { paddingHorizontal: 0 },
});

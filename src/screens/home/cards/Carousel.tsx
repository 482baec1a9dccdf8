/*
 * Shows a front card with neighbours behind it, all placed from one animated position. A timer and
 * a horizontal swipe both move that position, and both end in turnTo, which animates to a whole
 * place and reports the item there once the turn completes. A listener rounds the position into
 * front, which decides the places that are mounted, while each card derives its offset, scale and
 * opacity from the position itself.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, useAnimatedValue, View } from 'react-native';
import { clamp } from '@/services/clamp';

const INTERVAL_MS = 3000;
const SLIDE_MS = 400;
export const SIDE_CARD_SCALE = 0.7;
const SIDE_CARD_OPACITY = 0.5;
/** Distance in points from which a touch counts as a swipe. */
const SLOP = 8;

interface Props {
  count: number;
  /** Size of the front card. */
  size: { width: number; height: number };
  /** Horizontal offset of the neighbours. */
  shift: number;
  renderItem(index: number): ReactNode;
  onSettle(index: number): void;
}

/**
 * Endless carousel, which turns automatically and by swiping. The neighbours are partly visible
 * behind the front card.
 */
export function Carousel({ count, size, shift, renderItem, onSettle }: Props) {
  // Positions increase without limit. The remainder gives the item.
  const position = useAnimatedValue(0);
  const [front, setFront] = useState(0);
  const [isDragged, setDragged] = useState(false);
  const isFocused = useIsFocused();
  // The second remainder handles places below zero, because % keeps the sign: with five items,
  // place -1 gives -1, then 4, so item 4.
  const indexAt = (place: number) => ((place % count) + count) % count;

  function turnTo(toValue: number) {
    // An interrupted animation ends with finished false, so a turn cut short by a swipe isn't
    // reported.
    Animated.timing(position, { toValue, duration: SLIDE_MS, useNativeDriver: true }).start(
      ({ finished }) => finished && onSettle(indexAt(toValue)),
    );
  }
  // The swipe handlers are created once and the timer outlives renders, so they read current
  // values through this ref.
  const now = useRef({ front, turnTo, count, width: size.width });
  now.current = { front, turnTo, count, width: size.width };

  useEffect(() => {
    // Front changes halfway through a turn: 2.5 rounds to 3.
    const id = position.addListener(({ value }) => setFront(Math.round(value)));
    return () => position.removeListener(id);
  }, []);

  useEffect(() => {
    if (count < 2 || isDragged || !isFocused) return;
    const timer = setInterval(() => turnTo(now.current.front + 1), INTERVAL_MS);
    return () => clearInterval(timer);
  }, [count, isDragged, isFocused]);

  const [swipe] = useState(() => {
    let start = 0;
    const end = (_: unknown, { dx }: { dx: number }) => {
      setDragged(false);
      // From place 3, a dx of -20 turns to 4, while 10 is within 16 points and returns to 3.
      now.current.turnTo(Math.abs(dx) > 2 * SLOP ? start - Math.sign(dx) : start);
    };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        now.current.count > 1 && Math.abs(dx) > Math.max(SLOP, Math.abs(dy)),
      onPanResponderGrant() {
        start = now.current.front;
        setDragged(true);
      },
      onPanResponderMove: (_, { dx }) =>
        position.setValue(start - clamp(dx / now.current.width, -1, 1)),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
  });

  function card(offset: number) {
    const place = front + offset;
    // The card at place 4 has the range 2 to 6, so at position 3 it lies one shift to the right.
    const inputRange = [-2, -1, 0, 1, 2].map((distance) => place + distance);
    const along = (...outputRange: number[]) => position.interpolate({ inputRange, outputRange });
    const [near, far] = [SIDE_CARD_SCALE, SIDE_CARD_SCALE ** 2];
    const look = {
      zIndex: [10, 5, 1][Math.abs(offset)],
      opacity: along(0, SIDE_CARD_OPACITY, 1, SIDE_CARD_OPACITY, 0),
      transform: [
        { translateX: along(2 * shift, shift, 0, -shift, -2 * shift) },
        { scale: along(far, near, 1, near, far) },
      ],
    };
    return (
      <Animated.View
        key={place}
        aria-hidden={offset !== 0}
        pointerEvents={Math.abs(offset) > 1 ? 'none' : 'auto'}
        style={[styles.card, size, look]}
      >
        {renderItem(indexAt(place))}
      </Animated.View>
    );
  }

  return (
    <View style={styles.ring} {...swipe.panHandlers}>
      {(count > 1 ? [-2, -1, 0, 1, 2] : [0]).map(card)}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  card: { position: 'absolute' },
});

/*
 * Turns a long press on a tile into a drag that reorders a list. All tiles read one shared `drag`
 * box: the lifted tile writes its origin and current target there, and the others spring to the
 * slots this leaves them. Following the finger changes only an animated value and needs no render;
 * a new target index does. The items themselves change order only through `onReorder`, after the
 * drag has ended.
 */
import type { IObservableValue } from 'mobx';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, useAnimatedValue, type View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { useScrollLock } from '@/platform/views';
import { clamp } from '@/services/clamp';
import { dropTarget, type Move, ROW_REACH, type Slots, shiftedSlot, slotOf } from './places';

interface DraggableItemProps {
  index: number;
  count: number;
  slots: Slots;
  liftScale: number;
  /** The current drag, shared by all tiles of a list. */
  drag: IObservableValue<Move | undefined>;
  onReorderDragStart?(): void;
  onReorder?(from: number, to: number): void;
  children: ReactNode;
}

const HOLD_MS = 250;
/** Points that a resting finger may move during the hold; a slow scroll moves further. */
const HOLD_DRIFT: [number, number] = [-10, 10];
// Not on the native driver, because JavaScript sets the position during a drag.
const SPRING = { damping: 20, stiffness: 200, mass: 1, useNativeDriver: false };

/** A tile that animates to its slot, or follows the finger while it is dragged. */
export const DraggableItem = observer((props: DraggableItemProps) => {
  const { index, count, slots, liftScale, drag, onReorderDragStart, onReorder } = props;
  const move = drag.get();
  const isLifted = move?.from === index;
  const home = slotOf(index, slots);
  const { x, y } = move ? shiftedSlot(index, move, slots) : home;
  // Created once, at the initial slot, so a new tile appears in place; the spring below takes it
  // to later slots.
  const [place] = useState(() => new Animated.ValueXY(home));
  const scale = useAnimatedValue(1);
  const view = useRef<View>(null);
  const scrolling = useScrollLock(view);
  // True only in the tile whose gesture took the drag. As a ref, it changes at once, without a
  // render.
  const isHeld = useRef(false);

  // Skipped while lifted, as the spring would compete with `setValue`. On release, `isLifted`
  // changes and the tile springs from the finger to its slot.
  useEffect(() => {
    if (!isLifted) Animated.spring(place, { toValue: { x, y }, ...SPRING }).start();
  }, [isLifted, x, y]);
  useEffect(() => {
    Animated.spring(scale, { toValue: isLifted ? liftScale : 1, ...SPRING }).start();
  }, [isLifted]);

  const setMove = (next?: Move) => runInAction(() => drag.set(next));
  function release() {
    if (!isHeld.current) return;
    isHeld.current = false;
    scrolling.unlock();
    setMove(undefined);
  }
  // An unmount during a drag has to clear the shared `drag`, or `onActivate` would ignore later
  // drags in the list.
  useEffect(() => release, []);

  const pan = usePanGesture({
    activateAfterLongPress: HOLD_MS,
    failOffsetX: HOLD_DRIFT,
    failOffsetY: HOLD_DRIFT,
    onActivate() {
      // Ignore a second finger.
      if (drag.get()) return;
      isHeld.current = true;
      scrolling.lock();
      setMove({ from: index, to: index });
      onReorderDragStart?.();
    },
    onUpdate({ translationX, translationY }) {
      if (!isHeld.current) return;
      const travel = {
        x: translationX,
        y: slots.columns ? translationY : clamp(translationY, -ROW_REACH, ROW_REACH),
      };
      place.setValue({ x: home.x + travel.x, y: home.y + travel.y });
      const to = dropTarget(index, travel, count, slots);
      // Setting an equal move would still notify all tiles, because each one is a new object.
      if (to !== drag.get()?.to) setMove({ from: index, to });
    },
    onFinalize({ canceled }) {
      // Read the target before `release()` clears it. A cancelled gesture yields `index`, so
      // nothing is reordered.
      const to = isHeld.current && !canceled ? (drag.get()?.to ?? index) : index;
      release();
      if (to !== index) onReorder?.(index, to);
    },
  });

  const transform = [...place.getTranslateTransform(), { scale }];
  return (
    <GestureDetector gesture={pan} touchAction="manipulation">
      <Animated.View ref={view} style={[styles.tile, isLifted && styles.lifted, { transform }]}>
        {props.children}
      </Animated.View>
    </GestureDetector>
  );
});

const styles = StyleSheet.create({
  tile: { position: 'absolute', top: 0, left: 0 },
  lifted: { zIndex: 1, filter: 'drop-shadow(0px 2px 4px rgba(0, 0, 0, 0.3))' },
});

/*
 * Turns one visibility flag into the mounting, entrance, exit and unmounting of a dialog or sheet.
 * When the flag goes on, the content is mounted in its start pose and the entrance runs after a
 * short delay; when it goes off, the exit runs and a timer unmounts the content. A second effect
 * notices that unmount and reports it. The stages end by timers and not by animation callbacks, so
 * a spring that settles earlier or later does not move them.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Dimensions, Easing, useAnimatedValue } from 'react-native';

interface ModalMotion {
  isVisible: boolean;
  model: 'dialog' | 'sheet';
  animationDuration: number;
  backdropOpacity: number;
  onModalShow?: () => void;
  onModalHide?: () => void;
}

/** Milliseconds for the layout before the animation starts. */
export const ENTRANCE_DELAY = 50;
/**
 * With mass 1, critical damping is twice the square root of the stiffness: about 31.4 here, so a
 * damping of 22 lets a dialog swing slightly past full size.
 */
const DIALOG_SPRING = { stiffness: 247, damping: 22, mass: 1 };
/** Damped enough not to overshoot, which would show a gap below the sheet. */
const SHEET_SPRING = { stiffness: 400, damping: 40, mass: 1 };

/** Animates a modal's entrance and exit. `isMounted` stays true until the exit is finished. */
export function useModalMotion(motion: ModalMotion) {
  const { isVisible } = motion;
  const [isMounted, setMounted] = useState(false);
  const backdrop = useAnimatedValue(0);
  const opacity = useAnimatedValue(0);
  const scale = useAnimatedValue(1);
  const shift = useAnimatedValue(0);
  // The effects run only when a flag changes, but their timers fire later; through this ref they
  // call the callbacks of the newest render.
  const latest = useRef(motion);
  latest.current = motion;

  const below = () => Dimensions.get('window').height;
  const time = (value: Animated.Value, toValue: number, easing: (at: number) => number) =>
    Animated.timing(value, {
      toValue,
      easing,
      duration: latest.current.animationDuration,
      useNativeDriver: true,
    });
  const spring = (value: Animated.Value, toValue: number, config: typeof DIALOG_SPRING) =>
    Animated.spring(value, { toValue, ...config, useNativeDriver: true });

  function reset() {
    const isDialog = latest.current.model === 'dialog';
    backdrop.setValue(0);
    opacity.setValue(0);
    scale.setValue(isDialog ? 0.8 : 1);
    shift.setValue(isDialog ? 0 : below());
  }

  function enter() {
    reset();
    const { model, backdropOpacity } = latest.current;
    const isDialog = model === 'dialog';
    Animated.parallel([
      time(backdrop, backdropOpacity, Easing.out(Easing.ease)),
      time(opacity, 1, Easing.out(isDialog ? Easing.back(1.2) : Easing.ease)),
      isDialog ? spring(scale, 1, DIALOG_SPRING) : spring(shift, 0, SHEET_SPRING),
    ]).start();
  }

  function leave() {
    const ease = Easing.in(Easing.ease);
    const isDialog = latest.current.model === 'dialog';
    Animated.parallel([
      time(backdrop, 0, ease),
      time(opacity, 0, ease),
      isDialog ? time(scale, 0.1, ease) : time(shift, below(), ease),
    ]).start();
  }

  useLayoutEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    if (isVisible) {
      setMounted(true);
      reset();
      timer = setTimeout(() => {
        enter();
        timer = setTimeout(() => latest.current.onModalShow?.(), latest.current.animationDuration);
      }, ENTRANCE_DELAY);
    } else if (isMounted) {
      leave();
      timer = setTimeout(() => setMounted(false), latest.current.animationDuration);
    }
    // Clears whichever timer is pending. Hidden within the entrance delay, a modal never calls
    // `onModalShow`; shown again during its exit, it stays mounted and `onModalHide` is not
    // called.
    return () => clearTimeout(timer);
  }, [isVisible]);

  // Keeps a modal that starts hidden from reporting on its first run that it has gone.
  const wasMounted = useRef(false);
  useEffect(() => {
    const hasGone = wasMounted.current && !isMounted;
    wasMounted.current = isMounted;
    if (!hasGone) return;
    // Delayed until the layer is removed, because the callback may open another dialog.
    const timer = setTimeout(() => latest.current.onModalHide?.());
    return () => clearTimeout(timer);
  }, [isMounted]);

  return { isMounted, backdrop, opacity, transform: [{ translateY: shift }, { scale }] };
}

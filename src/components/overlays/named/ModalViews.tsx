/*
 * Draws the open named dialogs, bottom to top, over one backdrop that they share. The list in
 * `OpenModals` decides what is on screen: a phase change there re-renders the observers here,
 * which start the matching fade. Back key and outside taps take the opposite way, through
 * `pressBack` to `closeModal`, which changes the phase again. An exiting dialog stays mounted
 * until its phase is "closed" and it drops out of the list.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect } from 'react';
import { Animated, Easing, StyleSheet, useAnimatedValue } from 'react-native';
import { OutsideArea } from '../OutsideArea';
import { OverlayBoundary } from '../OverlayBoundary';
import { OwnedLayer } from '../OwnedLayer';
import { useIsEntering } from '../useIsEntering';
import { modalStack } from './modalStack';
import { MODAL_ENTER_MS, MODAL_LEAVE_MS, type OpenModal } from './OpenModal';
import { OpenModals } from './openModals';

/** Animation settings of all named dialogs. */
const defaults = {
  backdropColor: 'black',
  backdropOpacity: 0.5,
  backdropAnimationDuration: 200,
  animateInConfig: { duration: MODAL_ENTER_MS },
  animateOutConfig: { duration: MODAL_LEAVE_MS },
};

/**
 * Handles the back key and taps on the backdrop for the top dialog. Returns whether there is one.
 */
export function pressBack(): boolean {
  // A dialog with behaviour "none" still returns true, so the key press is used up and goes no
  // further. The same holds during an exit, when `closeModal` changes nothing.
  const { front } = OpenModals.shared();
  if (!front) return false;
  if ((front.backBehavior ?? modalStack[front.name]?.backBehavior) === 'pop') front.closeModal();
  return true;
}

/** Animates to 1 if `isOn`, otherwise to 0. */
function useFade(isOn: boolean, duration: number): Animated.Value {
  const value = useAnimatedValue(0);
  useEffect(() => {
    const easing = Easing.inOut(Easing.ease);
    const toValue = isOn ? 1 : 0;
    Animated.timing(value, { toValue, duration, easing, useNativeDriver: true }).start();
  }, [isOn]);
  return value;
}

const Backdrop = observer(() => {
  const { all } = OpenModals.shared();
  // Waiting dialogs count too, so the backdrop stays dim while one dialog leaves and the next
  // waits for its turn, instead of flickering between them.
  const isDim = all.some(({ phase }) => phase !== 'leaving');
  const presence = useFade(isDim, defaults.backdropAnimationDuration);
  const opacity = Animated.multiply(presence, defaults.backdropOpacity);
  return (
    <OwnedLayer isHidden={all.every((modal) => modal.isHidden)}>
      <Animated.View style={[styles.backdrop, { opacity }]} />
    </OwnedLayer>
  );
});

const ModalView = observer(({ modal }: { modal: OpenModal }) => {
  const isShown = modal.phase === 'shown';
  const { duration } = isShown ? defaults.animateInConfig : defaults.animateOutConfig;
  const isEntering = useIsEntering(isShown, duration);
  const presence = useFade(isShown, duration);
  // Undefined for a name that has no entry in `modalStack`; the layer is then drawn without
  // content.
  const Dialog = modalStack[modal.name]?.modal as ComponentType<{ modal: OpenModal }> | undefined;
  const scale = presence.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] });
  return (
    <OwnedLayer
      owner={modal.owners.at(-1)}
      isHidden={modal.isHidden}
      isCovered={modal !== OpenModals.shared().front}
    >
      <OutsideArea onPress={() => isEntering || pressBack()} />
      <Animated.View
        style={[
          styles.modal,
          (!isShown || isEntering) && styles.untouchable,
          { opacity: presence, transform: [{ scale }] },
        ]}
      >
        <OverlayBoundary onError={modal.closeModal}>
          {Dialog && <Dialog modal={modal} />}
        </OverlayBoundary>
      </Animated.View>
    </OwnedLayer>
  );
});

export const ModalViews = observer(() => (
  <>
    <Backdrop />
    {OpenModals.shared()
      .all.filter(({ phase }) => phase !== 'waiting')
      .map((modal) => (
        <ModalView key={modal.id} modal={modal} />
      ))}
  </>
));

/**
 * `box-none` lets taps beside the centred dialog through to the `OutsideArea` behind it.
 * `untouchable` comes later in the style array, so it overrides this during entrance and exit.
 */
const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: defaults.backdropColor },
  modal: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  untouchable: { pointerEvents: 'none' },
});

import type { ReactNode } from 'react';
import {
  Animated,
  Keyboard,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { BlurView, useFocusReturn } from '@/platform/views';
import { OutsideArea } from '../OutsideArea';
import { useIsEntering } from '../useIsEntering';
import { getDialogContentWidth, MODAL_TABLET_MAX_WIDTH } from './dialogSize';
import { KeyboardLift } from './KeyboardLift';
import { useLayer } from './useLayer';
import { ENTRANCE_DELAY, useModalMotion } from './useModalMotion';

export interface ModalProps {
  isVisible: boolean;
  children?: ReactNode;
  /** "dialog" is a centred card, "sheet" a panel in full width at the bottom. */
  model?: 'dialog' | 'sheet';
  style?: StyleProp<ViewStyle>;
  /** Called for a tap on the backdrop and for the back key; by default, neither does anything. */
  onBackdropPress?: () => void;
  /** Called when rendering the content failed; by default, `onBackdropPress` is. */
  onError?: () => void;
  onModalShow?: () => void;
  /** Called after the exit animation. Navigate or open the next dialog here. */
  onModalHide?: () => void;
  /** Milliseconds. */
  animationDuration?: number;
  backdropOpacity?: number;
  /** Without a backdrop, touches outside of the content reach the screen. */
  hasBackdrop?: boolean;
  /** Off for content with drags: the blur is computed again for every changed frame. */
  blursBackdrop?: boolean;
  /** Moves the content above the keyboard. */
  keyboardSticky?: boolean;
}

/** Animates the blur view itself, because browsers skip the blur inside of a view with opacity. */
const Backdrop = Animated.createAnimatedComponent(BlurView);

/** A dialog or bottom sheet. It is rendered above the whole app, wherever it is in the tree. */
export function Modal({
  isVisible,
  children,
  model = 'dialog',
  style,
  onBackdropPress,
  onError,
  onModalShow,
  onModalHide,
  animationDuration = 275,
  backdropOpacity = 1,
  hasBackdrop = true,
  blursBackdrop = true,
  keyboardSticky = true,
}: ModalProps) {
  const { width } = useWindowDimensions();
  const { isMounted, backdrop, opacity, transform } = useModalMotion({
    isVisible,
    model,
    animationDuration,
    backdropOpacity,
    onModalShow,
    onModalHide,
  });
  const isDialog = model === 'dialog';
  const isEntering = useIsEntering(isVisible, ENTRANCE_DELAY + animationDuration);

  function pressBackdrop() {
    Keyboard.dismiss();
    if (isVisible) onBackdropPress?.();
  }

  const content = (
    <View style={[styles.screen, !isDialog && styles.atBottom]}>
      {hasBackdrop && (
        <>
          <Backdrop
            amount={blursBackdrop ? 3 : 0}
            type="dark"
            style={[styles.backdrop, { opacity: backdrop }]}
          />
          <OutsideArea onPress={() => isEntering || pressBackdrop()} />
        </>
      )}
      <Animated.View
        style={[
          isDialog
            ? { ...styles.dialog, width: getDialogContentWidth(width) }
            : { ...styles.sheet, width },
          { opacity, transform },
          // Ignores touches during the animations, so that a double tap does not press a button in
          // the dialog.
          (!isVisible || (isEntering && isDialog)) && styles.untouchable,
          style,
        ]}
      >
        {keyboardSticky ? <KeyboardLift isSheet={!isDialog}>{children}</KeyboardLift> : children}
      </Animated.View>
    </View>
  );
  useLayer(isMounted && content, !isVisible, pressBackdrop, onError, hasBackdrop);
  // With a backdrop, what it covers does that.
  useFocusReturn(isMounted && !hasBackdrop);
  return null;
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  atBottom: { justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dialog: { maxWidth: MODAL_TABLET_MAX_WIDTH, flexGrow: 0, flexShrink: 0 },
  sheet: { justifyContent: 'flex-end' },
  untouchable: { pointerEvents: 'none' },
});

import type { ReactNode } from 'react';
import {
  Animated,
  Keyboard,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { BlurView } from '@/platform/views';
import { useIsEntering } from '../useIsEntering';
import { getDialogContentWidth, MODAL_TABLET_MAX_WIDTH } from './dialogSize';
import { KeyboardLift } from './KeyboardLift';
import { useLayer } from './useLayer';
import { ENTRANCE_DELAY, useModalMotion } from './useModalMotion';

export interface ModalProps {
  isVisible: boolean;
  children?: ReactNode;
  /** A centred card, or a panel of full width at the bottom. */
  model?: 'dialog' | 'sheet';
  style?: StyleProp<ViewStyle>;
  /** A tap beside the content or the back key; without it neither closes anything. */
  onBackdropPress?: () => void;
  /** The content cannot be rendered and is gone; without this, a press on the backdrop stands for it. */
  onError?: () => void;
  onModalShow?: () => void;
  /** The exit has ended and the content is gone: the moment for what follows. */
  onModalHide?: () => void;
  /** Milliseconds. */
  animationDuration?: number;
  backdropOpacity?: number;
  /** Without one, what lies beside the content stays clear and takes touches. */
  hasBackdrop?: boolean;
  /** A blur is worked out anew for every frame that changes above it, which slows a drag. */
  blursBackdrop?: boolean;
  /** Toasts and dialogs opened meanwhile lie above this one with either value. */
  useRootSibling?: boolean;
  /** Follow the keyboard. */
  keyboardSticky?: boolean;
}

/** Faded itself: browsers leave out the blur inside of a view that fades. */
const Backdrop = Animated.createAnimatedComponent(BlurView);

/** A dialog or a bottom sheet, drawn above the whole app wherever it stands. */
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
          <Pressable
            focusable={false}
            style={styles.fill}
            onPress={() => isEntering || pressBackdrop()}
          />
        </>
      )}
      <Animated.View
        style={[
          isDialog
            ? { ...styles.dialog, width: getDialogContentWidth(width) }
            : { ...styles.sheet, width },
          { opacity, transform },
          // A second tap must not find the buttons of what already leaves, or appears under the finger.
          (!isVisible || (isEntering && isDialog)) && styles.untouchable,
          style,
        ]}
      >
        {keyboardSticky ? <KeyboardLift isSheet={!isDialog}>{children}</KeyboardLift> : children}
      </Animated.View>
    </View>
  );
  useLayer(isMounted && content, !isVisible, pressBackdrop, onError);
  return null;
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  atBottom: { justifyContent: 'flex-end' },
  fill: StyleSheet.absoluteFill,
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dialog: { maxWidth: MODAL_TABLET_MAX_WIDTH, flexGrow: 0, flexShrink: 0 },
  sheet: { justifyContent: 'flex-end' },
  untouchable: { pointerEvents: 'none' },
});

import type { ViewProps, ViewStyle } from 'react-native';

/** For a view that takes every touch that starts on it, and never hands it on. */
export const ownTouch: ViewProps = {
  onStartShouldSetResponder: () => true,
  onResponderTerminationRequest: () => false,
};

/** Else a browser takes the touch for a scroll of its own. */
export const ownTouchStyle = { touchAction: 'none' } as ViewStyle;

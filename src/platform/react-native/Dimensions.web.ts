/*
 * Provides react-native-web's window size with this folder's `fontScale` in place of its own, both
 * on request and as a hook.
 */
import { useMemo } from 'react';
import type { ScaledSize } from 'react-native';
import { Dimensions as Base, useWindowDimensions as useBase } from 'react-native-web';
import { fontScale } from './fontScale.web';

type Sizes = { window: ScaledSize; screen: ScaledSize };

/** The page counts as the phone's screen, regardless of the computer's. */
function sizes(): Sizes {
  const window = { ...Base.get('window'), fontScale };
  return { window, screen: window };
}

export const Dimensions = {
  get: (of: keyof Sizes) => sizes()[of],
  set: () => {},
  // The sizes that the base passes are ignored, since they lack our `fontScale`.
  addEventListener: (type: 'change', listener: (sizes: Sizes) => void) =>
    Base.addEventListener(type, () => listener(sizes())),
};

export function useWindowDimensions(): ScaledSize {
  const size = useBase();
  // Keeps the same object until the size changes, so that it can serve as a dependency.
  return useMemo(() => ({ ...size, fontScale }), [size]);
}

import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { BackHandler } from 'react-native';
import { Layers } from '../overlays/layers';

/**
 * Calls `beforeBack` when the back key is pressed on the focused screen. Return true to prevent the
 * default navigation.
 */
export function useBackKey(beforeBack: (() => boolean) | undefined): void {
  const latest = useRef(beforeBack);
  latest.current = beforeBack;
  useFocusEffect(
    useCallback(() => {
      // The latest subscriber is called first, although an overlay may be open.
      const subscription = BackHandler.addEventListener(
        'hardwareBackPress',
        () => Layers.shared().pressBack() || latest.current?.(),
      );
      return () => subscription.remove();
    }, []),
  );
}

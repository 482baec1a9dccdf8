import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { Layers, latestLayer } from '../overlays/layers';

/**
 * Calls `beforeBack` when the back key is pressed on the focused screen. Return true to prevent the
 * default navigation.
 */
export function useBackKey(beforeBack: (() => boolean) | undefined): void {
  const latest = useRef(beforeBack);
  latest.current = beforeBack;
  // A part of the screen that opens beside a sheet, such as a magnifier, closes before the sheet.
  const [lastBelow] = useState(latestLayer);
  useFocusEffect(
    useCallback(() => {
      // The latest subscriber is called first, although an overlay may be open.
      const subscription = BackHandler.addEventListener(
        'hardwareBackPress',
        () => Layers.shared().pressBack(lastBelow) || latest.current?.(),
      );
      return () => subscription.remove();
    }, []),
  );
}

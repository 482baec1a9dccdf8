import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { BackHandler } from 'react-native';

/**
 * Calls `beforeBack` when the back key is pressed on the focused screen. Return true to prevent the
 * default navigation.
 */
export function useBackKey(beforeBack: (() => boolean) | undefined): void {
  const latest = useRef(beforeBack);
  latest.current = beforeBack;
  useFocusEffect(
    useCallback(() => {
      const subscription = BackHandler.addEventListener('hardwareBackPress', () =>
        latest.current?.(),
      );
      return () => subscription.remove();
    }, []),
  );
}

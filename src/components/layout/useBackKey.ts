import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { BackHandler } from 'react-native';

/** Asks `beforeBack` at the back key while the screen is in front; true holds the leaving back. */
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

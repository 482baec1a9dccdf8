/*
 * Registers one listener for the hardware back key and decides by the active route whether to go
 * back or to leave.
 */
import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';
import { getActiveRouteName, goBack, navigationRef } from '@/services/navigation';
import { showToast } from '@/services/overlays';

/**
 * The back key goes back one screen. On the last one, it has to be pressed twice to leave the app.
 */
export function useBackButtonHandler(isExitRoute: (name: string) => boolean): void {
  // The listener is registered once, so it reads the current callback through this ref.
  const latest = useRef(isExitRoute);
  latest.current = isExitRoute;

  useEffect(() => {
    let lastPress = 0;
    const press = (): boolean => {
      const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
      if (!root) return false;
      if (!latest.current(getActiveRouteName(root))) {
        // Read before `goBack`, which changes the answer.
        const canGoBack = navigationRef.canGoBack();
        goBack();
        return canGoBack;
      }
      // Presses at 10,000 and 11,500 ms leave the app. At 12,500 ms the second would only show the
      // hint again.
      if (Date.now() - lastPress < 2000) {
        BackHandler.exitApp();
      } else {
        lastPress = Date.now();
        showToast('再按一次退出应用', { type: 'info', duration: 1500 });
      }
      return true;
    };
    const subscription = BackHandler.addEventListener('hardwareBackPress', press);
    return () => subscription.remove();
  }, []);
}

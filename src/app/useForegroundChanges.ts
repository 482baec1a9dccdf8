/*
 * Watches the app state, reports returns to the foreground and fetches pending native requests.
 */
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { checkPendingNavigation } from './pendingRequests';

export function useForegroundChanges(): void {
  useEffect(() => {
    let last = AppState.currentState;
    const subscription = AppState.addEventListener('change', (state) => {
      const previous = last;
      // Updated before the early return, so that a later `active` is compared with the state
      // directly before it.
      last = state;
      if (state !== 'active') return;
      if (previous === 'background' || previous === 'inactive') {
        UmengHelper.onEvent(UmengEventId.EventEnterForegroundFromBackground);
      }
      void checkPendingNavigation();
    });
    return () => subscription.remove();
  }, []);
}

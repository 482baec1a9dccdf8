import { useEffect } from 'react';
import { onLifecycle } from '@/services/lifecycle';
import { closeScreens, navigationRef } from '@/services/navigation';
import { UserStore } from '@/services/user';

/**
 * After an expired login, somebody else may log in above the screens that the account has opened.
 * They show what is its, so they close. A guest's stay, with what he has entered there.
 */
export function useAccountScreens(): void {
  useEffect(() => {
    const seen = new Set<string>();
    const guests = new Set<string>();
    const unsubscribe = navigationRef.addListener('state', () => {
      const { isLogin } = UserStore.shared();
      if (isLogin) guests.clear();
      for (const { key } of navigationRef.getRootState()?.routes ?? []) {
        if (!seen.has(key) && !isLogin) guests.add(key);
        seen.add(key);
      }
    });
    onLifecycle('accountChanged', () => closeScreens((key) => !guests.has(key)));
    return unsubscribe;
  }, []);
}

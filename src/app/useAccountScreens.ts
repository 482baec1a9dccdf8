import { useEffect } from 'react';
import { onLifecycle } from '@/services/lifecycle';
import { closeScreens, navigationRef } from '@/services/navigation';
import { UserStore } from '@/services/user';

/**
 * After an expired login, another user may log in on top of the screens that the account has
 * opened. These are closed, because they show its data. Screens opened by a guest stay, with his
 * input.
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

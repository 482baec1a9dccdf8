import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { popToTop } from '@/services/navigation';
import { UserStore } from '@/services/user';

/** Creates a controller for the lifetime of a screen. */
export function useController<T extends { setup?(): void; unload(): void }>(create: () => T): T {
  const [controller] = useState(create);
  useEffect(() => {
    controller.setup?.();
    return controller.unload;
  }, []);
  return controller;
}

/** Closes the screen if the user is logged out. Only works in an `observer`. */
export function useLoginRequired(): void {
  const { isLogin } = UserStore.shared();
  useFocusEffect(
    useCallback(() => {
      if (!isLogin) popToTop();
    }, [isLogin]),
  );
}

import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { popToTop } from '@/services/navigation';
import { UserStore } from '@/services/user';

/** A controller that lives as long as its screen. */
export function useController<T extends { setup?(): void; unload(): void }>(create: () => T): T {
  const [controller] = useState(create);
  useEffect(() => {
    controller.setup?.();
    return controller.unload;
  }, []);
  return controller;
}

/** In an observer: the screen closes when it shows without a login. */
export function useLoginRequired(): void {
  const { isLogin } = UserStore.shared();
  useFocusEffect(
    useCallback(() => {
      if (!isLogin) popToTop();
    }, [isLogin]),
  );
}

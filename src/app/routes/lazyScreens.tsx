/*
 * Turns import functions into components that can be used as screens. Each route has one
 * `ScreenModule`, created with the map, which `preload` and every mounted `LazyScreen` share.
 * Loading stores the component there, and the state change then makes `LazyScreen` render again
 * and read it.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { logError } from '@/services/logError';
import { goBack, isTabBarScreen } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import type { RouteName, ScreenProps } from '@/services/routes';
import { ScreenBoundary, ScreenFailure } from './ScreenBoundary';

/** The module of a route exports the screen with that name, which takes the route's parameters. */
type Loaders<Names extends RouteName> = {
  [Name in Names]: () => Promise<Record<`${Name}Screen`, ComponentType<ScreenProps<Name>>>>;
};

interface ScreenModule {
  isTab: boolean;
  Screen?: ComponentType;
  load(): Promise<void>;
}

/** Not `React.lazy`, which delays loaded content by up to 300 ms. */
function LazyScreen({ source, props }: { source: ScreenModule; props: object }) {
  const { isTab, Screen } = source;
  // A preloaded screen starts as loaded and is drawn in the first rendering, without an empty one
  // before it.
  const [state, setState] = useState(Screen ? 'loaded' : 'loading');
  useEffect(() => {
    if (state === 'loading') {
      source.load().then(
        () => setState('loaded'),
        (error) => {
          logError(error);
          setState('failed');
        },
      );
    } else if (state === 'failed' && !isTab) {
      // A tab has no screen below it to return to, so it shows a retry button instead.
      showToast('页面加载失败，请重试', { type: 'error' });
      goBack();
    }
  }, [state]);

  // Retrying sets the state to `loading`, which runs the effect and thus the import again.
  if (state === 'failed' && isTab) {
    return <ScreenFailure text="页面加载失败" isTab onRetry={() => setState('loading')} />;
  }
  return <ScreenBoundary isTab={isTab}>{Screen && <Screen {...props} />}</ScreenBoundary>;
}

function lazyScreen(name: string, loadModule: () => Promise<Record<string, unknown>>) {
  const source: ScreenModule = {
    isTab: isTabBarScreen(name),
    async load() {
      // Once the screen is stored, the import is skipped. A rejected import stores nothing, so a
      // later call tries again.
      source.Screen ??= (await loadModule())[`${name}Screen`] as ComponentType;
    },
  };
  return Object.assign((props: object) => <LazyScreen source={source} props={props} />, {
    preload: source.load,
  });
}

/** Screens whose modules are loaded when their route is first opened. */
export function lazyScreens<Names extends RouteName>(loaders: Loaders<Names>) {
  const names = Object.keys(loaders) as Names[];
  const screens = names.map((name) => [name, lazyScreen(name, loaders[name])]);
  return Object.fromEntries(screens) as Record<Names, ReturnType<typeof lazyScreen>>;
}

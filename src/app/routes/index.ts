/*
 * Gathers the lazily loaded screens in one map for the tabs and one for the routes above them, and
 * picks the tab to start with. The `satisfies` clause turns a route without a screen into a type
 * error.
 */
import { isTabBarScreen } from '@/services/navigation';
import type { RouteName, TabName } from '@/services/routes';
import { getStorage } from '@/services/storage';
import { audioTools } from './audioTools';
import { features } from './features';
import { imageTools } from './imageTools';
import { lazyScreens } from './lazyScreens';
import { videoTools } from './videoTools';

export const TabBarScreensMap = lazyScreens({
  Home: () => import('@/screens/home/tab/HomeScreen'),
  TextParse: () => import('@/screens/text-parse/tab/TextParseScreen'),
  SourceParse: () => import('@/screens/source-parse/tab/SourceParseScreen'),
  Dubbing: () => import('@/screens/dubbing/tab/DubbingScreen'),
  Mine: () => import('@/screens/mine/MineScreen'),
});

/** All screens that can be opened above the tab bar. */
export const ScreensMap = {
  ...features,
  ...videoTools,
  ...imageTools,
  ...audioTools,
} satisfies Record<Exclude<RouteName, TabName | 'Welcome'>, unknown>;

/** The tab that was open when the app was last used. */
export function storedTab(): TabName {
  // Nothing is stored before a tab has first received focus.
  const stored = getStorage('tab-bottom') ?? '';
  // Stored text is checked before it is used as a key of `TabBarScreensMap`.
  return isTabBarScreen(stored) ? stored : 'Home';
}

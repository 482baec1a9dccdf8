import { isTabBarScreen } from '@/services/navigation';
import type { TabName } from '@/services/routes';
import { getStorage } from '@/services/storage';
import { comingScreen } from '../ComingScreen';
import { audioTools } from './audioTools';
import { features } from './features';
import { imageTools } from './imageTools';
import { lazyScreens } from './lazyScreens';
import { videoTools } from './videoTools';

export const TabBarScreensMap = lazyScreens({
  Home: async () => ({ HomeScreen: comingScreen('首页') }),
  TextParse: () => import('@/screens/text-parse/tab/TextParseScreen'),
  SourceParse: () => import('@/screens/source-parse/tab/SourceParseScreen'),
  Dubbing: () => import('@/screens/dubbing/tab/DubbingScreen'),
  Mine: async () => ({ MineScreen: comingScreen('我的', true) }),
});

/** Every screen that can be opened above the tab bar. */
export const ScreensMap = { ...features, ...videoTools, ...imageTools, ...audioTools };

/** The tab that was open last. */
export function storedTab(): TabName {
  const stored = getStorage('tab-bottom') ?? '';
  return isTabBarScreen(stored) ? stored : 'Home';
}

/*
 * Shows the Home tab bar above a pager that has a place for each entry of HOME_TABS. The
 * controller's `tabIndex` decides which page is in view, and the screen renders again when it
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { type ReactElement, useRef } from 'react';
import { Pager, Screen } from '@/components';
import { HomeSourceContent } from '@/screens/material-library';
import { $styles } from '@/theme';
import { HomeAnchorContent } from '../anchors/HomeAnchorContent';
import { HOME_TABS, HomeController, type HomeTab } from '../model/HomeController';
import { HomePromptContent } from '../prompts/HomePromptContent';
import { HomeRecommendContent } from '../recommend/HomeRecommendContent';
import { HomeTabBar } from './HomeTabBar';

/**
 * Created once at module level, so React sees the same elements on each render and needn't render
 * the pages again when only the tab changes.
 */
const PAGES: Record<HomeTab, ReactElement> = {
  recommend: <HomeRecommendContent />,
  source: <HomeSourceContent />,
  anchor: <HomeAnchorContent />,
  imagePrompt: <HomePromptContent kind="image" />,
  textPrompt: <HomePromptContent kind="text" />,
};

export const HomeScreen = observer(() => {
  const { tabIndex } = HomeController.shared();
  // A page is mounted when it is first opened, and then stays.
  const visited = useRef(new Set<number>()).current.add(tabIndex);
  // An unopened tab yields `false` and still takes its place in the array, so positions keep
  // matching `tabIndex`.
  return (
    <Screen safeAreaEdges={['top']}>
      <HomeTabBar />
      <Pager index={tabIndex} style={$styles.flex1}>
        {HOME_TABS.map((tab, index) => visited.has(index) && PAGES[tab])}
      </Pager>
    </Screen>
  );
});

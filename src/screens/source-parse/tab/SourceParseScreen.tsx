/*
 * Assembles the link extraction screen and ties its shared controller to the screen's life.
 * Mounting sets the controller up and unmounting unloads it, while each gain of focus asks it to
 * retry a missing configuration. Route parameters choose the active tab once tabs exist. The
 * modals are mounted once here, beside the tabs and not inside them.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { DeferredContainer, PageShown, Screen } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import type { Routes, ScreenProps } from '@/services/routes';
import { ClipboardLinkModal } from '../clipboard/ClipboardLinkModal';
import { LineNodeModal } from '../frame/LineNodeModal';
import { SingleContentController } from '../link/SingleContentController';
import { useReportLink } from '../report/ReportLinkModal';
import { PreviewModal } from '../results/PreviewModal';
import { DownloadAddAnim } from '../saving/DownloadAddAnim';
import { SourceParseController } from '../stores/SourceParseController';
import { SourceParseHeader } from './SourceParseHeader';
import { TabContent } from './TabContent';
import { TabRow } from './TabRow';

/** Switches to the tab in the route's parameters, also when the same one is requested again. */
function useRequestedTab(params: Routes['SourceParse']) {
  // These functions are called without the controller in front, so they must not take `this` from
  // the call.
  const { tabs, switchToTabByType, setActiveTabIndex, switchToTabByPage } =
    SourceParseController.shared();
  // Each navigation with a new params object runs this again, even if it names the same tab. The
  // tab count is a dependency because a request may come before the tabs have loaded.
  useEffect(() => {
    if (!params || !tabs.length) return;
    const { tab_type, tab, page } = params;
    // The type has priority, but one that can't be switched to falls through to the index and then
    // to the page.
    if (tab_type && switchToTabByType(tab_type)) return;
    // The typeof test admits index 0. With four tabs, index 7 finds no tab, so the page name
    // decides.
    if (typeof tab === 'number' && tabs[tab]) setActiveTabIndex(tab);
    else if (page) switchToTabByPage(page);
  }, [params, tabs.length]);
}

/** The app's main screen: extracts the media behind a link. */
export const SourceParseScreen = observer(({ route }: ScreenProps<'SourceParse'>) => {
  const isFocused = useIsFocused();
  const { ReportLinkModal } = useReportLink();
  useRequestedTab(route.params);

  useEffect(() => {
    const controller = SourceParseController.shared();
    controller.setup();
    // Creates the controller, which receives links from other screens before its tab is first
    // opened.
    SingleContentController.shared();
    return controller.unload;
  }, []);

  useEffect(() => {
    if (!isFocused) return videoPlayerEvent.pause();
    const { retryWithoutConfig } = SourceParseController.shared();
    retryWithoutConfig();
    // Returning from the background doesn't change the focus, so it needs a listener of its own.
    // The listener exists only while the screen has focus.
    const foreground = AppState.addEventListener('change', (state) => {
      if (state === 'active') retryWithoutConfig();
    });
    return () => foreground.remove();
  }, [isFocused]);

  return (
    <Screen>
      <SourceParseHeader />
      <TabRow />
      <PageShown value={isFocused}>
        <TabContent />
      </PageShown>
      <DeferredContainer>
        <ReportLinkModal />
        <ClipboardLinkModal />
        <LineNodeModal />
        <PreviewModal />
        <DownloadAddAnim />
      </DeferredContainer>
    </Screen>
  );
});

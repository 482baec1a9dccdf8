import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { DeferredContainer, Screen } from '@/components';
import { offerShownScreen } from '@/components/overlays';
import { videoPlayerEvent } from '@/media';
import { onDownloadTarget } from '@/screens/download';
import { onHook } from '@/services/hooks';
import { ClipboardLinkModal } from './clipboard/ClipboardLinkModal';
import { DownloadAddAnim } from './components/DownloadAddAnim';
import { LineNodeModal } from './components/LineNodeModal';
import { PreviewModal } from './components/PreviewModal';
import { Header } from './header/Header';
import { useReportLink } from './report/useReportLink';
import { SourceParseController } from './SourceParseController';
import { SingleContentController } from './single/SingleContentController';
import { Tab } from './tabs/Tab';
import { TabContent } from './tabs/TabContent';

onHook('tabBarMounted', () => SourceParseController.shared().init());
offerShownScreen('SourceParse', SourceParseController.shared);
onDownloadTarget((point) => SourceParseController.shared().setTargetAnimPosition(point));

interface Params {
  tab_type?: string;
  tab?: number;
  page?: string;
}

/** Every opening that names a tab shows it, also when it names the same one again. */
function useRequestedTab(params?: Params) {
  const { tabs, switchToTabByType, setActiveTabIndex, switchToTabByPage } =
    SourceParseController.shared();
  useEffect(() => {
    if (!params || !tabs.length) return;
    const { tab_type, tab, page } = params;
    if (tab_type && switchToTabByType(tab_type)) return;
    if (typeof tab === 'number' && tabs[tab]) setActiveTabIndex(tab);
    else if (page) switchToTabByPage(page);
  }, [params, tabs.length]);
}

/** The app's main road: a link becomes media on the phone. */
export const SourceParseScreen = observer(({ route }: { route: { params?: Params } }) => {
  const isFocused = useIsFocused();
  const { ReportLinkModal } = useReportLink();
  useRequestedTab(route.params);

  useEffect(() => {
    const controller = SourceParseController.shared();
    controller.setup();
    // It takes links from other screens too, before its own page is first visited.
    SingleContentController.shared();
    return controller.unload;
  }, []);

  useEffect(() => {
    if (!isFocused) return videoPlayerEvent.pause();
    const { retryWithoutConfig } = SourceParseController.shared();
    retryWithoutConfig();
    const foreground = AppState.addEventListener('change', (state) => {
      if (state === 'active') retryWithoutConfig();
    });
    return () => foreground.remove();
  }, [isFocused]);

  return (
    <Screen>
      <Header />
      <Tab />
      <TabContent />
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

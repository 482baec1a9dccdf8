/*
 * Hosts the sniffing browser between an address bar and the bar of found media. The route's url
 * goes into the shared SniffController, whose url and user agent then drive the web view, while
 * load events and messages from the injected script go back to the controller. The screen sets the
 * controller up on mount and unloads it on unmount.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { DeferredContainer, Dialog, Screen } from '@/components';
import snifferScript from '@/platform/pages/sniffer';
import { WebBrowser } from '@/platform/views';
import { AppConfig } from '@/services/AppConfig';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import type { ScreenProps } from '@/services/routes';
import { getStorage, setStorage } from '@/services/storage';
import { $styles, colors } from '@/theme';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import { SniffController } from '../store/SniffController';
import { AddressBar } from './AddressBar';
import { Blank } from './Blank';
import { FoundBar } from './FoundBar';
import { SettingsModal } from './SettingsModal';

const TIPS_KEY = 'has-shown-auto-sniff-when-failure-tips';

/**
 * The host is assigned ahead of the sniffer code so that it is set when that code runs.
 * JSON.stringify quotes and escapes it into a valid script literal.
 */
const MEDIA_SNIFFER_PAGE_SCRIPT = `window.__mediaSnifferVoiceHost=${JSON.stringify(AppConfig.WechatMediaHost)};${snifferScript}`;

/**
 * An observer of its own, as SniffScreen is not one: a new url or user agent re-renders just this
 * part.
 */
const Browser = observer(() => {
  const controller = SniffController.shared();
  if (!controller.url) return <Blank />;
  return (
    <WebBrowser
      ref={controller.browserRef}
      url={controller.url}
      script={MEDIA_SNIFFER_PAGE_SCRIPT}
      userAgent={controller.userAgent}
      style={$styles.flex1}
      onShouldStartLoad={controller.onBrowserShouldStartLoadWithRequest}
      onLoadStart={controller.onBrowserLoadStart}
      onMessage={controller.onBrowserMessage}
    />
  );
});

function AutoSniffWhenFailureTipsModal(props: { isVisible: boolean; onClose(): void }) {
  const dismiss = () => {
    // Stored on dismissal, not on display, so tips that were never dismissed can appear again.
    setStorage(TIPS_KEY, true);
    props.onClose();
  };
  return (
    <Dialog
      isVisible={props.isVisible}
      bannerImage={IMG_MODAL_BANNER_QUESTION}
      bannerImageStyle={{ width: 277, height: 96 }}
      title="网页嗅探"
      description={
        '提取失败时会自动进入网页嗅探，尝试抓取页面内视频、图片等素材。\n可在「设置」-「素材提取」中关闭「提取失败后自动嗅探」。'
      }
      confirmButtonText="我知道了"
      hideCancelButton
      showCloseButton
      closeAction={dismiss}
      onBackdropPress={dismiss}
    />
  );
}

export function SniffScreen({ route }: ScreenProps<'Sniff'>) {
  // The screen can be opened without params, which leaves both values undefined.
  const { url, autoSniffWhenFailure } = route.params ?? {};
  const controller = SniffController.shared();
  const [areTipsShown, setTipsShown] = useState(false);

  useEffect(() => {
    // Without a url in the route, the controller keeps the one it has.
    if (!url) return;
    controller.setUrl(url);
    if (autoSniffWhenFailure && !getStorage(TIPS_KEY)) setTipsShown(true);
  }, [url, autoSniffWhenFailure]);

  // Runs once per mount, after the effect above, so a url from the route is already set when
  // setup() is called. The returned unload is the cleanup and is called without a receiver.
  useEffect(() => {
    controller.setup();
    UmengHelper.onEvent(UmengEventId.EventEnterSniff);
    return controller.unload;
  }, []);

  return (
    <Screen backgroundColor={colors.white} safeAreaEdges={['top']}>
      <AddressBar />
      <Browser />
      <FoundBar />
      <DeferredContainer>
        <SettingsModal />
        <AutoSniffWhenFailureTipsModal
          isVisible={areTipsShown}
          onClose={() => setTipsShown(false)}
        />
      </DeferredContainer>
    </Screen>
  );
}

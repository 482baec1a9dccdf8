/*
 * Lays out the text extraction tool: a header, a row of picture tabs and the page of the active
 * tab, with pickers and dialogs mounted in a deferred container. The tabs come from a
 * configuration that the controller loads on mounting, while the panels table here maps each known
 * tab type to its title and page. Until the configuration arrives, a spinner or a retry view
 * stands in for the pages.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { DeferredContainer, LoadFailed, PictureTabs, Screen, Spinner } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { scale, spacing } from '@/theme';
import { KeptPage } from '../components/KeptPage';
import { ImageContent } from '../image/ImageContent';
import { LinkContent } from '../link/LinkContent';
import { FileContent } from '../local/FileContent';
import { AudioContent, LocalMediaPickers, VideoContent } from '../local/LocalMediaContent';
import { TextParseController } from '../parsing/TextParseController';
import { FloatContent } from '../recording/FloatContent';
import { FloatContentController } from '../recording/FloatContentController';
import { syncTextParseParsingBadge } from '../records/TextParseRecordsController';
import { LangSelectModal } from '../settings/SettingsContent';
import { ParsingModal } from './ParsingModal';
import { TextParseHeader } from './TextParseHeader';

/**
 * The keys have to equal the tab_type values of the configuration. A type that is missing here
 * shows its raw name as the title and activates no page.
 */
const panels: Record<string, { title: string; Content: ComponentType }> = {
  link_to_text: { title: '链接转文字', Content: LinkContent },
  video_to_text: { title: '视频转文字', Content: VideoContent },
  audio_to_text: { title: '音频转文字', Content: AudioContent },
  file_to_text: { title: '文件转文字', Content: FileContent },
  image_to_text: { title: '图片转文字', Content: ImageContent },
  float_to_text: { title: '录屏转文字', Content: FloatContent },
};

const TabsContent = observer(() => {
  const { activeTab, configuration, getConfig } = TextParseController.shared();
  // A configuration that is present wins over a failed load, so the error view appears only when
  // there is nothing to show.
  if (!configuration.value) {
    return configuration.hasFailed ? <LoadFailed onRetry={getConfig} /> : <Spinner />;
  }
  // Goes through the panels and not the configured tabs, so a panel without a tab is still created
  // but never becomes active.
  return Object.entries(panels).map(([type, { Content }]) => (
    <KeptPage key={type} isActive={type === activeTab?.tab_type}>
      <Content />
    </KeptPage>
  ));
});

export const TextParseScreen = observer(({ route }: ScreenProps<'TextParse'>) => {
  const controller = TextParseController.shared();
  const { tabs } = controller;

  useEffect(() => void controller.getConfig(), []);

  // Opening the same tool twice creates new params with equal values.
  useEffect(() => {
    // Runs again when the number of tabs changes, because the tool may be requested before the
    // configuration has loaded. Depending on the params object itself makes a repeated request
    // switch tabs again.
    if (route.params?.tool_id) controller.switchToTabByToolId(route.params.tool_id);
  }, [route.params, tabs.length]);

  // The callback must keep its identity, or the focus effect would run again on every render. Its
  // cleanup runs both when the screen loses focus and when it unmounts.
  useFocusEffect(
    useCallback(() => {
      void syncTextParseParsingBadge();
      const { setTabShown } = FloatContentController.shared().queue;
      setTabShown(true);
      return () => setTabShown(false);
    }, []),
  );

  return (
    <Screen>
      <TextParseHeader />
      <PictureTabs
        tabs={tabs}
        activeIndex={controller.activeTabIndex}
        tabWidth={100 * scale}
        titleOf={({ tab_type }) => panels[tab_type]?.title ?? tab_type}
        onSelect={controller.setActiveTabIndex}
      />
      <View style={styles.content}>
        <TabsContent />
      </View>
      <DeferredContainer>
        <LocalMediaPickers />
        <LangSelectModal />
        <ParsingModal />
      </DeferredContainer>
    </Screen>
  );
});

const styles = StyleSheet.create({ content: { flex: 1, marginTop: spacing.$8 } });

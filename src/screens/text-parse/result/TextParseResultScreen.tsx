/*
 * Shows the result of one transcription task, with a tab switch in the header and the tab pages
 * below. The route supplies the task id, and an effect loads the task into the shared
 * TextParseResultController. TabSwitch and Tabs observe that controller, so they follow loading,
 * failure and tab changes without props from the screen, which itself isn't an observer. The
 * dialogs are mounted once beside the tabs, inside a DeferredContainer.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import {
  BackButton,
  DeferredContainer,
  Header,
  LoadFailed,
  Screen,
  SegmentedControl,
  Spinner,
  Text,
} from '@/components';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { KeptPage } from '../components/KeptPage';
import { ContentAi } from './ai/ContentAi';
import { ContentTranslationSelectLanguageModal } from './ai/run/languages';
import { ExportModal } from './export/ExportModal';
import { NavigateModal } from './export/NavigateModal';
import { SettingsModal } from './player/SettingsModal';
import { PreviewAudioModal, PreviewModal } from './source/SourcePreviews';
import { TAB_LABELS } from './store/options';
import { TextParseResultController } from './store/TextParseResultController';
import { ContentOriText } from './tabs/ContentOriText';
import { ContentSpokesperson } from './tabs/ContentSpokesperson';
import { ContentSrt } from './tabs/ContentSrt';

/**
 * Created once for the module. React gets the same element on each render of Tabs, so it can skip
 * a page whose own state hasn't changed.
 */
const views = {
  original_text: <ContentOriText />,
  srt: <ContentSrt />,
  spokesperson: <ContentSpokesperson />,
  ai: <ContentAi />,
};

const TabSwitch = observer(() => {
  const { task, primaryTypes, primaryIndex, type, setType } = TextParseResultController.shared();
  // The header has no tabs while there is no task, for instance after a failed load.
  if (!task) return null;
  return (
    <SegmentedControl
      values={primaryTypes}
      selectedIndex={primaryIndex}
      padding={3}
      style={styles.tabs}
      renderItem={({ item }) => (
        <Text
          text={TAB_LABELS[item]}
          size="14"
          weight="500"
          style={[styles.label, item !== type && styles.dimmed]}
        />
      )}
      onChange={(index) => {
        // Closes the keyboard first, so that it doesn't stay open over the next tab.
        Keyboard.dismiss();
        // The index refers to the same array that was passed as values, so the entry exists.
        setType(primaryTypes[index]!);
      }}
    />
  );
});

const Tabs = observer(() => {
  const { loading, task, primaryTypes, type, getTask } = TextParseResultController.shared();
  // Tested before the task, because a task that is still loading would otherwise look like a
  // failed one.
  if (loading) return <Spinner />;
  if (!task) return <LoadFailed onRetry={() => getTask(true)} />;
  // Renders a page for each available type, not just the chosen one. A switch changes isActive and
  // keeps the keys, so React doesn't recreate the pages.
  return primaryTypes.map((tab) => (
    <KeptPage key={tab} isActive={tab === type}>
      {views[tab]}
    </KeptPage>
  ));
});

export function TextParseResultScreen({ route }: ScreenProps<'TextParseResult'>) {
  const taskId = route.params?.taskId ?? '';
  useEffect(() => {
    const controller = TextParseResultController.shared();
    controller.setup(taskId);
    // Runs when the screen closes, and also before the setup for a different id, so the old task
    // is unloaded first. React calls it without its object, so unload has to work unbound.
    return controller.unload;
  }, [taskId]);

  return (
    <Screen>
      <Header LeftActionComponent={<BackButton />} TitleComponent={<TabSwitch />} />
      <View style={styles.content}>
        <Tabs />
      </View>
      <DeferredContainer>
        <ExportModal />
        <SettingsModal />
        <ContentTranslationSelectLanguageModal />
        <NavigateModal />
        <PreviewModal />
        <PreviewAudioModal />
      </DeferredContainer>
    </Screen>
  );
}

/**
 * The tabs fill the free width of the header up to 280, so they don't stretch on wide screens.
 */
const styles = StyleSheet.create({
  tabs: { flex: 1, maxWidth: 280, height: 34, marginRight: spacing.$16 },
  label: { color: colors.black },
  dimmed: { opacity: 0.78 },
  content: { flex: 1, marginTop: spacing.$6 },
});

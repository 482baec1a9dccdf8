/*
 * Shows the dubbing task from the route params as a column of cards: its voice, its script, and
 * its audio with tools. The screen component chooses between the cards and an empty notice;
 * `Cards` then wraps the task in a `DubbingPreviewController` and hands it to each card. The cards
 * read from the controller and send their button presses back to it. Deletion takes another path:
 * it goes to the shared `DubbingRecordsController`, together with a callback that closes the
 * screen.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { Button, ListEmpty, Screen } from '@/components';
import { copy } from '@/services/clipboard';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { IMG_DUBBING_PREVIEW_TITLE } from '@/theme/pictures';
import { ScaledText, scaled, scaledFont } from '../components/pageScale';
import { SloganHeader } from '../components/SloganHeader';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import type { DubbingTask } from '../model/types';
import { DubbingRecordsController } from '../records/DubbingRecordsController';
import { TaskSummary } from '../records/TaskSummary';
import { ContentAudio } from './ContentAudio';
import { ContentTool } from './ContentTool';
import { DubbingPreviewController } from './DubbingPreviewController';
import { CardTitle, PreviewCard } from './PreviewCard';

const label = { style: scaledFont(13), weight: '500' };

type CardProps = { controller: DubbingPreviewController };

/**
 * `styles.round` follows `styles.button` in the style list, so its corner radius of 16 replaces
 * the 10, while height and padding stay as they are.
 */
const ContentAnchor = ({ controller }: CardProps) => (
  <PreviewCard style={styles.voice}>
    <TaskSummary task={controller.task}>
      <Button
        type="primary"
        text="去配音"
        textProps={label}
        gap={scaled(2)}
        rightIconProps={{ icon: 'triangle_black', size: scaled(10), color: colors.white }}
        style={[styles.button, styles.round]}
        onPress={controller.didDubbingButtonClicked}
      />
    </TaskSummary>
  </PreviewCard>
);

/**
 * Copying falls back to an empty string when the task has no text, so `copy` gets a string either
 * way. `nestedScrollEnabled` lets Android scroll the script inside the outer vertical `ScrollView`
 * of the page.
 */
const ContentText = ({ controller }: CardProps) => (
  <PreviewCard style={styles.scriptCard}>
    <CardTitle icon="list_8" title="配音文案">
      <Button
        type="secondary"
        accessibilityLabel="复制文案"
        iconProps={{ icon: 'copy_7', size: scaled(16) }}
        style={styles.square}
        onPress={() => copy(controller.task.text ?? '')}
      />
      <Button
        type="secondary"
        text="重新配音"
        textProps={label}
        iconProps={{ icon: 'refresh_blue', size: scaled(14) }}
        style={styles.button}
        onPress={controller.didReDubbingButtonClicked}
      />
    </CardTitle>
    <ScrollView nestedScrollEnabled style={styles.script}>
      <ScaledText text={controller.task.text} size={14} style={styles.words} />
    </ScrollView>
  </PreviewCard>
);

/**
 * Needs a task, so the screen mounts it only after checking for one. A task without `voice_info`
 * loses just the voice card; script and audio remain.
 */
function Cards({ task }: { task: DubbingTask }) {
  const controller = new DubbingPreviewController(task);
  const navigation = useNavigation();
  // The user may have left while the server was deleting. `goBack` would then close another screen.
  const leave = () => navigation.isFocused() && goBack();
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.page}
      contentContainerStyle={styles.cards}
    >
      {task.voice_info && <ContentAnchor controller={controller} />}
      <ContentText controller={controller} />
      <ContentAudio controller={controller}>
        <ContentTool
          controller={controller}
          onDelete={() => DubbingRecordsController.shared().didDeleteButtonClicked(task, leave)}
        />
      </ContentAudio>
    </ScrollView>
  );
}

export function DubbingPreviewScreen({ route }: ScreenProps<'DubbingPreview'>) {
  // `params` may be undefined. `task` is then undefined too, and the empty notice takes the place
  // of the cards.
  const task = route.params?.task;
  useSilenceOnBlur();
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SloganHeader title={IMG_DUBBING_PREVIEW_TITLE} titleHeight={44} />
      {task ? <Cards task={task} /> : <ListEmpty text="没有可预览的配音" />}
    </Screen>
  );
}

/**
 * A `ScrollView` grows by default. `flexGrow: 0` on `script` keeps its box at the scaled height of
 * 190, so that a long text scrolls instead of stretching the card.
 */
const styles = StyleSheet.create({
  page: { marginTop: spacing.$8 },
  cards: { gap: spacing.$10, paddingHorizontal: spacing.page, paddingBottom: spacing.page },
  voice: {
    borderTopLeftRadius: scaled(16),
    borderTopRightRadius: scaled(16),
    paddingBottom: scaled(16),
  },
  button: { height: scaled(32), paddingHorizontal: scaled(10), borderRadius: scaled(10) },
  round: { borderRadius: scaled(16) },
  square: { width: scaled(32), height: scaled(32), borderRadius: scaled(10) },
  scriptCard: { gap: scaled(16) },
  script: { height: scaled(190), flexGrow: 0 },
  words: { lineHeight: scaled(20), letterSpacing: 0.2, color: colors.textDim },
});

/*
 * Shows one experience task, chosen by the route's `task_type`. The screen passes that type to the
 * shared controller, reloads the task on focus and clears the screenshots when it closes.
 * `Content` then chooses between a missing task, a failed load, the three steps and the review
 * result, while the preview lies above everything in a modal.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useLayoutEffect } from 'react';
import { Image, Modal, ScrollView, StyleSheet, View } from 'react-native';
import {
  BackButton,
  Header,
  ListEmpty,
  LoadFailed,
  PressableIcon,
  Screen,
  useSafeAreaInsetsStyle,
} from '@/components';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { look } from '../components/look';
import { ExperienceTaskController } from './ExperienceTaskController';
import { ReviewState } from './ReviewState';
import { Step1, Step2, Step3 } from './steps';

/**
 * The controller's `previewImageUri` alone decides whether the modal is visible. Both the close
 * icon and the system's close request set it to null.
 */
const ExperienceImagePreviewModal = observer(() => {
  const { previewImageUri: uri, closeImagePreview } = ExperienceTaskController.shared();
  const insets = useSafeAreaInsetsStyle(['top', 'left']);
  return (
    <Modal
      visible={!!uri}
      animationType="fade"
      statusBarTranslucent
      onRequestClose={closeImagePreview}
    >
      <View style={[styles.preview, insets]}>
        {!!uri && <Image source={{ uri }} resizeMode="contain" style={StyleSheet.absoluteFill} />}
        <PressableIcon
          icon="close_1"
          size={22}
          color={colors.white}
          accessibilityLabel="关闭"
          containerStyle={styles.close}
          onPress={closeImagePreview}
        />
      </View>
    </Modal>
  );
});

/**
 * The type is checked first because nothing is requested without one, so neither a result nor a
 * failure could follow. Retrying runs the same load as gaining focus.
 */
const Content = observer(() => {
  const { task, taskType, hasFailed, showsSteps, focus } = ExperienceTaskController.shared();
  if (!taskType) return <ListEmpty text="任务不存在" />;
  if (hasFailed) return <LoadFailed onRetry={focus} />;
  return (
    <ScrollView contentContainerStyle={[look.page, styles.page]}>
      {showsSteps ? (
        <>
          <Step1 />
          <Step2 />
          <Step3 />
        </>
      ) : (
        <ReviewState status={task?.status} />
      )}
    </ScrollView>
  );
});

export function ExperienceTaskScreen({ route }: ScreenProps<'ExperienceTask'>) {
  const { setup, unload, focus } = ExperienceTaskController.shared();
  const taskType = route.params?.task_type;
  // Before the first frame, which would otherwise show the previous task.
  useLayoutEffect(() => {
    if (taskType) setup(taskType);
    // Runs when the screen unmounts and before `setup` for another type. It does not run when the
    // ad or check page opens on top, so the uploads survive that.
    return unload;
  }, [taskType]);
  // Focus effects run after layout effects, so `setup` has already stored the type when the load
  // starts. The task is also reloaded whenever the user comes back from another page.
  useFocusEffect(useCallback(() => focus(), [taskType]));
  return (
    <Screen safeAreaEdges={['bottom']}>
      <ExperienceImagePreviewModal />
      <Header title="广告体验任务" LeftActionComponent={<BackButton />} />
      <Content />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingTop: spacing.$4 },
  preview: { flex: 1, backgroundColor: colors.black },
  close: { alignSelf: 'flex-start', margin: spacing.$8 },
});

/*
 * Shows the buttons below the preview and connects them to the shared controller. As an observer
 * it renders again when the list or the task of the controller changes, so the download button is
 * given the current task without any props from the screen.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/theme';
import { reportSaveFailure } from '../../saving/saveFromTap';
import { ActionButton } from '../components/actions';
import { Md5Button } from '../components/Md5Button';
import { TaskDownloadButton } from '../components/TaskDownloadButton';
import { SourcePreviewController } from './SourcePreviewController';

/** Files of the phone have no title. They can only be saved. */
export const PreviewFooter = observer(() => {
  // The two handlers can be taken off the controller because it binds its methods to itself.
  const { sourceList, task, onCopyPress, onSavePress } = SourcePreviewController.shared();
  // The first item decides for the whole list. An empty title still counts as a title, since the
  // comparison is with undefined.
  const hasTitle = sourceList[0]?.title !== undefined;
  return (
    <View style={styles.bar}>
      {hasTitle && (
        <>
          <Md5Button type="default" />
          <ActionButton
            flex={83}
            type="default"
            iconProps={{ icon: 'link_1', size: 22 }}
            text="复制"
            textProps={{ weight: '500' }}
            enableHaptics
            onPress={onCopyPress}
          />
        </>
      )}
      <TaskDownloadButton
        task={task}
        radius={radius.$12}
        onPress={() => onSavePress().catch(reportSaveFailure)}
        style={styles.save}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: spacing.$8,
    marginTop: spacing.$16,
    marginHorizontal: spacing.page,
    padding: spacing.$10,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.12)',
    borderRadius: 24,
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
  save: { flex: 151 },
});

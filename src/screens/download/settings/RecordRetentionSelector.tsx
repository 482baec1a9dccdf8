/*
 * Shows the preset limits for finished download records as radio rows in a sheet. The current
 * limit comes from the shared `DownloadSettingsStore`, and as the component is an observer, the
 * mark follows the store. A choice is written to the store first and then closes the sheet through
 * `onClose`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { PressableButton, SelectionSheet } from '@/components';
import { spacing } from '@/theme';
import { RadioLine } from './choices';
import {
  DOWNLOAD_RECORD_RETENTION_PRESETS,
  DownloadSettingsStore,
  downloadRecordRetentionLabel,
} from './DownloadSettingsStore';

export const RecordRetentionSelector = observer(({ onClose }: { onClose: () => void }) => {
  // The setter is called without its store, so it must not depend on how it is called.
  const { maxCompletedFailedRecordCount, setMaxCompletedFailedRecordCount } =
    DownloadSettingsStore.shared();
  return (
    <SelectionSheet
      title="下载管理中列表保留条数"
      note="仅限制已完成记录，进行中与失败的任务全部保留，移除记录不删本地文件"
      onClose={onClose}
    >
      {DOWNLOAD_RECORD_RETENTION_PRESETS.map((count) => {
        const label = downloadRecordRetentionLabel(count);
        const isCurrent = count === maxCompletedFailedRecordCount;
        // Row and radio share this handler, so a tap on either one saves and closes.
        const choose = () => {
          setMaxCompletedFailedRecordCount(count);
          onClose();
        };
        return (
          <PressableButton key={count} style={styles.row} onPress={choose}>
            <RadioLine label={label} isCurrent={isCurrent} onChoose={choose} />
          </PressableButton>
        );
      })}
    </SelectionSheet>
  );
});

const styles = StyleSheet.create({
  row: { justifyContent: 'center', height: 44, paddingHorizontal: spacing.$8 },
});

/*
 * Shows how far a task has come, or how it ended. `progressVisible` splits the section: while it
 * is set, there is a bar with the current step below it; otherwise a completed task links to its
 * folder, a failed one to the reason, and a note may follow. The size shares the line with either
 * of them.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, FailedMark, PressableIcon, ProgressBar, shrinkToFit, Text } from '@/components';
import { formatFileSize } from '@/services/formatters';
import { reportFailure } from '@/services/request';
import { colors, spacing } from '@/theme';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { showM3u8Help } from './M3u8HelpModal';
import { statusText } from './statusText';

interface Props {
  item: DownloadTaskStore;
  didItemFailReasonButtonClicked: (item: DownloadTaskStore) => void;
}

/**
 * `as const` keeps "11" and "500" as literal types; widened to `string`, they would no longer fit
 * props that accept just certain sizes and weights.
 */
const label = { ...shrinkToFit, size: '11', weight: '500' } as const;

/**
 * Catches the rejection here, because the press handler drops the result and nobody else would
 * notice. The user gets the error's own message.
 */
const openFileDir = (item: DownloadTaskStore): void => {
  item.openFileDir().catch((error) => reportFailure(error, error.message));
};

/**
 * An observer of its own, as the description of the folder is read here and not in the section.
 * `Failed` below reads nothing from the task and can do without.
 */
const Completed = observer(({ item }: { item: DownloadTaskStore }) => (
  <Button
    type="text"
    text={item.openFileDirDescription}
    textProps={{ ...label, style: styles.text }}
    iconProps={{ icon: 'check_blue', size: 12 }}
    rightIconProps={{ icon: 'arrow_blue', size: 10 }}
    gap={3}
    hitSlop={6}
    style={styles.result}
    onPress={() => openFileDir(item)}
  />
));

const Failed = ({ onPress }: { onPress: () => void }) => (
  <Button
    type="text"
    text="下载失败 查看失败原因"
    textProps={{ ...label, style: styles.error }}
    LeftActionComponent={<FailedMark />}
    rightIconProps={{ icon: 'arrow_blue', size: 10, color: colors.error }}
    gap={3}
    hitSlop={6}
    style={styles.result}
    onPress={onPress}
  />
);

/**
 * Serves each status with visible progress, and the wording comes from `statusText`. The help icon
 * joins in while transcoding, the step that takes playlists through download and conversion.
 */
const Unfinished = observer(({ item }: { item: DownloadTaskStore }) => {
  // Dim text for a task that waits or is paused, tinted text for one that is working.
  const isResting = item.status === 'pending' || item.status === 'paused';
  return (
    <View style={styles.unfinished}>
      <Text
        {...label}
        text={statusText(item)}
        style={[styles.text, { color: isResting ? colors.textDim : colors.tint }]}
      />
      {item.status === 'transcoding' && (
        <PressableIcon
          icon="help_1"
          size={14}
          color={colors.textDim}
          accessibilityLabel="M3U8 格式说明"
          hitSlop={8}
          onPress={showM3u8Help}
        />
      )}
    </View>
  );
});

/** Progress or result of a task. */
export const ContentItemStatusSection = observer((props: Props) => {
  const { item, didItemFailReasonButtonClicked } = props;
  const { status } = item;
  // A failed task explains its error, any other its warning. The note is drawn only without
  // progress, so a warning that comes up during the download stays hidden until the progress has
  // gone.
  const note = status === 'failed' ? item.errorMessage : item.warningMessage;
  return (
    <View style={styles.section}>
      {item.progressVisible && <ProgressBar progress={item.progress} />}
      <View style={styles.line}>
        {status === 'completed' && <Completed item={item} />}
        {status === 'failed' && <Failed onPress={() => didItemFailReasonButtonClicked(item)} />}
        {item.progressVisible && <Unfinished item={item} />}
        {item.sizeVisible && (
          <Text
            text={formatFileSize(item.size)}
            size="10"
            numberOfLines={1}
            style={[styles.note, styles.size]}
          />
        )}
      </View>
      {!item.progressVisible && !!note && (
        <Text text={note} size="10" numberOfLines={2} style={styles.note} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: spacing.$6 },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.$4,
    minHeight: 16,
  },
  unfinished: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  text: { flexShrink: 1 },
  /** Shrinks down to this width before the size moves to the next line. */
  result: { flexGrow: 1, flexShrink: 1, flexBasis: 100, justifyContent: 'flex-start' },
  error: { color: colors.error },
  note: { color: colors.textDim },
  size: { flexShrink: 0 },
});

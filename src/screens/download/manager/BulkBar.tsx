/*
 * Draws the bar above the list: the number of results during a search, the limit of simultaneous
 * downloads, and buttons that act on many tasks at once. The controller's mode, search text and
 * filter decide which of them appear. Taps go to the controller or to the bulk actions; the bar
 * itself changes no task.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, type ButtonProps, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DownloadSettingsStore } from '../settings/DownloadSettingsStore';
import { onPauseAllWithToast, onRetryAllFailedWithToast, onStartAllWithToast } from './bulkActions';
import { DownloadController } from './DownloadController';
import { platformSizes } from './platformSizes';

const { iconSize, textSize } = platformSizes.sourceParseInputFooter;

/**
 * `style` is taken out of the props so that it adds to the base style instead of replacing it. The
 * clear button relies on this: it keeps the height of 24, while its own padding of 0 wins and
 * leaves room for the text in a width of 52. Other props come last and override the defaults.
 */
const ActionButton = ({ style, ...props }: ButtonProps) => (
  <Button
    type="assistant"
    textProps={{ size: textSize }}
    radius={radius.$6}
    style={[styles.button, style]}
    {...props}
  />
);

const ClearButton = ({ onPress }: { onPress: () => void }) => (
  <ActionButton
    text="清空"
    iconProps={{ icon: 'delete_gray', size: iconSize }}
    gap={2}
    style={styles.clear}
    onPress={onPress}
  />
);

/**
 * Shows the limit and opens the dialog to change it. A limit of 0 stands for no limit and is shown
 * as such, not as a number.
 */
const Threads = observer(() => {
  const { threads } = DownloadSettingsStore.shared();
  const { setThreadModalVisible } = DownloadController.shared();
  return (
    <View style={styles.threads}>
      <Text text="同时下载数：" size="12" weight="500" />
      <Button
        type="text"
        text={threads === 0 ? '无限制' : threads}
        textProps={{ size: '12', weight: '500' }}
        rightIconProps={{ icon: 'arrow_blue', size: 14, color: colors.tint, style: styles.down }}
        gap={2}
        hitSlop={8}
        onPress={() => setThreadModalVisible(true)}
      />
    </View>
  );
});

/**
 * Scrolls when the buttons don't fit beside the limit. With room to spare, `flexGrow` stretches
 * the content so that they sit at the right edge.
 */
const Buttons = ({ children }: { children: ReactNode }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.scroller}
    contentContainerStyle={styles.buttons}
  >
    {children}
  </ScrollView>
);

/**
 * Picks the buttons by the first rule that applies: editing, then search, then filter.
 */
const Actions = observer(() => {
  const controller = DownloadController.shared();
  const { isEditing, statusFilter, searchText } = controller;
  const clearAll = <ClearButton onPress={controller.didRemoveAllButtonClicked} />;
  // Checked before the search, so the button to clear stays available when someone edits the
  // results of a search.
  if (isEditing) return <Buttons>{clearAll}</Buttons>;
  // Outside editing, a search leaves just the count of results in the bar.
  if (searchText) return null;
  // Completed tasks have nothing to pause or start, and clearing them has its own handler,
  // separate from the one that removes all.
  if (statusFilter === 'completed') {
    return (
      <>
        <Threads />
        <ClearButton onPress={controller.didClearCompletedButtonClicked} />
      </>
    );
  }
  // Under the filter for failed tasks, retrying takes the place of both pausing and starting.
  const hasFailed = statusFilter === 'failed';
  return (
    <>
      <Threads />
      <Buttons>
        {!hasFailed && <ActionButton text="全部暂停" onPress={onPauseAllWithToast} />}
        {hasFailed ? (
          <ActionButton text="全部重试" onPress={onRetryAllFailedWithToast} />
        ) : (
          <ActionButton text="全部开始" onPress={onStartAllWithToast} />
        )}
        {clearAll}
      </Buttons>
    </>
  );
});

/** The limit of simultaneous downloads, and the actions for all tasks. */
export const BulkBar = observer(() => {
  const { searchText, filteredTaskCount } = DownloadController.shared();
  return (
    <View style={styles.bar}>
      {!!searchText && (
        <Text
          text={`共找到 ${filteredTaskCount} 个结果`}
          size="12"
          weight="500"
          numberOfLines={1}
          style={styles.found}
        />
      )}
      <Actions />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.$8,
    minHeight: 40,
    paddingHorizontal: spacing.$12,
  },
  found: { color: colors.textDim },
  threads: { flexDirection: 'row', alignItems: 'center' },
  down: { transform: [{ rotate: '90deg' }] },
  scroller: { flex: 1 },
  buttons: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', gap: spacing.$6 },
  button: { height: 24, paddingHorizontal: spacing.$8 },
  clear: { width: 52, paddingHorizontal: 0 },
});

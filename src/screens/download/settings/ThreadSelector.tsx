/*
 * Lets the user choose how many downloads run at the same time. The number comes from the shared
 * `DownloadSettingsStore`, but the mark is drawn from local state that starts with it. A choice
 * updates the mark, asks for the sheet to close and then stores the number.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, PressableButton, SelectionSheet, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { ChoiceLabel } from './choices';
import { DownloadSettingsStore } from './DownloadSettingsStore';

/**
 * `count` is the stored value and also the React key, so it must be unique. 0 stands for no limit,
 * so code that reads the setting must not treat it as "no downloads".
 */
const THREAD_COUNT_OPTIONS = [
  { title: '1 个', count: 1, description: '按顺序下载每个素材' },
  { title: '3 个', count: 3, description: '适合日常保存少量素材' },
  { title: '5 个', count: 5, description: '适合网络稳定时批量保存' },
  { title: '10 个', count: 10, description: '适合高速网络，占用较多带宽' },
  { title: '20 个', count: 20, description: '适合大批量下载，手机可能发热' },
  { title: '无限制', count: 0, description: '全部素材同时开始下载' },
];

export function ThreadSelector({ onClose }: { onClose: () => void }) {
  const { threads, setThreads } = DownloadSettingsStore.shared();
  // This component is no observer, so a change in the store alone would not move the mark.
  const [marked, setMarked] = useState(threads);

  function choose(count: number) {
    setMarked(count);
    onClose();
    setThreads(count);
  }

  return (
    <SelectionSheet title="选择同时下载数" onClose={onClose}>
      {THREAD_COUNT_OPTIONS.map(({ title, count, description }) => (
        <PressableButton
          key={count}
          accessibilityState={{ selected: count === marked }}
          style={styles.row}
          onPress={() => choose(count)}
        >
          <View style={styles.texts}>
            <ChoiceLabel label={title} isCurrent={count === marked} />
            <Text text={description} size="12" style={styles.note} />
          </View>
          {count === marked && <Icon icon="check_normal" size={20} />}
        </PressableButton>
      ))}
      <Text
        text="建议根据实际网络情况，选择同时下载视频个数"
        size="12"
        style={[styles.note, styles.hint]}
      />
    </SelectionSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: spacing.$8,
  },
  texts: { gap: spacing.$2 },
  note: { color: colors.textDim },
  hint: { textAlign: 'center' },
});

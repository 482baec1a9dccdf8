/*
 * Shows how much the caches hold and how much space is free, and clears the caches on request.
 * Both numbers come from `readSizes`, which runs once the screen has opened, after the counts of
 * the download statuses change, and after each attempt to clear. A further button leads to
 * customer service.
 */
import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { fileSystem } from '@/platform/fileSystem';
import { formatFileSize } from '@/services/formatters';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { clearAppCache, getAppCacheSize } from '../queue/appCache';
import { DownloadStore } from '../queue/DownloadStore';
import { useAfterOpening } from './useAfterOpening';

const Size = ({ bytes }: { bytes: number }) => (
  <Text text={formatFileSize(bytes, 0)} size="11" weight="500" style={styles.size} />
);
const Word = ({ text }: { text: string }) => <Text text={text} size="11" style={styles.word} />;

/** Shows the size of the caches and the free space, with a button to clear the caches. */
export function CacheLine() {
  // Both are 0 until the first reading has arrived.
  const [sizes, setSizes] = useState({ cached: 0, free: 0 });
  const isOpen = useAfterOpening();

  // Reads both at the same time and stores them together, so the line never pairs a new cache size
  // with an old free space. If either reading fails, the former numbers stay and the caller gets
  // the error.
  async function readSizes() {
    const [cached, free] = await Promise.all([getAppCacheSize(), fileSystem.freeSpace()]);
    setSizes({ cached, free });
  }

  // Reads the sizes again before the toast, so that the numbers are up to date when it appears,
  // and does so after an unsuccessful attempt as well. Errors thrown on the way are left to the
  // button's `catch`.
  async function clear() {
    const isCleared = await clearAppCache();
    await readSizes();
    if (isCleared) showToast('清除缓存成功', { type: 'success' });
    else showToast('清除缓存失败', { type: 'error' });
  }

  // The first reading runs at once; `delay` holds back only the later ones. Changes within the
  // same 3 seconds share one reading: three downloads that end one second apart cause one, not
  // three. The returned disposer ends the reaction when the component unmounts.
  useEffect(() => {
    if (!isOpen) return;
    // A paused download can be cleared, and a deleted one leaves room, once its work has ended.
    return reaction(
      () => DownloadStore.shared().statusCounts,
      () => quietly(readSizes()),
      { fireImmediately: true, delay: 3000 },
    );
  }, [isOpen]);

  return (
    <View style={styles.line}>
      <View style={styles.sizes}>
        <Word text="已缓存" />
        <Size bytes={sizes.cached} />
        <Word text="/剩余" />
        <Size bytes={sizes.free} />
        <Word text="空间" />
      </View>
      <Button
        type="assistant"
        text="清除缓存"
        textProps={{ size: '11' }}
        radius={radius.$6}
        style={styles.clear}
        onPress={() => clear().catch((error) => reportFailure(error, '清除缓存失败'))}
      />
      <View style={styles.gap} />
      <Button
        type="text"
        text="有问题找客服"
        textProps={{ size: '11' }}
        rightIconProps={{ icon: 'arrow_blue', size: 10 }}
        gap={2}
        hitSlop={8}
        onPress={toKeFu}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing.$8,
    paddingTop: spacing.$10,
    paddingBottom: spacing.$10,
    paddingHorizontal: spacing.$12,
  },
  sizes: { flexDirection: 'row', alignItems: 'center' },
  size: { color: colors.tint },
  word: { color: colors.textDim },
  clear: { height: 22, paddingHorizontal: spacing.$8 },
  gap: { flex: 1 },
});

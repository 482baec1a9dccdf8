/*
 * Previews the found media in a sheet: a swipeable pager on top, and below it the details and
 * actions of the current item. The pager writes the current index to the shared results, and
 * Details follows that index. What the pager learns on loading, and the download tasks started
 * here, are kept in two observable maps by URL, so swiping back to an item finds them again.
 */
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Modal, SelectionSheet, Text } from '@/components';
import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import type { VideoLoad } from '@/platform/views';
import type { DownloadTaskStore } from '@/screens/download';
import { TaskDownloadButton } from '@/screens/source-parse';
import { formatDuration, formatFileSize } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { didDownloadButtonClicked, didShareButtonClicked } from '../store/actions';
import { SniffController } from '../store/SniffController';
import { PreviewPager } from './PreviewPager';

/**
 * Height outside of the pager: the visible part of the screen above the sheet, and the sheet's
 * title and margins.
 */
const OUTSIDE_HEIGHT = 114 + 73;

/** Keyed by URL. Kept after the sheet has closed. */
interface Notes {
  /**
   * Filled by the pager's onLoad. An entry is missing until the medium has loaded.
   */
  loaded: Map<string, VideoLoad>;
  /**
   * Filled after a save. It lets the button show the item's task again when the user returns to
   * it.
   */
  tasks: Map<string, DownloadTaskStore>;
}

/**
 * Audio shows its length, other media their pixel size, such as "1920 X 1080". Before loading, the
 * fallbacks give a duration of 0 or "0 X 0".
 */
function measuresOf({ media_type }: SniffMediaItem, loaded?: VideoLoad): string {
  if (media_type === 'audio') return formatDuration(loaded?.duration ?? 0);
  return `${loaded?.naturalSize.width ?? 0} X ${loaded?.naturalSize.height ?? 0}`;
}

/**
 * Takes the maps as props but the current item from the shared results, so a swipe re-renders this
 * part without the modal passing an index.
 */
const Details = observer(({ loaded, tasks }: Notes) => {
  const { data, previewSourceIndex } = SniffController.shared().results;
  const item = data[previewSourceIndex];
  // The index can point past the data, for instance when the list is empty.
  if (!item) return null;
  const url = item.source_url;
  // Sends a list of one item and keeps the first task returned. With an empty result the map stays
  // as it was.
  const save = async () => {
    const [task] = await didDownloadButtonClicked([item]);
    // `url` was captured before the await, so the task is filed under the saved item even if the
    // user has swiped on. runInAction is needed because code after an await is outside of any
    // action.
    if (task) runInAction(() => tasks.set(url, task));
  };
  // The download button is keyed by URL, so it is remounted for another item and carries over no
  // state from the previous one. A size of 0 or less is shown as unknown.
  return (
    <>
      <View style={styles.card}>
        <Text text={`${previewSourceIndex + 1}/${data.length}`} size="13" style={styles.position} />
        <View style={styles.row}>
          <Text text="格式" size="11" weight="500" style={styles.tag} />
          <Text text={item.format.toUpperCase()} size="15" weight="600" />
        </View>
        <Text
          text={`${measuresOf(item, loaded.get(url))}  ${item.size > 0 ? formatFileSize(item.size, 1) : '大小未知'}`}
          size="13"
          style={styles.dim}
        />
      </View>
      <View style={styles.row}>
        <Button
          type="info"
          text="分享"
          textProps={{ weight: '500' }}
          iconProps={{ icon: 'share_1', size: 18 }}
          enableHaptics
          style={styles.share}
          onPress={() => didShareButtonClicked([item])}
        />
        <TaskDownloadButton
          key={url}
          task={tasks.get(url)}
          to={item.media_type === 'audio' ? '文件' : '相册'}
          radius={radius.$12}
          style={styles.save}
          onPress={save}
        />
      </View>
    </>
  );
});

export const PreviewModal = observer(() => {
  const { isPreviewModalVisible, closePreview } = SniffController.shared().results;
  // A fixed height is needed because the pager fills what Details leaves over. A window 844 high
  // gives 844 - 187 = 657.
  const height = useWindowDimensions().height - OUTSIDE_HEIGHT;
  // The initializer creates the maps once, and they live as long as this component, not just while
  // the sheet is open. `deep: false` stores loads and task stores as they are, without converting
  // them to observables.
  const [notes] = useState<Notes>(() => ({
    loaded: observable.map([], { deep: false }),
    tasks: observable.map([], { deep: false }),
  }));
  return (
    <Modal model="sheet" isVisible={isPreviewModalVisible} onBackdropPress={closePreview}>
      <SelectionSheet title="预览1" onClose={closePreview}>
        <View style={[styles.body, { height }]}>
          <View style={styles.pager}>
            <PreviewPager onLoad={(url, load) => runInAction(() => notes.loaded.set(url, load))} />
          </View>
          <Details {...notes} />
        </View>
      </SelectionSheet>
    </Modal>
  );
});

/**
 * The pager's negative margins widen it by $16 on both sides. Its pages are as wide as the window
 * and put the same $16 back as padding.
 */
const styles = StyleSheet.create({
  body: { gap: spacing.$12 },
  pager: { flex: 1, marginHorizontal: -spacing.$16 },
  card: {
    gap: spacing.$6,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  position: {
    position: 'absolute',
    top: spacing.$12,
    right: spacing.$12,
    color: colors.textSecondary,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  tag: {
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$4,
    color: colors.tint,
    backgroundColor: colors.tint10,
  },
  dim: { color: colors.textSecondary },
  share: { flex: 1, height: 43, borderRadius: radius.$12 },
  save: { flex: 1.2 },
});

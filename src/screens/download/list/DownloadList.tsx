/*
 * Shows the controller's filtered tasks as a virtualized list, with a skeleton before the screen
 * has opened and a text when nothing matches. Rows are keyed by uid, so a card stays with its task
 * when the order changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { ListEmpty, RowList, type RowProps } from '@/components';
import { spacing } from '@/theme';
import { DownloadController } from '../manager/DownloadController';
import { useAfterOpening } from '../manager/useAfterOpening';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { ContentItem } from './ContentItem';
import { ContentSkeleton } from './ContentSkeleton';

/**
 * Reads `isEditing` itself, so that a switch of the mode reaches the rows without new props from
 * the list. Defined outside `DownloadList` to remain the same component between renders.
 */
const Row = observer(({ item }: RowProps<DownloadTaskStore>) => (
  <ContentItem item={item} isEditing={DownloadController.shared().isEditing} />
));

/** The tasks that match the search and filter. */
export const DownloadList = observer(() => {
  const isOpen = useAfterOpening();
  const { filteredTaskList } = DownloadController.shared();
  // Comes before the check for an empty list, so that "no records" can't flash up during the
  // opening.
  if (!isOpen) return <ContentSkeleton />;
  if (!filteredTaskList.length) return <ListEmpty text="暂无下载记录" />;
  return (
    <RowList
      items={filteredTaskList}
      keyOf={({ uid }) => uid}
      Row={Row}
      // Expensive rows: a larger window would cost frames while scrolling.
      windowSize={5}
      maxToRenderPerBatch={1}
      showsVerticalScrollIndicator={false}
      alwaysBounceVertical
      overScrollMode="always"
      style={styles.list}
      contentContainerStyle={styles.rows}
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { paddingTop: spacing.$4 },
});

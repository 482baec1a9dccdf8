/*
 * Renders the summary bar above the batch results: a line of counts, the small bulk actions and
 * the button that saves everything. It reads the shared batch controller inside an observer, so it
 * redraws as results arrive, and it renders nothing while there are no results. The copy and cover
 * actions are handed the current source list, whereas the export and save-all calls leave the
 * choice of data to the results controller.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Button, Text } from '@/components';
import { quietly } from '@/services/quietly';
import { colors, radius } from '@/theme';
import { type BulkHeaderProps, ResultHeader, SmallActions } from '../../frame/ResultHeader';
import { pointOf } from '../../saving/saveFromTap';
import { BatchContentController } from '../store/BatchContentController';

/** Shows the number of results, with actions for all of them. */
export const ContentHeader = observer((page: BulkHeaderProps) => {
  // The total comes from the link list and the other two counts from the results, so the total can
  // be ahead of them while links still wait.
  const { links, results } = BatchContentController.shared();
  const { sourceList, successCount, failCount } = results;
  if (!sourceList.length) return null;
  return (
    <ResultHeader
      {...page}
      middle={
        <Text
          text={`共 ${links.length} 个，成功 ${successCount}，失败 ${failCount}`}
          size="12"
          style={styles.counts}
        />
      }
      style={styles.header}
    >
      <SmallActions
        enableHaptics={false}
        onLinks={() => results.didCopyLinkButtonClicked(sourceList)}
        onTexts={() => results.didCopyTextButtonClicked(sourceList)}
        onCovers={(event) => results.didDownloadPosterButtonClicked(pointOf(event), sourceList)}
        onExport={() => quietly(results.didExportExcelButtonClicked())}
      />
      <Button
        type="primary-linear-gradient"
        text="保存全部素材"
        textProps={{ size: '16', weight: '700' }}
        radius={radius.$12}
        onPress={(event) => results.didDownloadAllMaterialsButtonClicked(pointOf(event))}
        style={styles.saveAll}
      />
    </ResultHeader>
  );
});

const styles = StyleSheet.create({
  header: { borderWidth: 1, borderBottomWidth: 0, borderColor: '#D6E6FF' },
  counts: { color: colors.textDim },
  saveAll: { flex: 1, height: 43 },
});

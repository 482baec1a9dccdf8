/*
 * Connects each result row to its actions. The list takes its rows from the shared controller's
 * results, and every row passes its own data to the same copy and download methods. Positions
 * matter throughout: redo, quality choice and video download identify a row by its index.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { quietly } from '@/services/quietly';
import { toKeFu } from '@/services/webPages';
import { colors, spacing } from '@/theme';
import { showReportLinkModal } from '../../report/ReportLinkModalController';
import { pointOf } from '../../saving/saveFromTap';
import { SourceParseController } from '../../stores/SourceParseController';
import { BatchContentController } from '../store/BatchContentController';
import type { BatchRow } from '../store/BatchLink';
import { ContentItem } from './ContentItem';

interface RowProps {
  row: BatchRow;
  /**
   * Counts from 0 for the controller's methods; the number shown is one higher, so index 0 appears
   * as 1.
   */
  index: number;
}

/** An observer of its own, so that a new result doesn't render the other rows. */
const Row = observer(({ row: { link, info }, index }: RowProps) => {
  const { results, didRedoButtonClicked } = BatchContentController.shared();
  // The methods of `results` take a list, so a single row wraps its result in one.
  const only = [info];
  return (
    <ContentItem
      index={index + 1}
      listIndex={index}
      data={info}
      link={link.text}
      onLink={() => results.didCopyLinkButtonClicked(only)}
      onText={() => results.didCopyTextButtonClicked(only)}
      onPoster={(event) => results.didDownloadPosterButtonClicked(pointOf(event), only)}
      onAudio={(event) => results.didDownloadAudioButtonClicked(pointOf(event), only)}
      onVideo={(event) => results.didDownloadVideoButtonClicked(pointOf(event), only, [index])}
      onAlbum={(event) => results.didDownloadAlbumButtonClicked(pointOf(event), only)}
      onReport={() => showReportLinkModal(link.text)}
      onKf={toKeFu}
      onRedo={() => quietly(didRedoButtonClicked(index))}
      onPress={() => SourceParseController.shared().showPreview(info)}
      onFpsPress={() => results.openBatchFpsModal(index)}
    />
  );
});

/** Results in the order of their links. `minHeight` lets a few rows fill the page. */
export const BatchRows = observer(({ minHeight }: { minHeight: number }) => (
  <View style={[styles.list, { minHeight }]}>
    {BatchContentController.shared().results.rows.map((row, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
      <Row key={index} row={row} index={index} />
    ))}
  </View>
));

/**
 * The background belongs to the list, so with `minHeight` it also covers the space below a few
 * rows.
 */
const styles = StyleSheet.create({
  list: { gap: 10, padding: spacing.page, backgroundColor: colors.white },
});

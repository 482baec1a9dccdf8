/*
 * Lists the works of a homepage in a windowed list and connects each card to the controller by the
 * work's index. Copying and saving use the same controller methods as the bulk header, with a list
 * of one item. The list also owns the quality sheet: a card reports its index, the sheet opens for
 * that work, and the confirmed quality goes back to the controller.
 */
import { observer } from 'mobx-react-lite';
import { memo, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toKeFu } from '@/services/webPages';
import { colors, spacing } from '@/theme';
import { getMergeableAudioUriFromInfoList } from '../../model/sources';
import { showReportLinkModal } from '../../report/ReportLinkModalController';
import { FpsSettingModal } from '../../results/quality/FpsSettingModal';
import { SourceParseController } from '../../stores/SourceParseController';
import { WindowedRows } from '../windowed/WindowedRows';
import { ContentProfilePendingAutoParsingDescriptionModal } from './ContentProfilePendingAutoParsingDescriptionModal';
import { ContentProfilePendingItem } from './ContentProfilePendingItem';
import type { SourceParseMixProfilePendingController } from './SourceParseMixProfilePendingController';
import type { SourceParsePendingItem } from './SourceParsePendingItem';

/**
 * No work has this index, so `sourceList[NONE]` is undefined and the quality sheet stays
 * unmounted.
 */
const NONE = -1;
const USUAL_HEIGHT = 102;

/**
 * Works without a URL fall back to their position, which stays the same when a further page is
 * appended.
 */
const keyOf = ({ pending }: SourceParsePendingItem, index: number): string =>
  pending.video_url || `pending-${index}`;

/**
 * A press does nothing while the work is waiting or being parsed, or if its request ended without
 * a result.
 */
function preview({ status, result }: SourceParsePendingItem): void {
  if (status === 'completed' && result) SourceParseController.shared().showPreview(result);
}

/**
 * These props have to keep their identity for the memo to help. The controller replaces just the
 * changed item's object, and `onFps` is a state setter, which React keeps stable; an inline
 * closure in its place would render every mounted row again.
 */
interface RowProps {
  works: SourceParseMixProfilePendingController;
  item: SourceParsePendingItem;
  index: number;
  onFps: (index: number) => void;
}

/** Memoised, so that only a changed work renders. */
const Row = memo(({ works, item, index, onFps }: RowProps) => {
  // Serves both the first attempt and a retry, since the controller does not check the earlier
  // status.
  const parse = () => works.didItemParseButtonClicked(index);
  return (
    <ContentProfilePendingItem
      index={index + 1}
      data={item}
      onPress={() => preview(item)}
      onParse={parse}
      onRedo={parse}
      onReport={() => showReportLinkModal(item.pending.video_url)}
      onKf={toKeFu}
      onLink={() => works.didCopyLinkButtonClicked([item])}
      onText={() => works.didCopyTextButtonClicked([item])}
      onPoster={() => works.didDownloadPosterButtonClicked([item])}
      onAudio={() => works.didDownloadAudioButtonClicked([item])}
      onVideo={() => works.didDownloadVideoButtonClicked([item])}
      onFps={() => onFps(index)}
    />
  );
});

interface Props {
  works: SourceParseMixProfilePendingController;
  /** Shown below the last work. */
  footer: ReactNode;
}

/** The works of a homepage that are extracted one at a time. */
export const ContentProfilePending = observer(({ works, footer }: Props) => {
  // Holds an index instead of the item, because the controller replaces item objects on every
  // change and a stored one would go stale.
  const [chosen, setChosen] = useState(NONE);
  // Looked up on each render, so the sheet sees the current quality list and selection.
  const choosing = works.sourceList[chosen];

  return (
    <View style={styles.page}>
      <WindowedRows
        items={works.sourceList}
        keyOf={keyOf}
        usualHeight={USUAL_HEIGHT}
        renderRow={(item, index) => (
          <Row works={works} item={item} index={index} onFps={setChosen} />
        )}
      />
      {footer}
      {choosing?.fpsList && (
        <FpsSettingModal
          isVisible
          selected={choosing.selectedFpsIndex ?? 0}
          fpsList={choosing.fpsList}
          mergeableAudioUri={getMergeableAudioUriFromInfoList(choosing.result?.info_list)}
          // The sheet resets `chosen` on closing, before it calls `onConfirmPress`, so this uses
          // its old value.
          onConfirmPress={(fps) => works.setSourceSelectedFpsIndex(chosen, fps)}
          onClose={() => setChosen(NONE)}
        />
      )}
      <ContentProfilePendingAutoParsingDescriptionModal works={works} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: spacing.page, backgroundColor: colors.white },
});

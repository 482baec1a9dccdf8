/*
 * Shows the subtitles of a task as a list that follows playback and lets the user edit lines in
 * place. One LineCursor links the parts: rows report taps and typing to it, the footer's player
 * feeds it progress, and a reaction on its active index scrolls the list. Row positions come from
 * a RowHeights table that starts with estimates and takes in real heights as rows are laid out, so
 * the list can jump to rows it has not rendered yet.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { type FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ListEmpty, RowList, type RowProps } from '@/components';
import type { TextParseLine } from '@/tasks';
import { spacing } from '@/theme';
import { ProcessingPanel } from '../parts/ProcessingPanel';
import { ResultFooter } from '../player/ResultFooter';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';
import { ContentSrtItem, estimateRowHeight } from './ContentSrtItem';
import { LineCursor } from './LineCursor';
import { RowHeights } from './RowHeights';
import { tabStyles } from './tabStyles';

const subtitles = () => TextParseResultController.shared().task?.result_srt ?? [];
/**
 * Lines are identified by position throughout: the cursor, the height table and the controller's
 * subtitle calls use the same index.
 */
const keyOf = (_: TextParseLine, index: number) => String(index);

const SubtitleList = observer(({ cursor }: { cursor: LineCursor }) => {
  const lines = subtitles();
  const { fontSize } = ResultPreferences.shared();
  const { width } = useWindowDimensions();
  const list = useRef<FlatList<TextParseLine>>(null);
  const estimated = useMemo(
    () => new RowHeights(lines.length, (at) => estimateRowHeight(lines[at]?.text, fontSize, width)),
    [lines.length, fontSize, width],
  );
  // The row component below is created once, so it reaches the newest table through this ref. Had
  // it captured the first table, heights measured after a change of font size or width would go
  // into a discarded one.
  const heights = useRef(estimated);
  heights.current = estimated;

  // A stable component, because the list renders all cells for each batch, and a row only skips
  // that if its props are unchanged.
  const Row = useMemo(() => {
    const onHeight = (index: number, height: number) => heights.current.measured(index, height);
    return (row: RowProps<TextParseLine>) => (
      <ContentSrtItem {...row} cursor={cursor} onHeight={onHeight} />
    );
  }, []);

  // A reaction does not run for the initial index, so mounting causes no scroll. Choosing and
  // editing happen in one MobX action, so the editing index is already set when this runs. The
  // effect returns the disposer, which stops the reaction on unmounting.
  useEffect(
    () =>
      reaction(
        () => cursor.activeIndex,
        (index) => {
          // Scrolls an edited line further up, above the keyboard.
          const viewPosition = cursor.isEditing(index) ? 0.25 : 0.5;
          // scrollToIndex throws for an index beyond the list, hence the check against the current
          // lines.
          if (index < subtitles().length) list.current?.scrollToIndex({ index, viewPosition });
        },
      ),
    [],
  );

  return (
    <RowList
      ref={list}
      items={lines}
      keyOf={keyOf}
      Row={Row}
      getItemLayout={(_, index) => estimated.layoutOf(index)}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={<ListEmpty text="暂无字幕" />}
      contentContainerStyle={styles.rows}
    />
  );
});

export const ContentSrt = observer(() => {
  // Starts with the first subtitle highlighted. It is created before the early return below,
  // because hooks must run in the same order on every render, and so it also outlives the
  // processing panel.
  const [cursor] = useState(() => new LineCursor(subtitles, 0));
  if (TextParseResultController.shared().subtitleLoading) return <ProcessingPanel />;
  return (
    <>
      <View style={[tabStyles.panel, styles.panel]}>
        <SubtitleList cursor={cursor} />
      </View>
      <ResultFooter tab="srt" playerRef={cursor.player} onProgress={cursor.follow} />
    </>
  );
});

const styles = StyleSheet.create({
  panel: { paddingTop: spacing.$8 },
  rows: { paddingBottom: 44 },
});

/*
 * Shows a task's transcript split by speaker, one segment per entry with its speaker tag, time
 * range and text. A tap goes to a LineCursor, which highlights the segment and seeks the player in
 * the footer; in the other direction the footer reports playback progress to the same cursor,
 * which moves the highlight. List and cursor read the same array from the shared result
 * controller, so an index means the same segment to both.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ListEmpty, RowList, type RowProps, Text } from '@/components';
import type { TextParseLine } from '@/tasks';
import { colors, spacing } from '@/theme';
import { CharacterCount } from '../../components/CharacterCount';
import { timeRange } from '../export/formats';
import { SpeakerTag } from '../parts/SpeakerTag';
import { ResultFooter } from '../player/ResultFooter';
import { SourceCard } from '../source/SourceCard';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';
import { LineCursor } from './LineCursor';
import { tabStyles } from './tabStyles';

/**
 * A function and not a value, so that the cursor reads the current task at every call. Without a
 * task or result it yields an empty list.
 */
const segments = () => TextParseResultController.shared().task?.result_speaker_text ?? [];

const Segment = observer(
  ({ item, index, cursor }: RowProps<TextParseLine> & { cursor: LineCursor }) => {
    const { fontSize } = ResultPreferences.shared();
    const tint = cursor.isActive(index) && styles.tinted;
    return (
      <Pressable style={styles.segment} onPress={() => cursor.choose(index)}>
        <View style={styles.head}>
          <SpeakerTag speakerId={item.speaker_id} />
          <Text text={timeRange(item)} size="14" weight="500" style={[styles.time, tint]} />
        </View>
        <Text text={item.text} style={[tabStyles.text, { fontSize }, tint]} />
      </Pressable>
    );
  },
);

export const ContentSpokesperson = observer(() => {
  // No row has index -1, so nothing is highlighted until the user taps a segment or playback
  // reaches one.
  const [cursor] = useState(() => new LineCursor(segments, -1));
  // Keeps one identity across renders, since a new function would count as a new component type.
  // The empty dependency list is enough because the cursor never changes.
  const Row = useCallback(
    (row: RowProps<TextParseLine>) => <Segment {...row} cursor={cursor} />,
    [],
  );
  return (
    <>
      <SourceCard />
      <View style={tabStyles.panel}>
        <RowList
          items={segments()}
          keyOf={(_, index) => String(index)}
          Row={Row}
          ListEmptyComponent={<ListEmpty text="暂无发言人内容" />}
          contentContainerStyle={tabStyles.content}
        />
        <CharacterCount
          text={TextParseResultController.shared().originalText}
          style={tabStyles.count}
        />
      </View>
      <ResultFooter tab="spokesperson" playerRef={cursor.player} onProgress={cursor.follow} />
    </>
  );
});

const styles = StyleSheet.create({
  segment: { gap: spacing.$4, paddingBottom: spacing.$10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10 },
  time: { color: colors.textDim },
  tinted: { color: colors.tint },
});

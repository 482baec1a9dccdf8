/*
 * Shows the script as a grid of characters in which those with several readings can be tapped.
 * `DubbingCorrectScreen` starts and ends the controller's session, `Characters` cuts its words
 * into rows for a virtualized list, and a tap on a `Cell` goes back to the controller, which opens
 * `ModifyModal`. A changed reading arrives as a new word list and is split again.
 */
import { observer } from 'mobx-react-lite';
import { memo, useEffect, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  DeferredContainer,
  ListEmpty,
  RowList,
  type RowProps,
  Screen,
  Spinner,
  Text,
} from '@/components';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, scale, spacing } from '@/theme';
import { SaveHeader } from '../components/SaveHeader';
import { Tips } from '../components/Tips';
import { EditorCard } from '../editor/EditorCard';
import { DubbingCorrectController } from './DubbingCorrectController';
import { ModifyModal } from './ModifyModal';
import { cellsOf, type Row, textOf, toRows, type Word, wordToneOf } from './words';

/**
 * Unit of the grid. `toRows` counts in these cells, so the widths in `Cell` must stay multiples of
 * it or rows would overflow.
 */
const CELL_WIDTH = 22 * scale;

/**
 * Line breaks, and embeds other than readings, have no width and render nothing. A reading is a
 * label, a character with fewer than two readings is plain text, and the others are red buttons.
 * Unchanged words keep their identity when a reading is set, so `memo` can skip their cells.
 */
const Cell = memo(({ word }: { word: Word }) => {
  const width = cellsOf(word) * CELL_WIDTH;
  const reading = wordToneOf(word);
  if (!width) return null;
  if (reading) {
    return <Text text={reading} size="11" numberOfLines={1} style={[styles.label, { width }]} />;
  }
  if (word.wordToneList.length < 2) return <Text text={textOf(word)} style={styles.cell} />;
  return (
    <Text
      text={textOf(word)}
      accessibilityRole="button"
      style={[styles.cell, styles.polyphone]}
      onPress={() => DubbingCorrectController.shared().didWordClicked(word)}
    />
  );
});

const WordRow = memo(({ item }: RowProps<Row>) => (
  <View style={[styles.row, item.endsLine && styles.lineEnd]}>
    {item.words.map((word, index) => (
      <Cell key={String(index)} word={word} />
    ))}
  </View>
));

const Characters = observer(() => {
  const { isLoading, wordList } = DubbingCorrectController.shared();
  // Rounds down to whole cells: if the spacing is 16 and the scale 1, a window 375 wide has room
  // for 343 / 22, so 15 columns.
  const columns = Math.floor((useWindowDimensions().width - 2 * spacing.$16) / CELL_WIDTH);
  const rows = useMemo(() => toRows(wordList, columns), [wordList, columns]);
  if (isLoading) return <Spinner />;
  // Embeds have no text and whitespace is trimmed, so a script made up of just these counts as
  // empty.
  if (!wordList.some((word) => textOf(word)?.trim()))
    return <ListEmpty text="请先输入要配音的内容哦" />;
  return (
    <RowList items={rows} keyOf={(_, at) => String(at)} Row={WordRow} initialNumToRender={24} />
  );
});

export function DubbingCorrectScreen({ route }: ScreenProps<'DubbingCorrect'>) {
  const controller = DubbingCorrectController.shared();
  // The contents are read once, on mounting. `unload` can be returned as it is because the
  // controller binds its methods.
  useEffect(() => {
    void controller.setup(route.params?.contents);
    return controller.unload;
  }, []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SaveHeader
        title="发音纠正"
        leaveBy="close"
        beforeBack={controller.beforeBack}
        onSave={controller.didSaveButtonClicked}
      />
      <Tips text="「标红」为多音字，「标蓝」为单音字，点击选择想要的发音" />
      <EditorCard>
        <Characters />
      </EditorCard>
      <DeferredContainer>
        <ModifyModal />
      </DeferredContainer>
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { height: 32, flexDirection: 'row', alignItems: 'center' },
  lineEnd: { marginBottom: spacing.$16 },
  cell: { width: CELL_WIDTH, lineHeight: 32, textAlign: 'center', color: colors.tint },
  polyphone: { color: '#FF5E57' },
  label: {
    lineHeight: 18,
    borderRadius: radius.$6,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.tint,
  },
});

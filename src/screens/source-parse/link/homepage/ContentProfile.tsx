/*
 * Lays out the works of a homepage as a grid. The flat list is cut into rows for WindowedRows, and
 * each cell turns its row and column back into the flat index by which the controller keeps the
 * selection. Pressing a cell opens the preview, while its selection control toggles the work.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useCallback, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { chunk } from '@/components';
import { colors, spacing } from '@/theme';
import type { SourceParseProfileItem } from '../../model/parseResult';
import { SourceParseController } from '../../stores/SourceParseController';
import { WindowedRows } from '../windowed/WindowedRows';
import { ContentProfileItem } from './ContentProfileItem';
import type { SourceParseMixProfileController } from './SourceParseMixProfileController';

/**
 * The length sets the works per row for the chunks, the index and the cell width alike, so the
 * number of columns is changed here alone.
 */
const columns = [0, 1, 2];
const GAP = 2;

interface RowProps {
  item: SourceParseProfileItem;
  index: number;
  works: SourceParseMixProfileController;
}

/** An observer of its own, so that selecting a cell renders only that cell. */
const ContentProfileRow = observer(({ item, index, works }: RowProps) => {
  // Both functions are bound to the controller, so they may be taken off it.
  const { isIndexSelected, didItemSelectChange } = works;
  return (
    <View style={styles.cell}>
      <ContentProfileItem
        data={item}
        selected={isIndexSelected(index)}
        onSelectChange={() => didItemSelectChange(index)}
        onPress={() => SourceParseController.shared().showPreview(item)}
      />
    </View>
  );
});

interface Props {
  works: SourceParseMixProfileController;
  /** Shown below the last work. */
  footer: ReactNode;
}

/** The works of a homepage, three in a row. */
export const ContentProfile = observer(({ works, footer }: Props) => {
  const { sourceList } = works;
  const { width } = useWindowDimensions();
  // The controller replaces its list instead of mutating it, so the reference is enough to tell
  // when to cut the rows again.
  const rows = useMemo(() => chunk(sourceList, columns.length), [sourceList]);
  // Keeps its identity while works is the same, so a new render of the page doesn't hand over a
  // new row renderer.
  const renderRow = useCallback(
    (cells: SourceParseProfileItem[], row: number) => (
      <View style={styles.row}>
        {columns.map((column) => {
          const work = cells[column];
          // Pads a short last row. With 7 works it holds one work and two empty cells, without
          // which the flexible cell would stretch over the whole row.
          if (!work) return <View key={column} style={styles.cell} />;
          // Row 2, column 1 gives 2 * 3 + 1 = 7, the eighth work.
          const index = row * columns.length + column;
          return <ContentProfileRow key={column} item={work} index={index} works={works} />;
        })}
      </View>
    ),
    [works],
  );
  // What is left of the width after the page padding and the two gaps, divided by three. If 351 is
  // left, a cell is 117 wide and its row 151 + 2 = 153 high, the 2 being the padding below it.
  const cell = (width - 2 * spacing.page - (columns.length - 1) * GAP) / columns.length;
  return (
    <View style={styles.page}>
      <WindowedRows
        items={rows}
        keyOf={(_, row) => String(row)}
        usualHeight={(cell * 151) / 117 + GAP}
        isUniform
        renderRow={renderRow}
      />
      {footer}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: spacing.page, backgroundColor: colors.white },
  row: { flexDirection: 'row', gap: GAP, paddingBottom: GAP },
  cell: { flex: 1 },
});

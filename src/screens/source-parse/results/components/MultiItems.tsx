/*
 * Lays out the items of a tab as numbered, selectable cells, in a grid or in scrolling columns of
 * two. The outer view is measured first, the cell size follows from that area, and only then are
 * the cells shown. Selection is kept by the caller and addressed by list index.
 */
import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { chunk, Grid } from '@/components';
import { radius, spacing } from '@/theme';
import type { SourceItem } from '../../model/parseResult';
import { CELL_GAP, columnCell, gridCell } from './cellSize';
import { HorizontalScrollView, INDICATOR_SPACE } from './HorizontalScrollView';
import { SourceContentMultiItem } from './SourceContentMultiItem';
import type { Selection } from './useSelection';

/** Up to this many items are shown in a grid, more in columns that scroll horizontally. */
const MAX_IN_GRID = 6;

export interface MultiItemsProps {
  sourceList: SourceItem[];
  selection: Selection;
  /** Renders the content of a cell. */
  renderItem(item: SourceItem): ReactNode;
  onItemPress?(index: number): void;
}

/** The items of a tab as selectable cells. */
export function MultiItems({ sourceList, selection, renderItem, onItemPress }: MultiItemsProps) {
  const [area, setArea] = useState({ width: 0, height: 0 });
  // Both layouts have page padding on the left and right, so it is taken off the width here.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setArea({ width: layout.width - 2 * spacing.page, height: layout.height });

  const isGrid = sourceList.length <= MAX_IN_GRID;
  // Columns give up the height of the scroll indicator. An area 300 high leaves 288, and two cells
  // with a gap of 8 are 140 high each.
  const size = isGrid ? gridCell(area) : columnCell(area.height - INDICATOR_SPACE);
  // Position serves as key, selection index and press argument alike. Without `onItemPress` the
  // cell gets no handler, which disables its press area but not its radio.
  const cells = sourceList.map((item, index) => (
    <SourceContentMultiItem
      key={String(index)}
      index={index}
      selected={selection.indices.includes(index)}
      onSelectChange={() => selection.toggle(index)}
      onPress={onItemPress && (() => onItemPress(index))}
      style={[styles.cell, size]}
    >
      {renderItem(item)}
    </SourceContentMultiItem>
  ));
  // Before the first layout the area is 0 x 0 and the gaps make the sizes negative, so nothing is
  // drawn yet.
  const isKnown = size.width > 0 && size.height > 0;
  return (
    <View onLayout={measure} style={styles.area}>
      {isKnown && isGrid && (
        <View style={styles.grid}>
          <Grid columns={3} gap={CELL_GAP}>
            {cells}
          </Grid>
        </View>
      )}
      {isKnown && !isGrid && (
        <HorizontalScrollView contentContainerStyle={styles.columns}>
          {chunk(cells, 2).map(([upper, lower]) => (
            <View key={upper?.key} style={styles.column}>
              {upper}
              {lower ?? <View style={[styles.placeholder, size]} />}
            </View>
          ))}
        </HorizontalScrollView>
      )}
    </View>
  );
}

/**
 * The placeholder takes the cell size, so the last column of an odd number of items stays as high
 * as the others.
 */
const styles = StyleSheet.create({
  area: { flex: 1 },
  // In a low area cells are narrower than their columns.
  cell: { alignSelf: 'center' },
  grid: { paddingHorizontal: spacing.page },
  columns: { gap: CELL_GAP, paddingHorizontal: spacing.page },
  column: { gap: CELL_GAP },
  placeholder: { borderRadius: radius.$10 },
});

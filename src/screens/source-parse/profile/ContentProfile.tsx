/*
 * Draws the works of a homepage as a windowed grid, with LoadMoreWorks below it. The list of
 * profileController is cut into rows, renderRow draws a row, and each cell asks that controller by
 * index whether it is selected. A press hands the work's info_list to the shared
 * SourceParseController, so neither selection nor preview is held in these components.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors, spacing } from '@/theme';
import type { SourceParseMixController } from '../mix/SourceParseMixController';
import type { SourceParseProfileItem } from '../model/parseResult';
import { type HomepageProps, LoadMoreWorks } from '../result/LoadMoreWorks';
import { SourceParseController } from '../SourceParseController';
import { WindowedRows } from '../windowed/WindowedRows';
import { ContentProfileItem } from './ContentProfileItem';

const columns = [0, 1, 2];
const GAP = 2;

interface RowProps {
  item: SourceParseProfileItem;
  index: number;
  mixController: SourceParseMixController;
}

/**
 * An undefined info_list becomes an empty list, but null would pass through. The list is set
 * before the flag, so the preview is not switched on over the work pressed before.
 */
function preview({ info_list = [] }: SourceParseProfileItem): void {
  const controller = SourceParseController.shared();
  controller.setPreviewSourceList(info_list);
  controller.setPreviewModalVisible(true);
}

/** Watches its own tick, so that one tap draws one cell again. */
const ContentProfileRow = observer(({ item, index, mixController }: RowProps) => {
  // Both functions are called without their controller, so they must not rely on a "this" from the
  // call.
  const { isIndexSelected, didItemSelectChange } = mixController.profileController;
  return (
    <View style={styles.cell}>
      <ContentProfileItem
        data={item}
        selected={isIndexSelected(index)}
        onSelectChange={() => didItemSelectChange(index)}
        onPress={() => preview(item)}
      />
    </View>
  );
});

/** The works of a homepage, three in a row. */
export const ContentProfile = observer(
  ({ mixController, profileCateController }: HomepageProps) => {
    const { sourceList } = mixController.profileController;
    const { width } = useWindowDimensions();
    // Seven works give ceil(7 / 3) = 3 rows, cut at 0–3, 3–6 and 6–9; the last holds a single
    // work.
    const rows = useMemo(
      () =>
        Array.from({ length: Math.ceil(sourceList.length / columns.length) }, (_, row) =>
          sourceList.slice(row * columns.length, (row + 1) * columns.length),
        ),
      [sourceList],
    );
    const renderRow = useCallback(
      (works: SourceParseProfileItem[], row: number) => (
        <View style={styles.row}>
          {columns.map((column) => {
            const work = works[column];
            // An empty cell takes its share of the row, so a lone work in the last row stays a
            // third wide.
            if (!work) return <View key={column} style={styles.cell} />;
            // Position in the whole list, which selection goes by: row 2, column 0 is work 6.
            const index = row * columns.length + column;
            return (
              <ContentProfileRow
                key={column}
                item={work}
                index={index}
                mixController={mixController}
              />
            );
          })}
        </View>
      ),
      [mixController],
    );
    // Width left for one cell after the page padding and two gaps. At a width of 375 and a padding
    // of 12, say, it is (375 - 24 - 4) / 3 ≈ 115.7, which makes the row height below about 151.3
    // with its gap.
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
        <LoadMoreWorks
          mixController={mixController}
          profileCateController={profileCateController}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: spacing.page, backgroundColor: colors.white },
  row: { flexDirection: 'row', gap: GAP, paddingBottom: GAP },
  cell: { flex: 1 },
});

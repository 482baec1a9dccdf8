/*
 * Frames the cells of one kind with a heading, a "select all" control and two buttons, and chooses
 * between a grid and scrolling columns. It keeps no selection: the parent passes the status in and
 * handles the callbacks. The cells are drawn by `renderItem`, which must receive each item's index
 * in `data`, because the parent selects and opens items by it.
 */
import { Fragment, type ReactNode, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { Grid, Radio, Text } from '@/components';
import { colors, spacing } from '@/theme';
import type { SourceItem } from '../../model/parseResult';
import { HorizontalScrollView } from '../components/HorizontalScrollView';
import { CardActions, GridCard, LargeCardButton, OutlinedLargeCardButton } from './GridCard';

/**
 * Used for the layout as well as for the width calculation, which must agree for three cells to
 * fill a row.
 */
const GAP = 8;
/** Up to this many items are shown in a grid, more in columns that scroll horizontally. */
const MAX_IN_GRID = 6;

interface Props {
  headerTitle: string;
  /**
   * 'part' puts the control in its indeterminate state.
   */
  selectStatus: 'all' | 'part' | 'none';
  data: SourceItem[];
  /**
   * `style` carries the measured size in the grid. The scrolling columns omit it, and the cell
   * keeps its default size.
   */
  renderItem: (cell: { item: SourceItem; index: number; style?: ViewStyle }) => ReactNode;
  onSave: (event: GestureResponderEvent) => void;
  onSelectAllPress: () => void;
  onCopyAllLinksPress: () => void;
}

type ItemsProps = Pick<Props, 'data' | 'renderItem'>;

function FixedItems({ data, renderItem }: ItemsProps) {
  // Zero until the first layout. The cells wait for it, since their width would come out negative:
  // (0 - 16) / 3.
  const [total, setTotal] = useState(0);
  // Three cells and two gaps fill the row: a total of 348 gives (348 - 16) / 3, about 110.67.
  const width = (total - 2 * GAP) / 3;
  // The height keeps the proportions of the default cell, so a width of 110.67 gives 140.
  const style = { width, height: (width * 140) / 110.67 };
  const onFixedContentLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setTotal(nativeEvent.layout.width);
  return (
    <View onLayout={onFixedContentLayout}>
      {total > 0 && (
        <Grid columns={3} gap={GAP}>
          {data.map((item, index) => (
            <Fragment key={String(index)}>{renderItem({ item, index, style })}</Fragment>
          ))}
        </Grid>
      )}
    </View>
  );
}

function ScrollingItems({ data, renderItem }: ItemsProps) {
  // Each column starts at an even index and holds that item and the next. Seven items give the
  // tops 0, 2, 4 and 6, the last with one cell. `top + at` then restores the index in `data`.
  const tops = data.map((_, index) => index).filter((index) => index % 2 === 0);
  return (
    <HorizontalScrollView contentContainerStyle={styles.columns}>
      {tops.map((top) => (
        <View key={top} style={styles.column}>
          {data.slice(top, top + 2).map((item, at) => (
            <Fragment key={String(at)}>{renderItem({ item, index: top + at })}</Fragment>
          ))}
        </View>
      ))}
    </HorizontalScrollView>
  );
}

/** Card around the items of one kind, with a heading, "select all" and actions. */
export function SourceContentGridMultiContainer(props: Props) {
  const { headerTitle, selectStatus, data, renderItem } = props;
  // Six items still form a grid of two rows; the seventh switches to scrolling. Both components
  // are defined outside the render, so the measured width survives a re-render.
  const Items = data.length > MAX_IN_GRID ? ScrollingItems : FixedItems;
  return (
    <GridCard>
      <View style={styles.header}>
        <Text text={headerTitle} size="16" weight="500" style={styles.title} />
        <Text text="全选" size="14" style={styles.dim} />
        <Radio
          accessibilityLabel="全选"
          checked={selectStatus === 'all'}
          indeterminate={selectStatus === 'part'}
          onChange={props.onSelectAllPress}
        />
      </View>
      <Items data={data} renderItem={renderItem} />
      <CardActions>
        <OutlinedLargeCardButton flex={106} text="复制链接" onPress={props.onCopyAllLinksPress} />
        <LargeCardButton
          flex={213}
          type="primary-linear-gradient"
          text="保存到相册"
          textProps={{ weight: '700' }}
          enableHaptics
          onPress={props.onSave}
        />
      </CardActions>
    </GridCard>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    marginBottom: spacing.$12,
  },
  title: { flex: 1 },
  dim: { color: colors.textDim },
  columns: { gap: GAP },
  column: { gap: GAP },
});

/*
 * Lays out the picker's media in a grid of square tiles and loads more as the user nears the end.
 * Size, picker and tap handler reach the tiles through a context, since the list itself passes
 * them only their item.
 */
import { observer } from 'mobx-react-lite';
import { useMemo, useRef } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ListEmpty, LoadFailed, RowList, useSafeSheetBottom } from '@/components';
import { colors } from '@/theme';
import type { AlbumPicker, MediaAsset } from './AlbumPicker';
import { PickerContext, PickerTile, TILE_GAP } from './PickerTile';

/**
 * The tile size is derived from this number, so the tiles adapt when it changes.
 */
const COLUMNS = 4;
/** Space below the last row for the floating button. */
const BELOW = 64;

export interface PickerGridProps {
  picker: AlbumPicker;
  press(asset: MediaAsset): void;
}

export const PickerGrid = observer(({ picker, press }: PickerGridProps) => {
  const { width } = useWindowDimensions();
  // A width of 390 leaves 390 - 3 * 2 = 384 for four tiles, so each is 96 wide and a row is 98
  // high. The row height must match the tile's real height plus its margin, because the list
  // computes scroll positions from it without measuring.
  const tileSize = (width - (COLUMNS - 1) * TILE_GAP) / COLUMNS;
  const rowHeight = tileSize + TILE_GAP;
  const paddingBottom = useSafeSheetBottom() + BELOW;
  // Memoised, because all tiles render again when this value changes.
  const latest = useRef(press);
  // The parent passes a new function on each render. The tiles call the newest one through this
  // ref, while the shared value stays the same.
  latest.current = press;
  const shared = useMemo(
    () => ({ picker, tileSize, press: (asset: MediaAsset) => latest.current(asset) }),
    [picker, tileSize],
  );
  // Applies only before the first answer; later the old items stay visible during loading.
  if (!picker.isLoaded) {
    return (
      <View style={styles.waiting}>
        <ActivityIndicator color={colors.tint} />
      </View>
    );
  }
  return (
    <PickerContext value={shared}>
      <RowList
        // Remount, so that another album starts at the top.
        key={picker.album ?? ''}
        items={picker.assets}
        keyOf={({ uri }) => uri}
        Row={PickerTile}
        numColumns={COLUMNS}
        getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
        initialNumToRender={8}
        windowSize={5}
        onEndReached={picker.loadMore}
        onEndReachedThreshold={2}
        ListEmptyComponent={
          picker.hasFailed ? <LoadFailed onRetry={picker.open} /> : <ListEmpty text="暂无素材" />
        }
        contentContainerStyle={{ paddingBottom }}
        style={styles.list}
      />
    </PickerContext>
  );
});

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  list: { flex: 1 },
});

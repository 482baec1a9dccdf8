/*
 * Draws one square of the grid: the picture, a bar with the duration for videos, and the mark of
 * selection. A tile receives only its item as a prop and takes the rest from the context, whose
 * value must stay stable. It keeps no selection of its own but reads the picker's map, and passes
 * taps to the handler that the screen provides.
 */
import { observer } from 'mobx-react-lite';
import { createContext, useContext } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { type RowProps, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors } from '@/theme';
import {
  IMG_MEDIA_PICKER_SELECTED,
  IMG_MEDIA_PICKER_UNSELECTED,
  IMG_MEDIA_PICKER_VIDEO,
} from '@/theme/pictures';
import type { AlbumPicker, MediaAsset } from './AlbumPicker';

/**
 * There is no usable default: a tile outside the provider fails as soon as it reads the context.
 */
export const PickerContext = createContext<{
  picker: AlbumPicker;
  /** In points. */
  tileSize: number;
  /**
   * Selects or returns the item, depending on the mode; the tile needn't know which.
   */
  press(asset: MediaAsset): void;
}>(null as never);

/**
 * Used for the tile's margins here and for the row height in the grid, which must agree.
 */
export const TILE_GAP = 2;

export const PickerTile = observer(({ item }: RowProps<MediaAsset>) => {
  const { picker, tileSize, press } = useContext(PickerContext);
  // MobX tracks this lookup by key, so a tap renders only the tiles whose selection changes and
  // not the whole grid.
  const isChosen = picker.chosen.has(item.uri);
  // Decides between a checkbox with a visible mark and a plain button, since in single mode
  // nothing stays selected.
  const isMany = picker.limits.selectionMode === 'multiple';
  // The order of the children is their order of depth: the dark overlay covers the picture, but
  // the duration and the check mark stay clear above it. The "resize" method makes Android decode
  // the picture near the size of the tile, which saves memory with large photos.
  return (
    <Pressable
      accessibilityRole={isMany ? 'checkbox' : 'button'}
      accessibilityState={{ checked: isChosen }}
      accessibilityLabel={item.filename}
      onPress={() => press(item)}
      style={[styles.tile, { width: tileSize, height: tileSize }]}
    >
      <Image
        source={{ uri: item.uri }}
        resizeMode="cover"
        resizeMethod="resize"
        style={styles.picture}
      />
      {isChosen && <View style={styles.overlay} />}
      {item.mediaType === 'video' && (
        <View style={styles.length}>
          <Image source={IMG_MEDIA_PICKER_VIDEO} style={styles.videoMark} />
          <Text text={formatDuration(item.playableDuration)} size="11" style={styles.time} />
        </View>
      )}
      {isMany && (
        <Image
          source={isChosen ? IMG_MEDIA_PICKER_SELECTED : IMG_MEDIA_PICKER_UNSELECTED}
          style={styles.check}
        />
      )}
    </Pressable>
  );
});

/**
 * Digits of equal width keep the durations aligned from tile to tile.
 */
const styles = StyleSheet.create({
  tile: { marginRight: TILE_GAP, marginBottom: TILE_GAP, backgroundColor: colors.border },
  picture: { width: '100%', height: '100%' },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  length: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 5,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  videoMark: { width: 14, height: 14 },
  time: { color: colors.white, fontVariant: ['tabular-nums'] },
  check: { position: 'absolute', top: 5, right: 5, width: 20, height: 20 },
});

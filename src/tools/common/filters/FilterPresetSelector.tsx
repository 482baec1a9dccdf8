/*
 * Shows the filter presets as a horizontal strip of tiles, each with the sample picture under the
 * preset's preview layers. A tap writes the preset to the shared `settings`, and the mounted tiles
 * observe it to move the selection frame. The list itself is no observer, so a new selection
 * doesn't render it again.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FlatList, Image, Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_CANVAS_BLUR_NONE } from '@/theme/pictures';
import { controlColors, controlStyles } from '../controls/look';
import type { FilterSettings } from './FilterSettings';
import { PreviewLayers } from './PreviewLayers';
import type { FilterPreset } from './presets';
import { presetLayers } from './previewLayerRules';

export interface FilterPresetSelectorProps {
  settings: FilterSettings;
  presets: readonly FilterPreset[];
  /** Sample picture, on which each preset is previewed. */
  thumbnailUri?: string;
}

type PresetTileProps = Omit<FilterPresetSelectorProps, 'presets'> & { preset: FilterPreset };

const SIZE = 64;
/**
 * Distance from one tile's start to the next. A tile has half of the gap as a margin on either
 * side, so a gap of 8 gives a pitch of 72 and margins of 4. The list calculates its offsets from
 * this, so a change to the tile's width or margins has to keep the sum.
 */
const PITCH = SIZE + spacing.$8;

/**
 * A preset without a filter shows the "none" icon on the plain fill and never the sample picture.
 * The others stay grey until there is a sample.
 */
const PresetTile = observer(({ settings, preset, thumbnailUri }: PresetTileProps) => {
  // Compares ids, so the tile is also marked if `settings` holds another object for the same
  // preset.
  const selected = settings.preset.id === preset.id;
  // Later children cover earlier ones: the preview layers tint the picture but not the name, and
  // the frame lies on top.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ selected }}
      onPress={() => settings.setPreset(preset)}
      style={[controlStyles.centered, styles.tile, !!preset.filter && styles.grey]}
    >
      {!preset.filter && <Image source={IMG_VIDEO_CANVAS_BLUR_NONE} style={styles.none} />}
      {!!preset.filter && !!thumbnailUri && (
        <Image
          source={{ uri: thumbnailUri }}
          resizeMethod="resize"
          style={StyleSheet.absoluteFill}
        />
      )}
      <PreviewLayers layers={presetLayers(preset.preview)} />
      <Text text={preset.name} size="10" numberOfLines={1} style={styles.name} />
      {selected && <View style={styles.frame} />}
    </Pressable>
  );
});

/**
 * Renders only the tiles near the visible ones, as there are over a hundred, each with a picture.
 */
export function FilterPresetSelector({
  settings,
  presets,
  thumbnailUri,
}: FilterPresetSelectorProps) {
  // Scrolls to the selected preset when the user returns from the other tab.
  const [first] = useState(() => presets.findIndex(({ id }) => id === settings.preset.id) - 2);
  // Starting two tiles early leaves some presets visible before the selected one: index 10 starts
  // at 8. Index 1, or a preset that isn't in the list at -3, is raised to 0. `getItemLayout` lets
  // the list start there without measuring the tiles before it.
  return (
    <FlatList
      horizontal
      data={presets}
      extraData={thumbnailUri}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <PresetTile preset={item} settings={settings} thumbnailUri={thumbnailUri} />
      )}
      getItemLayout={(_, index) => ({ length: PITCH, offset: PITCH * index, index })}
      initialScrollIndex={Math.max(0, first)}
      initialNumToRender={6}
      maxToRenderPerBatch={5}
      windowSize={3}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  strip: { height: 80, flexGrow: 0 },
  content: { alignItems: 'center', paddingHorizontal: spacing.$12 },
  tile: {
    width: SIZE,
    height: SIZE,
    marginHorizontal: (PITCH - SIZE) / 2,
    overflow: 'hidden',
    borderRadius: radius.$8,
    backgroundColor: controlColors.fill,
  },
  grey: { backgroundColor: '#E0E0E0' },
  none: { width: 26, height: 26, marginBottom: spacing.$14 },
  name: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    padding: spacing.$2,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: controlColors.scrim,
  },
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderRadius: radius.$8,
    borderColor: colors.tint,
  },
});

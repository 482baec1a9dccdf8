/*
 * Draws an emotion's picture and title, and gives the tap one of two jobs depending on
 * `isSelected`. The selection lives in the parent, while the playback state comes from
 * `useSample`, which gets the sample's URL and the rates. A cover with a play or pause icon lies
 * over the picture while the cell is selected or sounding.
 */
import { memo } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { DubbingEmotion } from '../model/types';
import { useSample } from './useSample';

/**
 * `memo` compares these shallowly, so a new `onSelect` function or `data` object on each render of
 * the parent makes the cell render again.
 */
interface Props {
  data: DubbingEmotion;
  isSelected: boolean;
  playSpeed?: number;
  /** From 0 to 1. */
  playVolume?: number;
  /**
   * Called for a tap on a cell that isn't selected. On a selected one, the tap goes to `toggle`
   * instead.
   */
  onSelect?(): void;
}

/** Cell of an emotion grid. The first tap selects the emotion, the next one plays its sample. */
export const EmotionItem = memo(({ data, isSelected, playSpeed, playVolume, onSelect }: Props) => {
  // `isSounding` decides the icon and its ground, `isPlaying` the colour of the title.
  const { isSounding, isPlaying, toggle } = useSample({
    uri: data.demo_url,
    speed: playSpeed,
    volume: playVolume,
  });
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityState={{ selected: isSelected }}
      activeOpacity={0.5}
      onPress={isSelected ? toggle : () => onSelect?.()}
      style={[styles.cell, isSelected && styles.selected]}
    >
      <View style={styles.circle}>
        {!!data.emotion_icon && <Image source={{ uri: data.emotion_icon }} style={styles.circle} />}
        {(isSounding || isSelected) && (
          <Icon
            icon={isSounding ? 'pause_1' : 'play_3'}
            size={18}
            color={colors.white}
            containerStyle={[styles.circle, styles.cover, isSounding && styles.sounding]}
          />
        )}
      </View>
      <Text
        text={data.emotion_title}
        size="13"
        weight="500"
        numberOfLines={1}
        style={{ color: isPlaying ? colors.tint : colors.palette.neutral700 }}
      />
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  cell: {
    alignItems: 'center',
    gap: spacing.$6,
    paddingVertical: spacing.$8,
    borderRadius: radius.$10,
  },
  selected: { backgroundColor: 'rgba(0, 0, 0, 0.05)' },
  circle: { width: 32, height: 32, borderRadius: 16 },
  cover: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  sounding: { backgroundColor: colors.tint },
});

/*
 * Draws a clip as a tile of a given size, and small badges for its corners. Layers stack in render
 * order: thumbnail, placeholder, children and finally the selection frame, all inside the
 * pressable. The delete button is a sibling placed over the pressable, not a child of it, so
 * deleting and selecting remain separate press targets.
 */
import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { PressableIcon, Text } from '@/components';
import { onFirstTap } from '@/services/doubleTap';
import { colors, radius, spacing } from '@/theme';
import { controlColors, controlStyles } from '../controls/look';
import type { Size } from '../geometry';

export interface ClipTileProps {
  size: Size;
  /** Accessibility label. */
  label: string;
  /** Picture that fills the tile. */
  thumbnailUri?: string;
  /** Text on a dark background, shown while there is no thumbnail. */
  placeholder?: string;
  selected?: boolean;
  onPress?(): void;
  /** Adds a delete button. */
  onDelete?(): void;
  /** Centred in the tile; use `ClipBadge` for the corners. */
  children?: ReactNode;
}

export function ClipTile(props: ClipTileProps) {
  const { size, label, thumbnailUri, placeholder, selected = false, onPress, onDelete } = props;
  // An empty `thumbnailUri` counts as none, so the placeholder shows until a real one arrives.
  // With neither, the tile keeps its plain fill colour instead of the dark background.
  const showsPlaceholder = !thumbnailUri && !!placeholder;
  // The outer view carries `size` because the delete button is positioned against it, while the
  // pressable fills it through `flex: 1`. The frame must stay the last child of the pressable, or
  // the picture would cover it.
  return (
    <View style={size}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        accessibilityState={{ selected }}
        onPress={() => onPress?.()}
        style={[controlStyles.centered, styles.tile, showsPlaceholder && styles.dark]}
      >
        {!!thumbnailUri && (
          <Image
            source={{ uri: thumbnailUri }}
            resizeMethod="resize"
            style={StyleSheet.absoluteFill}
          />
        )}
        {showsPlaceholder && <Text text={placeholder} size="12" style={styles.white} />}
        {props.children}
        {selected && <View style={styles.frame} />}
      </Pressable>
      {onDelete && (
        <PressableIcon
          icon="close_1"
          size={8}
          color={colors.white}
          accessibilityLabel={`删除${label}`}
          hitSlop={8}
          onPress={(event) => onFirstTap(event, onDelete)}
          containerStyle={[controlStyles.centered, styles.delete]}
        />
      )}
    </View>
  );
}

/**
 * The keys also form the type of a badge's `corner`, so a new position needs only an entry here.
 * The top right has none: the delete button occupies that corner.
 */
const corners = StyleSheet.create({
  topLeft: { top: spacing.$4, left: spacing.$4 },
  bottomLeft: { bottom: spacing.$4, left: spacing.$4 },
  bottomRight: { bottom: spacing.$4, right: spacing.$4 },
});

interface ClipBadgeProps {
  corner: keyof typeof corners;
  /** White text on a dark background; pass children instead for no background. */
  text?: string | number;
  children?: ReactNode;
}

/**
 * Children replace the text and also remove the dark pill, so they have to be legible on the
 * thumbnail by themselves. A `text` of 0 is still shown, as it is not tested for truthiness.
 */
export const ClipBadge = ({ corner, text, children }: ClipBadgeProps) => (
  <View style={[styles.badge, corners[corner], !children && styles.pill]}>
    {children ?? <Text text={text} size="10" style={styles.white} />}
  </View>
);

/**
 * `overflow: 'hidden'` on `tile` clips the thumbnail to the rounded corners; the delete button
 * lies outside that view and is unaffected. The button's radius is half its side, which makes it a
 * circle, so the three numbers belong together.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    overflow: 'hidden',
    borderRadius: radius.$8,
    backgroundColor: controlColors.fill,
  },
  dark: { backgroundColor: colors.videoBackground },
  white: { color: colors.white },
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderRadius: radius.$8,
    borderColor: colors.tint,
    pointerEvents: 'none',
  },
  delete: {
    position: 'absolute',
    top: spacing.$4,
    right: spacing.$4,
    width: 16,
    height: 16,
    borderRadius: 8,
    backgroundColor: colors.tint,
  },
  badge: { position: 'absolute' },
  pill: {
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    backgroundColor: controlColors.scrim,
  },
});

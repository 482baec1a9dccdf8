/*
 * Draws a prompt template as a card, along with the placeholders for the time before cards arrive.
 * Position, preview height and number of title lines are worked out beforehand by the masonry code
 * and merely applied here. An image prompt shows its picture, and a text prompt an excerpt with up
 * to two tags below the title. The picture component also serves the detail sheet, which passes
 * another height and resize mode.
 */
import { memo } from 'react';
import { type ImageResizeMode, StyleSheet, TouchableOpacity, View } from 'react-native';
import { FastImageWithSkeletonOverlay, keyed, Skeleton, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import {
  type ImagePromptItem,
  isImagePrompt,
  joinTextPromptFields,
  type PromptItem,
  pictureOf,
} from './api';
import { CARD_PADDING, FOOTER_HEIGHT, GAP, headingOf, type PlacedCard, TITLE } from './masonry';

export function PromptPicture(props: {
  item: ImagePromptItem;
  height: number;
  resizeMode: ImageResizeMode;
}) {
  const { height, resizeMode } = props;
  const uri = pictureOf(props.item);
  if (!uri) return <Skeleton height={height} borderRadius={0} />;
  return (
    <FastImageWithSkeletonOverlay
      source={{ uri }}
      resizeMode={resizeMode}
      style={{ width: '100%', height }}
    />
  );
}

const CardFooter = ({ tags }: { tags: string[] }) => (
  <View style={styles.footer}>
    {keyed(tags.slice(0, 2)).map(([key, tag]) => (
      <Text key={key} text={`#${tag}`} size="11" numberOfLines={1} style={styles.tag} />
    ))}
  </View>
);

/**
 * Renders again only if the card object or the callback is a different one, so callers should keep
 * both stable between renders.
 */
export const PromptCard = memo(
  ({ card, onPress }: { card: PlacedCard; onPress(item: PromptItem): void }) => {
    // Changing the texts, paddings or line limits below also calls for a look at the placement
    // code, because the card doesn't measure itself.
    const { item, frame, previewHeight, titleLines } = card;
    return (
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={headingOf(item)}
        activeOpacity={0.8}
        style={[styles.card, styles.placed, frame]}
        onPress={() => onPress(item)}
      >
        {isImagePrompt(item) ? (
          <PromptPicture item={item} height={previewHeight} resizeMode="cover" />
        ) : (
          <View style={[styles.preview, { height: previewHeight }]}>
            <Text
              text={joinTextPromptFields(item)}
              size="12"
              numberOfLines={5}
              style={styles.excerpt}
            />
          </View>
        )}
        <View style={styles.caption}>
          <Text text={headingOf(item)} weight="500" numberOfLines={titleLines} style={TITLE} />
          {!isImagePrompt(item) && item.tags.length > 0 && <CardFooter tags={item.tags} />}
        </View>
      </TouchableOpacity>
    );
  },
);

/**
 * The heights repeat after four placeholders, so index 5 gets 148 like index 1.
 */
const PLACEHOLDER_HEIGHTS = [180, 148, 206, 166];

/**
 * The cap keeps placeholders in proportion on narrow screens: with a card width of 140 it is 189,
 * so 206 shrinks to 189 and the other three heights stay.
 */
const PromptCardSkeleton = ({ index, cardWidth }: { index: number; cardWidth: number }) => (
  <View style={styles.card}>
    <Skeleton
      height={Math.min(PLACEHOLDER_HEIGHTS[index % 4]!, cardWidth * 1.35)}
      borderRadius={0}
    />
    <View style={[styles.caption, { gap: spacing.$6 }]}>
      <Skeleton width={cardWidth * 0.88} height={14} />
      <Skeleton width={cardWidth * 0.62} height={14} />
      <Skeleton width={46} height={12} />
    </View>
  </View>
);

/**
 * Either column gets the four heights once, in a different order: 180, 166, 148, 206 and 148, 206,
 * 180, 166. Both add up to 700, so the columns look staggered but end level.
 */
export const PromptPlaceholders = ({ cardWidth }: { cardWidth: number }) => (
  <View style={styles.columns}>
    {[
      [0, 3, 5, 6],
      [1, 2, 4, 7],
    ].map((column) => (
      <View key={column[0]} style={[$styles.flex1, { gap: GAP }]}>
        {column.map((index) => (
          <PromptCardSkeleton key={index} index={index} cardWidth={cardWidth} />
        ))}
      </View>
    ))}
  </View>
);

/**
 * Real cards add the absolute position to the shared card style; placeholders leave it out, as
 * they are laid out by the flex columns. Padding and footer height come from the masonry
 * constants, so that drawing and placement use the same numbers.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radius.$12, overflow: 'hidden', backgroundColor: colors.white },
  placed: { position: 'absolute' },
  preview: { justifyContent: 'center', padding: CARD_PADDING, backgroundColor: colors.tintFill },
  excerpt: { lineHeight: 19, color: colors.textSecondary },
  caption: { padding: CARD_PADDING },
  footer: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: spacing.$6,
    minHeight: FOOTER_HEIGHT,
  },
  tag: { maxWidth: 58, color: colors.link },
  columns: { flexDirection: 'row', gap: GAP, marginHorizontal: GAP },
});

/*
 * Shows one group of EXIF tags as a card with a header and a row per tag. The tags belong to the
 * parent, and the card only remembers whether it is open. A tapped row hands its tag to
 * `onEditTag`, which leaves the decision about tags that can't be edited to the caller.
 */
import { useState } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_IMAGE_EXIF_BASIC,
  IMG_IMAGE_EXIF_CAMERA,
  IMG_IMAGE_EXIF_GPS,
  IMG_IMAGE_EXIF_OTHER,
  IMG_IMAGE_EXIF_SHOOTING,
  IMG_IMAGE_EXIF_THUMBNAIL,
} from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import type { ExifTag, ExifTagGroup } from './tags';

interface ExifInfoCardProps {
  group: ExifTagGroup;
  /** Also called for tags that cannot be edited. */
  onEditTag(tag: ExifTag): void;
}

/**
 * Looked up by the group's category, so a new category needs an entry here to get a picture in its
 * header.
 */
const pictures = {
  basic: IMG_IMAGE_EXIF_BASIC,
  camera: IMG_IMAGE_EXIF_CAMERA,
  shooting: IMG_IMAGE_EXIF_SHOOTING,
  gps: IMG_IMAGE_EXIF_GPS,
  thumbnail: IMG_IMAGE_EXIF_THUMBNAIL,
  other: IMG_IMAGE_EXIF_OTHER,
};

/**
 * Rows that can't be edited take taps too, but an active opacity of 1 gives no visible feedback.
 * The badge and the tinted value mark those that can.
 */
const TagRow = ({ tag, onPress }: { tag: ExifTag; onPress(): void }) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={tag.editable ? 0.6 : 1}
    onPress={onPress}
    style={[controlStyles.row, styles.row]}
  >
    <Text text={tag.label} size="13" style={[controlStyles.label, styles.label]} />
    {tag.editable && (
      <View style={[controlStyles.centered, styles.badge]}>
        <Icon icon="edit_1" size={10} color={colors.tint} />
      </View>
    )}
    <Text
      text={tag.value}
      size="13"
      numberOfLines={2}
      adjustsFontSizeToFit
      minimumFontScale={0.8}
      style={[styles.value, tag.editable && styles.accent]}
    />
  </TouchableOpacity>
);

/** Tags of a category. A tap on the title collapses them. */
export function ExifInfoCard({ group: { category, title, tags }, onEditTag }: ExifInfoCardProps) {
  // Separate for each card. It survives an edit, because the parent keys the cards by category and
  // not by their tags.
  const [isOpen, setOpen] = useState(true);
  // Collapsing unmounts the rows, while the header goes on showing the number of tags.
  return (
    <View style={styles.card}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={[controlStyles.row, styles.header]}
      >
        <Image source={pictures[category]} style={styles.picture} />
        <Text text={title} size="15" weight="600" />
        <View style={[controlStyles.centered, styles.badge, styles.count]}>
          <Text text={tags.length} size="11" style={styles.accent} />
        </View>
        <View style={[styles.arrow, { transform: [{ rotate: isOpen ? '90deg' : '-90deg' }] }]}>
          <Icon icon="arrow_black" size={14} />
        </View>
      </TouchableOpacity>
      {isOpen &&
        tags.map((tag) => <TagRow key={tag.key} tag={tag} onPress={() => onEditTag(tag)} />)}
    </View>
  );
}

/**
 * A label takes up to 55% of the row and the value gets the remaining width, where it may shrink
 * to 80% of its font size to fit two lines.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: spacing.$16, borderRadius: radius.$12, backgroundColor: colors.white },
  header: { height: 50, gap: spacing.$6 },
  picture: { width: 20, height: 20 },
  badge: { minWidth: 18, height: 18, borderRadius: 9, backgroundColor: colors.tintFill },
  count: { paddingHorizontal: spacing.$6 },
  arrow: { marginLeft: 'auto' },
  row: {
    gap: spacing.$6,
    paddingVertical: spacing.$12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
  label: { maxWidth: '55%' },
  value: { flex: 1, textAlign: 'right' },
  accent: { color: colors.tint },
});
